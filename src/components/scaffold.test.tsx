import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import '@/i18n/i18n';
import { Layout, type LayoutProps } from './Layout';
import { ZeltoSvgIcon } from './ZeltoSvgIcon';

const onPressHeaderBtn = jest.fn();
const layout = (props: LayoutProps) =>
  render(
    <NavigationContainer>
      <Layout onPressHeaderBtn={onPressHeaderBtn} {...props}>
        <Text>body</Text>
      </Layout>
    </NavigationContainer>,
  );

test.each<[LayoutProps, string | undefined]>([
  [{}, 'btn-back-chevron'],
  [{ showX: true }, 'btn-back'],
  [{ showBack: false }, undefined],
])('with %j the header has the control %s', async (props, control) => {
  await layout({ rightAction: <Text>right</Text>, ...props });
  expect(screen.queryAllByRole('button').map((button) => button.props.testID)).toEqual(
    control ? [control] : [],
  );
  expect(screen.queryAllByText('right')).toHaveLength(control ? 1 : 0);
  if (!control) return;
  await fireEvent.press(screen.getByTestId(control));
  expect(onPressHeaderBtn).toHaveBeenLastCalledWith();
});

test('shows only the loader while shouldRender returns false', async () => {
  await layout({
    shouldRender: () => false,
    loader: <Text>wait</Text>,
    bottomComponent: <Text>bottom</Text>,
  });
  expect(screen.getByText('wait')).toBeOnTheScreen();
  expect(screen.queryByText(/body|bottom/)).toBeNull();
});

test('an icon keeps its own size unless another is given, and an unknown name renders nothing', async () => {
  const { toJSON, rerender } = await render(<ZeltoSvgIcon name="Question" width={0} height={40} />);
  expect(toJSON()).toMatchObject({ props: { bbWidth: 24, bbHeight: 40 } });
  await rerender(<ZeltoSvgIcon name="no such drawing" />);
  expect(toJSON()).toBeNull();
});
