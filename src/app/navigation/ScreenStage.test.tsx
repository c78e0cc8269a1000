import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScriptMissing } from '@zelto/norvela';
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
