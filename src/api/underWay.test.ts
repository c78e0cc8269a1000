import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { testSandbox } from './testing/testSandbox';
import { hasTime, noteDown, openPayments } from './underWay';

const sandbox = testSandbox();

/** Nothing where an earlier one holds it up. */
async function begin() {
  const noted = await noteDown();
  return 'earlier' in noted ? undefined : noted;
}

test('a payment under way holds up its own customer alone, and no longer than it can be served', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const first = await begin();
  // Another tab, or the application after a restart, knows of it by the device's memory alone.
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
  // A clock that is corrected takes nothing of its time.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  expect(await begin()).toBeUndefined();
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 66_000);
  expect(await begin()).toBeDefined();
});

test('a payment whose answer was lost while the phone slept can still be looked for', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const own = await begin();
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 200_000);
  const lost = own?.loseAnswer();
  expect(lost && hasTime(lost)).toBe(true);
});

test.each(['[{"id":', 'null', '[null]'])(
  'a list that reads %s holds up no payment, nor lets one go out twice',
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
