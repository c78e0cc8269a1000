import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { loadUnresolvedPayments, mayBeProcessing, storePendingPayment } from './pendingPayments';
import { testSandbox } from './testing/testSandbox';

const sandbox = testSandbox();

/** Stores a pending payment. Returns undefined if an earlier one is still pending. */
async function begin() {
  const noted = await storePendingPayment();
  return 'earlier' in noted ? undefined : noted;
}

test('a pending payment blocks only the same customer, and only while a back end may process it', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const first = await begin();
  // `storePendingPayment` finds the payment in the device's storage, as it would in another tab or after a restart.
  expect(await begin()).toBeUndefined();

  await sandbox.signIn('mexico@zelto.test');
  const ofOther = await begin();
  expect(ofOther).toBeDefined();
  ofOther?.end('done');
  expect(await loadUnresolvedPayments()).toEqual([]);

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
  const lost = own?.markResponseLost();
  expect(lost && mayBeProcessing(lost)).toBe(true);
});

test('a payment still has 30 s to appear in the history if a back end reports a failure after a minute', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const own = await begin();
  const now = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 60_000);
  const lost = own?.markResponseLost(true);
  now.mockReturnValue(performance.now() + 29_000);
  expect(lost && mayBeProcessing(lost)).toBe(true);
});

test("if the phone can't store a payment, customers can still pay, and the next payment is stored again", async () => {
  await sandbox.signIn('argentina@zelto.test');
  jest.spyOn(plainStorage, 'setItem').mockRejectedValueOnce(new Error('The storage is full'));
  const unstored = await begin();
  expect(unstored).toBeDefined();
  unstored?.end('done');
  expect(await begin()).toBeDefined();
  expect(await begin()).toBeUndefined();
});

test.each(['[{"id":', 'null', '[null]'])(
  'a damaged stored list (%s) neither blocks a payment nor allows it twice',
  async (stored) => {
    await sandbox.signIn('argentina@zelto.test');
    await plainStorage.setItem(storedKeys.PAYMENTS_KEY, stored);
    expect(await loadUnresolvedPayments()).toEqual([]);
    const payment = await begin();
    expect(payment).toBeDefined();
    expect(await begin()).toBeUndefined();
    payment?.end('done');
  },
);
