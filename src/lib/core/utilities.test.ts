import { Platform } from 'react-native';
import { plainStorage } from '@/platform/plainStorage';
import type { PermissionStatus } from './host';
import { connectTestDomain } from './testHost';
import {
  checkPermission,
  checkPermissionAndroid13,
  getStoredFlag,
  setStoredFlag,
  termsByCountry,
  throttle,
} from './utilities';

test.each<[PermissionStatus, PermissionStatus, number, boolean]>([
  ['granted', 'denied', 0, true],
  ['unavailable', 'denied', 0, true],
  ['blocked', 'blocked', 1, false],
  ['denied', 'granted', 1, true],
])('a permission that is %s, then %s', async (status, answer, asked, isGranted) => {
  const request = jest.fn(async () => answer);
  connectTestDomain({}, { permissions: { check: async () => status, request } });
  expect(await checkPermission('camera')).toBe(isGranted);
  expect(request).toHaveBeenCalledTimes(asked);
});

test('notifications need asking from Android 13 on, and a failed check is a no', async () => {
  const check = async () => Promise.reject(new Error('no activity'));
  connectTestDomain({}, { permissions: { check, request: check } });
  expect(await checkPermissionAndroid13()).toBeUndefined();

  jest.replaceProperty(Platform, 'OS', 'android');
  const version = jest.spyOn(Platform, 'Version', 'get');
  version.mockReturnValue(32);
  expect(await checkPermissionAndroid13()).toBeUndefined();
  version.mockReturnValue(33);
  expect(await checkPermissionAndroid13()).toBe(false);
  jest.restoreAllMocks();
});

test('flags live beside each other, and a broken record holds none', async () => {
  expect(await getStoredFlag('ana', 'FLAGS')).toBe(false);
  await setStoredFlag('ana', 'FLAGS');
  await setStoredFlag('eva', 'FLAGS');
  expect([await getStoredFlag('ana', 'FLAGS'), await getStoredFlag('ivo', 'FLAGS')]).toEqual([
    'true',
    undefined,
  ]);
  await plainStorage.setItem('FLAGS', '{ana');
  expect(await getStoredFlag('ana', 'FLAGS')).toBe(false);
});

test('countries without terms of their own read the Argentine ones', () => {
  connectTestDomain();
  expect(['BR', 'UY', undefined].map(termsByCountry)).toEqual([
    'https://zelto.test/br/terms/',
    'https://zelto.test/ar/terms/',
    'https://zelto.test/ar/terms/',
  ]);
});

test('a double tap acts once', () => {
  jest.useFakeTimers();
  const action = jest.fn();
  const tap = throttle(action);
  tap('first');
  tap('second');
  jest.advanceTimersByTime(1000);
  tap('third');
  expect(action.mock.calls).toEqual([['first'], ['third']]);
  jest.useRealTimers();
});
