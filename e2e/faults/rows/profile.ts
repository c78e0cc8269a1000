import type { Page } from '@playwright/test';
import { explanations, openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field, text, toProfile } from '../steps.ts';

const CUSTOMER = 'sms@zelto.test';

const toRow = (name: string) => async (page: Page) => {
  await toProfile(page, CUSTOMER);
  // Otherwise the handler that closes explanations would press the buttons of these dialogs, which have the
  // same texts.
  await page.removeLocatorHandler(explanations(page));
  await field(page, `btn-settings-${name}`).click();
};

async function toMissions(page: Page) {
  await signIn(page, CUSTOMER);
  await openScreen(page, 'ZltHome');
}

async function toTicket(page: Page) {
  await toRow('ticket')(page);
  await field(page, 'input-subject').fill('My limits');
  await page.getByTestId('input-select').first().click();
  await field(page, 'select-option-Limits').click();
  await field(page, 'input-body').fill('How can I raise them?');
}

export const rows: Row[] = [
  {
    name: 'promotion code',
    path: '/api/v3/promotions/',
    method: 'POST',
    open: toRow('promo'),
    ready: (page) => field(page, 'input-promo'),
    send: async (page) => {
      await field(page, 'input-promo').fill('SATOSHI');
      await field(page, 'btn-submit-promo').click();
    },
    success: (page) => text(page, /0,0005\sBTC/),
    kept: (page) => [field(page, 'input-promo'), 'SATOSHI'],
    isSheet: true,
  },
  {
    name: 'ticket',
    path: '/api/v1/cx/tickets/',
    method: 'POST',
    open: toTicket,
    ready: (page) => field(page, 'btn-send'),
    send: (page) => field(page, 'btn-send').click(),
    success: (page) => text(page, 'We got your message'),
    kept: (page) => [field(page, 'input-body'), 'How can I raise them?'],
  },
  {
    name: 'tax status',
    path: '/api/v3/accounts/account-verified/',
    method: 'PUT',
    open: async (page) => {
      await toRow('tax-payer')(page);
      await page.getByRole('radio', { name: /Yes/ }).click();
      await field(page, 'input-cuit').fill('20123456786');
    },
    ready: (page) => field(page, 'btn-change-taxpayer-info'),
    send: (page) => field(page, 'btn-change-taxpayer-info').click(),
    success: (page) => text(page, "We've saved your tax status"),
    kept: (page) => [field(page, 'input-cuit'), '20123456786'],
  },
  {
    name: 'closing of the account',
    path: '/api/v1/cx/tickets/close-account/',
    method: 'POST',
    open: async (page) => {
      await toRow('disassociate')(page);
      await field(page, 'checkbox-close-account').click();
    },
    ready: (page) => field(page, 'disassociate-account-semantic-attention-button'),
    send: (page) => field(page, 'disassociate-account-semantic-attention-button').click(),
    success: (page) => text(page, 'We got your request'),
  },
  {
    name: 'reward of a mission',
    path: '/api/v3/account-rewards/*/claim/',
    method: 'POST',
    open: toMissions,
    ready: (page) => field(page, 'btn-claim-first_buy'),
    send: (page) => field(page, 'btn-claim-first_buy').click(),
    success: (page) => field(page, 'done-first_buy'),
  },
  {
    name: 'limits',
    path: '/api/v3/transactions/limits/',
    method: 'GET',
    open: (page) => page.goto('/'),
    // A customer who has logged in here before sees the PIN screen instead.
    ready: (page) => page.getByTestId('btn-login').or(page.getByTestId('input-keyboard-1')),
    send: (page) => signIn(page, CUSTOMER, '/profile/limits'),
    success: (page) => field(page, 'limits-deposit'),
  },
  {
    name: 'missions',
    path: '/api/v3/account-rewards/',
    method: 'GET',
    open: (page) => signIn(page, CUSTOMER),
    ready: (page) => page.getByRole('tab').first(),
    send: (page) => openScreen(page, 'ZltHome'),
    success: (page) => field(page, 'done-landed'),
  },
  {
    name: 'referrals',
    path: '/api/view/v1/mobile/wallet/referrals/',
    method: 'GET',
    open: (page) => signIn(page, CUSTOMER),
    ready: (page) => page.getByRole('tab').first(),
    send: (page) => openScreen(page, 'ReferralsHistory'),
    success: (page) => button(page, /^Julia M\./),
  },
  {
    name: 'reminder of a friend',
    path: '/api/v4/internal/referral/notify-referred/',
    method: 'POST',
    open: async (page) => {
      await signIn(page, CUSTOMER);
      await openScreen(page, 'ReferralsHistory');
    },
    ready: (page) => button(page, /^Julia M\./),
    send: async (page) => {
      await button(page, /^Julia M\./).click();
      await button(page, 'Send a reminder').click();
    },
  },
];
