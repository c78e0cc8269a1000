import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { testSandbox } from './testing/testSandbox';
import { hasLostPayments, noteDown } from './underWay';

const sandbox = testSandbox();

test('a payment under way holds up its own customer alone, and no longer than it can be served', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const end = await noteDown();
  // Another tab, or the application after a restart, knows of it by the device's memory alone.
  expect(await noteDown()).toBeUndefined();

  await sandbox.signIn('mexico@zelto.test');
  const endOfOther = await noteDown();
  expect(endOfOther).toBeDefined();
  expect(await hasLostPayments()).toBe(false);
  endOfOther?.();

  await sandbox.signIn('argentina@zelto.test');
  expect(await noteDown()).toBeUndefined();
  end?.();
  expect(await noteDown()).toBeDefined();
  const later = Date.now() + 66_000;
  jest.spyOn(Date, 'now').mockReturnValue(later);
  expect(await noteDown()).toBeDefined();
});

test.each(['[{"id":', 'null', '[null]'])(
  'a list that reads %s holds up no payment, nor lets one go out twice',
  async (stored) => {
    await sandbox.signIn('argentina@zelto.test');
    await plainStorage.setItem(storedKeys.PAYMENTS_KEY, stored);
    expect(await hasLostPayments()).toBe(false);
    await plainStorage.setItem(storedKeys.PAYMENTS_KEY, stored);
    const end = await noteDown();
    expect(end).toBeDefined();
    expect(await noteDown()).toBeUndefined();
    end?.();
  },
);
