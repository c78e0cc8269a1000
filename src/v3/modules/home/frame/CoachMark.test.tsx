import { render, screen } from '@testing-library/react-native';
import { DialogsAllowedContext, ThemeProvider } from '@zelto/norvela';
import { type ComponentRef, createRef } from 'react';
import { View } from 'react-native';
import { CoachMark } from './CoachMark';

/** Makes every view of the test report this position. */
async function standAt(top: number) {
  const probe = createRef<ComponentRef<typeof View>>();
  await render(<View ref={probe} />);
  jest.mocked(probe.current?.measureInWindow)?.mockImplementation((tell) => tell(24, top, 327, 96));
}

const draw = (isFocused: boolean) => (
  <ThemeProvider>
    <DialogsAllowedContext value={isFocused}>
      <CoachMark show title="Your operations" textAction="Got it" />
    </DialogsAllowedContext>
  </ThemeProvider>
);

test('the explanation is hidden while another screen is in front', async () => {
  await standAt(300);
  const { rerender } = await render(draw(false));
  expect(screen.queryByText('Your operations')).toBeNull();
  await rerender(draw(true));
  expect(screen.getByText('Your operations')).toBeOnTheScreen();
  await rerender(draw(false));
  expect(screen.queryByText('Your operations')).toBeNull();
});

test('the explanation is hidden while its children are scrolled out of sight', async () => {
  await standAt(-200);
  await render(draw(true));
  expect(screen.queryByText('Your operations')).toBeNull();
});
