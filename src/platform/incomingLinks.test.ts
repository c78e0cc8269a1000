import { Linking } from 'react-native';
import { clearInitialLink, initialLink } from './incomingLinks';

test('after a screen has failed, ignores its link at the next start only', async () => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('zelto://prices');
  expect(await initialLink()).toBe('zelto://prices');
  await clearInitialLink();
  expect(await initialLink()).toBeNull();
  expect(await initialLink()).toBe('zelto://prices');
});
