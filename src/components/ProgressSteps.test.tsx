import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { TextView } from '@zelto/norvela';
import { type ComponentProps, createRef, useState } from 'react';
import { AccessibilityInfo, BackHandler, Text } from 'react-native';
import { navigationRef } from '@/app/shared/navigation';
import { changeLanguage } from '@/i18n/i18n';
import { type FlowStep, ProgressSteps, type ProgressStepsHandle, type StepPageProps } from './ProgressSteps';

const listeners = new Set<Parameters<typeof BackHandler.addEventListener>[1]>();
beforeAll(async () => {
  await changeLanguage('en');
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  });
});

const Stack = createNativeStackNavigator();
const onFinish = jest.fn();
let page: StepPageProps;

function Page(props: StepPageProps) {
  const [firstMount] = useState(props.firstMount);
  page = { ...props, firstMount };
  return null;
}
const First = (props: StepPageProps) => (
  <Text>
    first
    <Page {...props} />
  </Text>
);
const Second = (props: StepPageProps) => (
  <Text>
    second
    <Page {...props} />
  </Text>
);
const Third = (props: StepPageProps) => (
  <Text>
    third
    <Page {...props} />
  </Text>
);
const CodeStep = () => <TextView isHeading>Type the code</TextView>;
const steps: FlowStep[] = [
  { name: 'first', page: First },
  { name: 'second', page: Second },
  { name: 'third', page: Third },
];

async function flow(props: Partial<ComponentProps<typeof ProgressSteps>> = {}) {
  onFinish.mockClear();
  const ref = createRef<ProgressStepsHandle>();
  await render(
    <NavigationContainer
      ref={navigationRef}
      initialState={{ routes: [{ name: 'Before' }, { name: 'Flow' }] }}
    >
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Before">{() => <Text>before</Text>}</Stack.Screen>
        <Stack.Screen name="Flow">
          {() => <ProgressSteps ref={ref} steps={steps} onFinish={onFinish} {...props} />}
        </Stack.Screen>
        <Stack.Screen name="After">{({ route }) => <Text>{JSON.stringify(route.params)}</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  return ref;
}
const pressNext = (...args: Parameters<StepPageProps['onPressNext']>) =>
  act(async () => page.onPressNext(...args));
/**
 * Presses the hardware back key. Like Android, calls the newest listener first and stops at the first one
 * that handles the key.
 */
const hardwareBack = () =>
  act(async () => [...listeners].reverse().some((listener) => listener({} as never)));
const expectShown = (text: string) => expect(screen.getByText(text)).toBeOnTheScreen();

test('goes forward to the end, jumps to the step that a page asks for, and starts over', async () => {
  const ref = await flow();
  await pressNext();
  expectShown('second');
  await pressNext(true, 0);
  expectShown('first');
  await pressNext(true, 2);
  expectShown('third');
  await pressNext(true, undefined, { pin: 'set' });
  expect(onFinish.mock.calls).toEqual([[{ pin: 'set' }]]);
  expectShown('third');
  await act(async () => ref.current?.resetSteps());
  expectShown('first');
});

test('the screen reader goes to the title of the next step', async () => {
  await flow({ steps: [...steps.slice(0, 1), { name: 'code', page: CodeStep }] });
  await pressNext();
  const title = expect.objectContaining({ props: expect.objectContaining({ children: 'Type the code' }) });
  const focus = AccessibilityInfo.sendAccessibilityEvent;
  await waitFor(() => expect(focus).toHaveBeenCalledWith(title, 'focus'));
});

test('the hardware back key and the chevron go back a step, and leave the flow on the first step', async () => {
  await flow();
  await pressNext();
  await pressNext();
  await hardwareBack();
  expectShown('second');
  await fireEvent.press(screen.getByTestId('btn-back-chevron'));
  expectShown('first');
  await hardwareBack();
  expectShown('before');
});

test('a page is told whether it is shown for the first time', async () => {
  await flow({ steps: steps.map((step) => ({ ...step })) });
  expect(page.firstMount).toBe(true);
  await pressNext();
  expect(page.firstMount).toBe(true);
  await hardwareBack();
  expect(page.firstMount).toBe(false);
});

test('a step with a route ends the flow and opens the route instead of a page', async () => {
  const leading = [steps[0], { ...steps[1], navigate: 'After' as never }] as FlowStep[];
  await flow({ steps: leading, validation: { data: { first_name: 'Ana' } } });
  await pressNext();
  expect(onFinish.mock.calls).toEqual([[{}, true]]);
  expectShown('{"name":"Ana"}');
});

test('the close button asks for confirmation before it leaves the flow', async () => {
  await flow({ steps: steps.map((step) => ({ ...step, showProgress: true })) });
  await pressNext();
  await fireEvent.press(screen.getByTestId('btn-back'));
  await fireEvent.press(screen.getByText('No, continue'));
  expectShown('second');
  await fireEvent.press(screen.getByTestId('btn-back'));
  await fireEvent.press(screen.getByText('Yes, cancel'));
  expectShown('before');
});

test.each([
  ['hidden on the last step', {}, 0],
  ['shown on the last step with alwaysBack', { alwaysBack: true }, 1],
  [
    'hidden if headerShow is false, even with alwaysBack',
    { alwaysBack: true, steps: steps.map((step) => ({ ...step, options: { headerShow: false } })) },
    0,
  ],
])('the back chevron is %s', async (_name, props, chevrons) => {
  await flow(props);
  await pressNext(true, 2);
  expect(screen.queryAllByTestId('btn-back-chevron')).toHaveLength(chevrons);
});
