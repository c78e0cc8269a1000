import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BottomSheet, ScriptLoadError } from '@zelto/norvela';
import { Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { screenLayout } from './ScreenStage';

const Stack = createNativeStackNavigator();
const Nothing = () => null;
const Broken = () => {
  throw new Error('Opened without what it shows.');
};
const Missing = () => {
  throw new ScriptLoadError();
};

test('a screen that fails is reported with its name, and leads back to the one beneath it', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const state = { index: 1, routes: [{ name: 'Whole' }, { name: 'Broken' }] };
  await render(
    <NavigationContainer initialState={state}>
      <Stack.Navigator screenLayout={screenLayout}>
        <Stack.Screen name="Whole">{() => <Text>Whole</Text>}</Stack.Screen>
        <Stack.Screen name="Broken" component={Broken} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(errorMonitoring.report).toHaveBeenCalledWith(expect.any(Error), 'render', {
    userId: '0',
    attributes: { route: 'Broken', componentStack: expect.stringContaining('at Broken') },
  });
  await fireEvent.press(screen.getByTestId('btn-error-boundary'));
  expect(screen.queryByTestId('btn-error-boundary')).toBeNull();
  expect(screen.getByText('Whole')).toBeOnTheScreen();
});

test.each([
  ['TokenGenerator', 1],
  ['LoginPINModal', 0],
])('%s has %i back buttons if its script could not be fetched', async (name, ways) => {
  jest.spyOn(console, 'error').mockImplementation();
  await render(
    <NavigationContainer initialState={{ index: 1, routes: [{ name: 'Whole' }, { name }] }}>
      <Stack.Navigator screenLayout={screenLayout}>
        <Stack.Screen name="Whole">{() => <Text>Whole</Text>}</Stack.Screen>
        <Stack.Screen name={name} component={Missing} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByTestId('btn-missing-screen-retry')).toBeOnTheScreen();
  expect(screen.queryAllByTestId('btn-missing-screen-leave')).toHaveLength(ways);
});

createScreenGroup({
  key: 'COUNT_DOWN_LANDING_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'CountDownLanding',
      component: lazyScreen(async () => ({ default: () => null })),
      options: { presentation: 'modal' },
    },
  ],
});

test.each([
  ['that opened as a modal', ['Welcome', 'CountDownLanding']],
  ['that lies above a modal one', ['Home', 'CountDownLanding', 'Welcome', 'Swap']],
])('a dialog waits until a screen %s has been closed', async (_case, routes) => {
  jest.useFakeTimers();
  const navigation = createNavigationContainerRef();
  await render(
    <NavigationContainer ref={navigation} initialState={{ routes: routes.map((name) => ({ name })) }}>
      <Stack.Navigator screenLayout={screenLayout}>
        <Stack.Screen name="Welcome">
          {() => (
            <BottomSheet show onClose={() => undefined}>
              <Text>Welcome</Text>
            </BottomSheet>
          )}
        </Stack.Screen>
        <Stack.Screen name="CountDownLanding" options={{ presentation: 'modal' }} component={Nothing} />
        <Stack.Screen name="Home" component={Nothing} />
        <Stack.Screen name="Swap" component={Nothing} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => navigation.goBack());
  await act(async () => jest.advanceTimersByTime(500));
  expect(screen.queryByText('Welcome')).toBeNull();
  await act(async () => jest.advanceTimersByTime(500));
  expect(screen.getByText('Welcome')).toBeOnTheScreen();
  jest.useRealTimers();
});

test('screens in a modal sheet on an iPhone have no padding for the status bar, because the sheet begins below it', async () => {
  const routes = ['Home', 'Swap', 'CountDownLanding', 'Welcome'];
  const metrics = {
    frame: { x: 0, y: 0, width: 390, height: 844 },
    insets: { top: 59, left: 0, right: 0, bottom: 34 },
  };
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <NavigationContainer initialState={{ routes: routes.map((name) => ({ name })) }}>
        <Stack.Navigator>
          {routes.map((name) => (
            <Stack.Screen
              key={name}
              name={name}
              component={Nothing}
              options={customHeader({ title: name, isModal: name === 'CountDownLanding' })}
            />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>,
  );
  const padded = screen.container.queryAll(({ props }) => props.style?.paddingTop === 59);
  expect(padded).toHaveLength(2);
});
