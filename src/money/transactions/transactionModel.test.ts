import { formatAmount } from '@zelto/core-library';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { DEFAULT_TRANSACTION } from '@/lib/core/transactions';
import type { Transaction } from '@/store/slices/transactions';
import { describeTransaction, getDetailRows, hasVoucher } from './transactionModel';
import { getVoucherSections } from './voucherModel';

const writer = {
  t: (key: string | string[]) => String(Array.isArray(key) ? key[0] : key),
  formatAmount,
  formatPrice: (price: string, currency: string) => `${price} ${currency}`,
};
const transaction = (fields: Partial<Transaction>): Transaction =>
  ({
    ...DEFAULT_TRANSACTION,
    gateway: 'balance',
    date_created: '2026-12-16T01:30:00Z',
    ...fields,
  }) as Transaction;
const detail = (fields: Partial<Transaction>, title: string) =>
  getDetailRows(transaction(fields), writer).find((row) => row.title === title);

beforeAll(() => userFormatSettings('AR'));

test("a list entry has a title, the date in the customer's time zone, and both amounts", () => {
  const purchase = transaction({
    gateway: 'bank-transfer-cvu',
    txn_class: 'TRADE',
    txn_type: 'BUY',
    status: 'PRO',
    amount: '400000',
    currency: 'ARS',
    crypto_amount: '0.00620614',
    currency_pair: 'BTC_ARS',
  });
  expect(describeTransaction(purchase, writer)).toEqual({
    title: 'txn_title__bank_transfer_cvu__trade__buy',
    facts: ['15/12/2026', 'txn_status_pro'],
    currency: 'BTC',
    amount: '400.000,00 ARS',
    equivalentAmount: '0,00620614 BTC',
    statusColor: 'warning',
  });
});

test("coins without a pair don't get the code of the customer's money", () => {
  const coins = transaction({ currency: 'ARS', crypto_amount: '0.5', currency_pair: '' });
  expect(describeTransaction(coins, writer).equivalentAmount).toBe('0,50000000');
});

test('a list entry shows the status of failed and pending transactions even in a list without statuses', () => {
  const lineOf = (status: string) => describeTransaction(transaction({ status }), writer, true);
  expect(lineOf('REJ')).toMatchObject({ facts: ['15/12/2026', 'txn_status_rej'] });
  expect(lineOf('PEN')).toMatchObject({ facts: ['15/12/2026', 'txn_status_pen'] });
  // Some back ends send null.
  expect(lineOf(null as never)).toMatchObject({ facts: ['15/12/2026', 'txn_status_pro'] });
  expect(lineOf('COM')).toMatchObject({ facts: ['15/12/2026'] });
});

test('a transaction without a gateway has a general title and no payment method', () => {
  const unknown = { gateway: '' };
  expect(describeTransaction(transaction(unknown), writer).title).toBe('txn_title__unknown');
  expect(detail(unknown, 'method')).toBeUndefined();
});

const fee = 'transaction_detail_row_fee';
test.each<
  [
    string,
    Partial<Transaction>,
    string,
    { subtitle: string; subtitleColor?: string; canCopy?: true } | undefined,
  ]
