import { Linking } from 'react-native';
import { forgetInitialLink, initialLink } from './incomingLinks';

test('a link whose screen has failed is not opened by the next start again', async () => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('zelto://prices');
  expect(await initialLink()).toBe('zelto://prices');
  await forgetInitialLink();
  expect(await initialLink()).toBeNull();
  expect(await initialLink()).toBe('zelto://prices');
});
