import type { Page } from '@playwright/test';
import { acceptedTerms } from '../../../sandbox/services/main/terms.ts';
import { explanationCloseButton, openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { field } from '../steps.ts';

const confirmation = (params: object) => async (page: Page) => {
  await signIn(page, 'defi@zelto.test', '/products/defi/opportunities/lido/steth');
  await field(page, 'investment_detail_defi_cashin_button').waitFor();
  // Otherwise the handler that closes explanations would press the result's button, which has the same text.
  await page.removeLocatorHandler(explanationCloseButton(page));
  await openScreen(page, 'DefiCashinAndCashoutConfirm', { crypto: 'STETH', protocol: 'LIDO', ...params });
};

const confirm = {
  ready: (page: Page) => field(page, 'btn-defi-confirm'),
  send: (page: Page) => field(page, 'btn-defi-confirm').click(),
  success: (page: Page) => field(page, 'btn-transaction-defi-success-primary'),
};

export const rows: Row[] = [
  {
    name: 'defi first deposit',
    movesMoney: true,
    result: 'DefiTransactionResult',
    path: '/defi/api/v1/investments',
    method: 'POST',
    open: confirmation({
      isCashin: true,
      crypto: 'ETH',
      protocol: 'COMPOUND',
      crypto_amount: '0.002',
      balance: '0.02000000',
    }),
    ...confirm,
  },
  {
    name: 'defi deposit',
    movesMoney: true,
    result: 'DefiTransactionResult',
    path: '/defi/api/v1/increase',
    method: 'POST',
    open: confirmation({ isCashin: true, crypto_amount: '0.002', balance: '0.02000000' }),
    ...confirm,
  },
  {
    name: 'defi withdrawal',
    movesMoney: true,
    result: 'DefiTransactionResult',
    path: '/defi/api/v1/withdraw',
    method: 'POST',
    open: confirmation({ isCashin: false, crypto_amount: '0.002', balance: '0.05000000' }),
    ...confirm,
  },
  {
    name: 'defi terms',
    path: '/api/v3/tycs/',
    method: 'POST',
    async open(page, { customer, world }) {
      acceptedTerms(customer('argentina@zelto.test'), world).set('ar_wallet_defi_vad', false);
      await signIn(page, 'argentina@zelto.test', '/products/defi');
    },
    ready: (page) => page.getByRole('dialog').getByRole('button', { name: 'Accept' }),
    send: (page) => page.getByRole('dialog').getByRole('button', { name: 'Accept' }).click(),
    success: (page) => field(page, 'defi-group-ETH'),
    isSheet: true,
  },
  {
    name: 'defi lists',
    path: '/defi/api/v1/investments',
    method: 'GET',
    // The home screen requests the investments too, so the fault must begin before it opens.
    open: (page) => page.goto('/'),
    // A customer who has logged in here before sees the PIN screen instead.
    ready: (page) => page.getByTestId('btn-login').or(page.getByTestId('input-keyboard-1')),
    send: (page) => signIn(page, 'defi@zelto.test', '/products/defi'),
    success: (page) => field(page, 'btn-defi-current-yields'),
  },
];
