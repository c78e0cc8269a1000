import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BottomSheet, ScriptMissing } from '@zelto/norvela';
import { Text } from 'react-native';
import { screenLayout } from './ScreenStage';

const Stack = createNativeStackNavigator();
const Broken = () => {
  throw new Error('Opened without what it shows.');
};
const Missing = () => {
  throw new ScriptMissing();
};

test('a screen that fails leads back to the one beneath it', async () => {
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
  await fireEvent.press(screen.getByTestId('btn-error-boundary'));
  expect(screen.queryByTestId('btn-error-boundary')).toBeNull();
  expect(screen.getByText('Whole')).toBeOnTheScreen();
});

test.each([
  ['TokenGenerator', 1],
  ['LoginPINModal', 0],
])('%s that could not be fetched has %i ways back', async (name, ways) => {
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

test('a dialog waits until the screen over its own has been taken away', async () => {
  jest.useFakeTimers();
  const navigation = createNavigationContainerRef();
  await render(
    <NavigationContainer
      ref={navigation}
      initialState={{ index: 1, routes: [{ name: 'Home' }, { name: 'Result' }] }}
    >
      <Stack.Navigator screenLayout={screenLayout}>
        <Stack.Screen name="Home">
          {() => (
            <BottomSheet show onClose={() => undefined}>
              <Text>Welcome</Text>
            </BottomSheet>
          )}
        </Stack.Screen>
        <Stack.Screen name="Result" options={{ presentation: 'modal' }}>
          {() => null}
        </Stack.Screen>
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
