import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { screenLayout } from './ScreenStage';

const Stack = createNativeStackNavigator();
const Broken = () => {
  throw new Error('Opened without what it shows.');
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
