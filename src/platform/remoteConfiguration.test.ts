import {
  fetchConfig,
  getRemoteValue,
  getRemoteValueBoolean,
  getRemoteValueByDefault,
} from './remoteConfiguration';
import { openRemoteValues } from './remoteConfigurationSource';

jest.mock('./remoteConfigurationSource');

test('returns a value or undefined, even if the service fails or never responds', async () => {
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
