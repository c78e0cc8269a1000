import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, renderHook } from '@testing-library/react-native';
import { navigationRef } from '@/app/shared/navigation';
import { updates } from '@/platform/updates';
import { useScriptUpdate } from './useScriptUpdate';

const Stack = createNativeStackNavigator();
const Nothing = () => null;

test("an update that the native side has already downloaded doesn't interrupt a payment", async () => {
  jest.useFakeTimers();
  jest.spyOn(updates, 'synchronise').mockResolvedValue(true);
  const restart = jest.spyOn(updates, 'restart').mockResolvedValue();
  await render(
    <NavigationContainer
      ref={navigationRef}
      initialState={{ routes: [{ name: 'Home' }, { name: 'Payment' }] }}
    >
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Nothing} />
        <Stack.Screen name="Payment" component={Nothing} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const { result } = await renderHook(useScriptUpdate);
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(result.current.stage).toBe('none');
  expect(restart).not.toHaveBeenCalled();
});
