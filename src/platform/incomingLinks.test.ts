import { Linking } from 'react-native';
import { clearInitialLink, getInitialLink } from './incomingLinks';

test('after a screen has failed, ignores its link at the next start only', async () => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('zelto://prices');
  expect(await getInitialLink()).toBe('zelto://prices');
  await clearInitialLink();
  expect(await getInitialLink()).toBeNull();
  expect(await getInitialLink()).toBe('zelto://prices');
});
