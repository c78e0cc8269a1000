import { signIn, toBalances } from '../../signIn.ts';
import type { Row } from '../row.ts';

export const rows: Row[] = [
  ...(
    [
      ['balances', '/api/v1/balances/'],
      ['transactions', '/api/v3/transactions/'],
      ['rates', '/api/v3/rates/'],
      ['layout of the home', '/api/bff/mobile/views/home/'],
      ['result of the day', '/api/v1/balances/pnl/daily/'],
      ['account', '/api/v3/accounts/me/'],
      ['features', '/api/v3/features/mobile/'],
      ['currencies', '/api/v3/currencies/'],
      ['offer to swap', '/api/v3/transactions/promises/swap/', 'POST'],
    ] as const
  ).map(
    ([name, path, method = 'GET']): Row => ({
      name,
      path,
      method,
      open: (page) => page.goto('/'),
      ready: (page) => page.getByTestId('btn-login'),
      send: (page) => signIn(page, 'argentina@zelto.test'),
      quiet: true,
    }),
  ),
  {
    name: 'reference currency',
    path: '/api/v3/accounts/reference-currency/',
    open: async (page) => {
      await signIn(page, 'argentina@zelto.test');
      await toBalances(page);
    },
    ready: (page) => page.getByTestId('dropdown-reference-currency').filter({ visible: true }),
    send: async (page) => {
      await page.getByTestId('dropdown-reference-currency').filter({ visible: true }).click();
      await page.getByTestId('select-currency-BTC').click();
    },
    success: (page) =>
      page.getByTestId('dropdown-reference-currency').filter({ visible: true, hasText: 'BTC' }),
  },
];
