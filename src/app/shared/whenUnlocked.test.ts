import { startNewUserEpoch } from '@/api/userEpoch';
import { setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import { whenUnlocked } from './whenUnlocked';

test.each([
  ['by its customer', () => undefined, 1],
  ['by nobody after a logout', startNewUserEpoch, 0],
])('what comes while the application is locked is read %s', async (_who, happens, times) => {
  const tell = jest.fn();
  store.dispatch(setChallenge(true));
  whenUnlocked(tell);
  await new Promise((resolve) => setTimeout(resolve));
  expect(tell).not.toHaveBeenCalled();
  happens();
  store.dispatch(setChallenge(false));
  await new Promise((resolve) => setTimeout(resolve));
  expect(tell).toHaveBeenCalledTimes(times);
});
