import { testSandbox } from '@/api/testing/testSandbox';
import {
  canPress,
  getScreenName,
  press,
  readTexts,
  type,
  typeOnKeypad,
  waitForText,
} from '@/testing/customer';
import { waitFor } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';

jest.mock('@/platform/download', () => ({ download: async (url: string) => url }));
jest.mock('@/platform/share', () => ({ shareFile: async () => 'saved' }));

const sandbox = testSandbox();
const customer = 'argentina@zelto.test';
const TRANSACTIONS = '/api/v3/transactions/';
const getBalance = (currency: string) => sandbox.getBalance(customer, currency);

/** Opens the payment with this id, as if its QR code had been scanned. */
async function openPayment(id: string): Promise<string[]> {
  await renderRoute({ name: 'PayPaymentId' });
  return type('input-payment-id', id);
}

async function payWith(currency: string): Promise<string[]> {
  await press('pay-currency');
  await press(`balance-choice-${currency}`);
  return press('btn-pay-select-currency');
}

beforeEach(() => sandbox.signIn(customer));

test('pays a bill out of the chosen balance at the price on the screen, and proposes that balance next time', async () => {
  expect(await openPayment('LIBRERIA')).toContainEqual(expect.stringMatching(/^≈ [\d,]+ ZQD$/));
  const confirmation = await payWith('SOL');
  const balance = getBalance('SOL');
  await press('Pay');
  await waitFor(() => expect(getScreenName()).toBe('PaySuccess'));
  expect(await readTexts()).toEqual(expect.arrayContaining(['12.500,5 ARS', 'Librería del Sur']));
  const cost = balance.minus(getBalance('SOL')).toFixed().replace('.', ',');
  expect(confirmation).toContain(`≈ ${cost} SOL`);
  expect(await openPayment('LIBRERIA')).toContainEqual(expect.stringMatching(/^≈ [\d,]+ SOL$/));
});

test('shares the receipt, even if the exchange creates it only after the payment', async () => {
  await openPayment('LIBRERIA');
  const response = sandbox.control.hold(TRANSACTIONS, { method: 'POST', processed: true });
  const paying = press('Pay');
  await response.arrived;
  const payment = sandbox.getLastTransaction(customer);
  if (!payment) throw new Error('Nothing was booked');
  const { invoice_pdf } = payment;
  payment.invoice_pdf = null;
  response.release();
  await paying;
  expect(await press('Share receipt')).toContain("We couldn't share the file. Try again");
  payment.invoice_pdf = invoice_pdf;
  expect(await press('Share receipt')).toContain('The receipt is in your downloads');
});

test('asks for the amount if the code has none, and says why the merchant refused the payment', async () => {
  await openPayment('CAFELUNA');
  expect(await typeOnKeypad('1')).toContain('Enter an amount between $ 1.000,00 and $ 10.000.000,00');
  // The field now contains 15000.
  await typeOnKeypad('5000');
  await press('btn-pay-from-amount-continue');
  expect(await payWith('ARS')).toContain('15.000 ARS');
  sandbox.control.failNext(TRANSACTIONS, 400, { detail: 'El comercio cerró.' }, { method: 'POST' });
  await press('Pay');
  await waitFor(() => expect(getScreenName()).toBe('PayFailure'));
  expect(await readTexts()).toEqual(expect.arrayContaining(['El comercio cerró.', '15.000 ARS']));
});

test("doesn't pay out of a balance that is too low", async () => {
  await openPayment('LIBRERIA');
  expect(await payWith('MATIC')).toContainEqual(
    expect.stringMatching(/^Insufficient balance in this currency/),
  );
  expect(canPress('Pay')).toBe(false);
});

test('leads from a payment in process to the activity, and reports neither success nor failure', async () => {
  await openPayment('LIBRERIA');
  sandbox.control.endNext(customer, 'PRO');
  await press('Pay');
  // The status is read a second time after ten seconds.
  await waitForText('Go to Activity');
  expect(getScreenName()).toBe('PayConfirm');
  expect(await press('Go to Activity')).toContain('Processing');
});

test('reports a payment as failed if it fails while it is being processed', async () => {
  await openPayment('LIBRERIA');
  sandbox.control.endNext(customer, 'PRO', 'CAN');
  await press('Pay');
  await waitFor(() => expect(getScreenName()).toBe('PayFailure'));
});
