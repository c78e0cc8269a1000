import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { endpoints } from '@/api/endpoints';
import { FetchApi } from '@/api/request/FetchApi';
import { withTimeLimit } from '@/api/timeLimit';
import { navigationRef } from '@/app/shared/navigation';
import { isOnline } from '@/platform/connection';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { updates } from '@/platform/updates';
import { installUpdate } from './installUpdate';

const Stack = createNativeStackNavigator();
const Nothing = () => null;

test('reports an update that fails, unless the phone has no connection', async () => {
  jest.spyOn(updates, 'synchronise').mockRejectedValue(new Error('The signature is invalid.'));
  jest.mocked(isOnline).mockResolvedValueOnce(false);
  await installUpdate();
  expect(errorMonitoring.report).not.toHaveBeenCalled();
  await installUpdate();
  expect(errorMonitoring.report).toHaveBeenCalledTimes(1);
});

test('restarts only if no screen is open and no payment awaits its response', async () => {
  jest.spyOn(updates, 'synchronise').mockResolvedValue(true);
  const restart = jest.spyOn(updates, 'restart').mockResolvedValue();
  const application = await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="LoginPIN" component={Nothing} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await installUpdate();
  await application.unmount();
  await withTimeLimit(installUpdate, { method: 'POST' });
  expect(restart).not.toHaveBeenCalled();

  // A request for a price changes nothing, so it doesn't count as a payment.
  const response = Promise.withResolvers<Response>();
  jest.spyOn(globalThis, 'fetch').mockReturnValue(response.promise);
  const priceRequest = new FetchApi({ headers: {} }).post(endpoints.promiseSwap);
  await installUpdate();
  expect(restart).toHaveBeenCalledTimes(1);
  response.resolve(new Response());
  await priceRequest;
});
