import {
  fetchConfig,
  getRemoteValue,
  getRemoteValueBoolean,
  getRemoteValueByDefault,
} from './remoteConfiguration';
import { openRemoteValues } from './remoteConfigurationSource';

jest.mock('./remoteConfigurationSource');

test('whatever the service does, its readers go on', async () => {
  const failing = () => {
    throw new Error('no native module');
  };
  const read = () => [getRemoteValue('menu_ab'), getRemoteValueBoolean('menu_ab')];
  expect(read()).toEqual([undefined, undefined]);
  expect(getRemoteValueByDefault('menu_ab', 'current')).toBe('current');

  jest.mocked(openRemoteValues).mockRejectedValueOnce(new Error('no network'));
  await fetchConfig();
  expect(read()).toEqual([undefined, undefined]);

  const values = { getText: jest.fn(() => 'burger'), getBoolean: jest.fn(() => false) };
  const never = new Promise(() => undefined);
  jest.mocked(openRemoteValues).mockResolvedValue({ ...values, fetchAndActivate: () => never });
  await fetchConfig();
  expect(read()).toEqual(['burger', false]);
  values.getText.mockImplementation(failing);
  expect(getRemoteValue('menu_ab')).toBeUndefined();
});