>([
  [
    'no fee if the one in `extra_data` is 0',
    { fee: '1.5', extra_data: { fee: '0.00' } },
    fee,
    { subtitle: 'no_fee', subtitleColor: 'success' },
  ],
  ['no fee if it is missing', { fee: '' }, fee, { subtitle: 'no_fee', subtitleColor: 'success' }],
  [
    'a fee in another coin',
    { fee: '0', alt_fee: '2.25', alt_fee_currency: 'ZLT' },
    fee,
    { subtitle: '2,25 ZLT' },
  ],
  ['a fee', { fee: '0.00012', currency: 'BTC' }, fee, { subtitle: '0,00012 BTC' }],
  [
    'the fee of a swap in its source currency',
    { fee: '0', extra_data: { fee: '0.5', source_currency: 'ZLT' } },
    fee,
    { subtitle: '0,5 ZLT', subtitleColor: undefined },
  ],
  [
    'a fee with a percentage and a fixed part',
    { fee: '1', extra_data: { fee_amount: '12.50', fee_percentage: '1.5', source_currency: 'ARS' } },
    'transaction_detail_row_fee_total',
    { subtitle: '12,5 ARS (1,5%) + fixed_cost' },
  ],
  [
    'no fee for a rejected transaction',
    {
      status: 'REJ',
      extra_data: { fee_amount: '12.50', fee_percentage: '1.5', source_currency: 'ARS' },
    },
    'transaction_detail_row_fee_total',
    undefined,
  ],
  [
    'the price of a swap',
    { is_swap: true, amount: '100', crypto_amount: '0.5', currency_pair: 'ZQD_ARS' },
    'transaction_detail_row_cotization',
    { subtitle: '1 ZQD = 200 ARS' },
  ],
  [
    'the unrounded price of a purchase, as the customer confirmed it',
    { txn_type: 'BUY', rate_currency: '0.01935', currency: 'EUR' },
    'rate_balance_buy',
    { subtitle: '0.01935 EUR' },
  ],
  [
    'a rare status without a colour',
    { status: 'SUS' },
    'transaction_detail_row_status',
    { subtitle: 'txn_status_sus', subtitleColor: undefined },
  ],
  [
    'the number of the receiving account',
    { extra_data: { counterparty_cbu: '2850590940090418135201' } },
    'transaction_detail_row_cbu_cvu',
    { subtitle: '2850590940090418135201' },
  ],
  [
    'the standard of a network',
    { network: 'ethereum', network_standard: 'ERC-20' },
    'network',
    { subtitle: 'ERC-20' },
  ],
  ['the name of a network without a standard', { network: 'bitcoin' }, 'network', { subtitle: 'Bitcoin' }],
  [
    'the payment page of a pending transaction',
    { status: 'PEN', redirect: 'https://pay' },
    'transaction_item_row_pending_payment',
    { subtitle: 'https://pay', subtitleColor: 'primary' },
  ],
  [
    'no payment page for a completed transaction',
    { status: 'COM', redirect: 'https://pay' },
    'transaction_item_row_pending_payment',
    undefined,
  ],
  [
    'the client number that a paying office asks for',
    { gateway: 'rapipagoonline', reference_code: '12345678901234' },
    'client_number',
    { subtitle: '1234567890', canCopy: true },
  ],
  [
    'the transaction number that a paying office asks for',
    { gateway: 'rapipagoonline', reference_code: '12345678900987654321' },
    'transaction_number',
    { subtitle: '0987654321', canCopy: true },
  ],
  [
    'the number with which a purchase is paid at a counter',
    { status: 'PEN', barcode: { content: '00000000000000000042' } },
    'cashIn_deposit_mercadopago_cash_number',
    { subtitle: '00000000000000000042', canCopy: true },
  ],
  [
    'no number to pay for a cancelled purchase',
    { status: 'CAN', barcode: { content: '00000000000000000042' } },
    'cashIn_deposit_mercadopago_cash_number',
    undefined,
  ],
  [
    'the description of an invoice on one line',
    { extra_data: { ln_invoice_desc: 'Café\nLuna\u202E' } },
    'txn_row_detail_reason',
    { subtitle: 'Café Luna' },
  ],
  [
    "the customer's own time if the exchange sends a date without a time zone",
    { date_created: '2026-12-16T01:30:00' },
    'transaction_detail_row_date',
    { subtitle: '15/12/2026 | 22:30' },
  ],
])('the details show %s', (_what, fields, title, expected) => {
  const row = detail(fields, title);
  if (expected) expect(row).toMatchObject(expected);
  else expect(row).toBeUndefined();
});

test("only a completed transfer out of the customer's own account has a receipt", () => {
  const transfer = { gateway: 'bank-transfer-cvu', txn_type: 'WITHDRAWAL' };
  expect(hasVoucher(transaction({ ...transfer, status: 'COM' }))).toBe(true);
  expect(hasVoucher(transaction({ ...transfer, status: 'PRO' }))).toBe(false);
});

test('the receipt writes both names with capital letters, and a dash for missing data', () => {
  const transfer = transaction({
    gateway: 'bank-transfer-cvu',
    txn_type: 'WITHDRAWAL',
    id: '42',
    extra_data: { counterparty_full_name: '  jUAN   pérez ', counterparty_cuit: '20123456789' },
  });
  const owner = { first_name: 'ANA', last_name: 'suárez' };
  const values = getVoucherSections(transfer, owner, writer.t).map(({ data }) =>
    data.map(({ value }) => value),
  );
  expect(values).toEqual([['Ana Suárez'], ['Juan Pérez', '20-12345678-9', '-'], ['-', '42']]);
  expect(
    getVoucherSections(transaction({ gateway: 'pix', txn_type: 'WITHDRAWAL' }), owner, writer.t),
  ).toEqual([]);
});
