import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { currenciesSuccess } from '@/api/actions/currenciesActions';
import { changeLanguage } from '@/i18n/i18n';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { DEFAULT_TRANSACTION } from '@/lib/core/transactions';
import type { Transaction } from '@/store/slices/transactions';
import { createAppStore } from '@/store/store';
import { getSimplifiedTransactionStatus, throwIfRefused } from './resultModel';
import { useResultTexts } from './useResultTexts';

test.each([
  ['SUCCESS', ['COM', 'PEN', 'PRO']],
  ['ERROR', ['CAN', 'REF', 'REJ', 'EXP']],
  ['PENDING', ['HOLD', 'PMA', 'SUS', '???', '', undefined]],
])('shows %s for the statuses %j', (kind, statuses) => {
  for (const status of statuses) expect(getSimplifiedTransactionStatus(status)).toBe(kind);
});

test.each(['CAN', 'REF', 'REJ', 'ERR', 'EXP'])('a new payment with the status %s is refused', (status) => {
  expect(() => throwIfRefused({ status })).toThrow();
});

test.each(['COM', 'PEN', 'PRO', 'HOLD', '???'])('a new payment with the status %s is accepted', (status) => {
  expect(throwIfRefused({ status })).toEqual({ status });
});

test.each<[string, Partial<Transaction>, string[]]>([
  [
    'with the texts for its kind',
    { gateway: 'mercadopago', amount: '1500.5', currency: 'ARS' },
    ["Done! You've made your withdrawal", 'You sent 1.500,50 ARS via MercadoPago', 'See receipt'],
  ],
  [
    "with the amount in the country's format",
    { gateway: 'mercadopago', amount: '1500.5', currency: 'UYU' },
    ["Done! You've made your withdrawal", 'You sent UYU 1.500,50 via MercadoPago', 'See receipt'],
  ],
  [
    "with a dash for a reference number that doesn't exist yet",
    { gateway: 'rapipagoonline', amount: '1500.5', currency: 'ARS' },
    [
      'Funds withdrawal in process',
      'You requested a withdrawal of 1.500,50 ARS via Rapipago. \n\n Reference number: -',
      'See receipt',
    ],
  ],
  [
    'with the general texts if its kind has none',
    { gateway: 'new-way', status: 'HOLD' },
    ['Your transaction is in process', "We'll soon notify you about its status", 'See movements'],
  ],
])('describes the result of a transaction %s', async (_how, fields, texts) => {
  userFormatSettings(fields.currency === 'UYU' ? 'UY' : 'AR');
  await changeLanguage('en');
  const store = createAppStore();
  store.dispatch(currenciesSuccess(['ARS', 'UYU'].map((ticker) => ({ ticker, type: 'FIAT' })) as never));
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  const transaction = { ...DEFAULT_TRANSACTION, ...fields } as Transaction;
  const { result } = await renderHook(() => useResultTexts(transaction), { wrapper });
  const { title, subtitle, secondary } = result.current;
  expect([title, subtitle, secondary]).toEqual(texts);
});
