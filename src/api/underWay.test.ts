import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { testSandbox } from './testing/testSandbox';
import { hasTime, noteDown, openPayments } from './underWay';

const sandbox = testSandbox();

/** Notes a payment down. Returns undefined if an earlier one is still under way. */
async function begin() {
  const noted = await noteDown();
  return 'earlier' in noted ? undefined : noted;
}

test('a payment under way blocks only the same customer, and only while a back end may process it', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const first = await begin();
  // `noteDown` finds the payment in the device's storage, as it would in another tab or after a restart.
  expect(await begin()).toBeUndefined();

  await sandbox.signIn('mexico@zelto.test');
  const ofOther = await begin();
  expect(ofOther).toBeDefined();
  ofOther?.end('done');
  expect(await openPayments()).toEqual([]);

  await sandbox.signIn('argentina@zelto.test');
  expect(await begin()).toBeUndefined();
  first?.end('done');
  expect(await begin()).toBeDefined();
  // Correcting the device's clock doesn't end the wait.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  expect(await begin()).toBeUndefined();
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 66_000);
  expect(await begin()).toBeDefined();
});

test('a payment whose response was lost while the phone was asleep can still be looked for', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const own = await begin();
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 200_000);
  const lost = own?.loseAnswer();
  expect(lost && hasTime(lost)).toBe(true);
});

test.each(['[{"id":', 'null', '[null]'])(
  'a stored list that reads %s neither blocks a payment nor allows it twice',
  async (stored) => {
    await sandbox.signIn('argentina@zelto.test');
    await plainStorage.setItem(storedKeys.PAYMENTS_KEY, stored);
    expect(await openPayments()).toEqual([]);
    const payment = await begin();
    expect(payment).toBeDefined();
    expect(await begin()).toBeUndefined();
    payment?.end('done');
  },
);
