import { act, renderHook } from '@testing-library/react-native';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { updates } from '@/platform/updates';
import { dispatchDeepLink } from '@/store/slices/deeplinking';
import { store } from '@/store/store';
import { useScriptUpdate } from './useScriptUpdate';

test('no update restarts the application while the link of a push waits for the PIN', async () => {
  jest.useFakeTimers();
  jest.spyOn(updates, 'synchronise').mockResolvedValue(true);
  const restart = jest.spyOn(updates, 'restart').mockResolvedValue();
  connectRoutes(() => ({ access: 'signedIn', component: () => null }));
  store.dispatch(dispatchDeepLink('/prices'));
  await renderHook(useScriptUpdate);
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(restart).not.toHaveBeenCalled();
});
