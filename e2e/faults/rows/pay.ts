import type { Page } from '@playwright/test';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { field, text, typeOnKeypad } from '../steps.ts';

async function toAddress(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'Uma');
  await field(page, 'input-uma-tag').fill('$julia@wallet.example');
}

async function toAmount(page: Page) {
  await toAddress(page);
  await field(page, 'input-uma-tag').press('Enter');
  await field(page, 'btn-uma-complete-tag-continue').click();
  await field(page, 'input-uma-amount').fill('12,5');
}

async function toGift(page: Page) {
  await signIn(page, 'argentina@zelto.test', '/zelto-tag');
  await field(page, 'btn-send').click();
  await field(page, 'input-tag-select-user').fill('brunacarvalho');
  await field(page, 'contact-brunacarvalho').click();
  await field(page, 'balance-choice-BTC').click();
  await field(page, 'btn-tag-select-currency').click();
  await typeOnKeypad(page, '0.001');
  await field(page, 'btn-tag-input').click();
}

export const rows: Row[] = [
  {
    name: 'another payment handle',
    path: '/api/v3/accounts/update-tag/',
    method: 'PATCH',
    open: async (page) => {
      await signIn(page, 'argentina@zelto.test');
      await openScreen(page, 'TagEditZeltoTag');
    },
    ready: (page) => field(page, 'input-edit-zelto-tag'),
    send: async (page) => {
      // After a refusal the handle has to be typed anew before it can be sent.
      await field(page, 'input-edit-zelto-tag').clear();
      await field(page, 'input-edit-zelto-tag').fill('new.tag.1');
      await field(page, 'btn-edit-zelto-tag-primary').click();
    },
    success: (page) => text(page, 'You edited your Zelto Tag'),
    kept: (page) => [field(page, 'input-edit-zelto-tag'), 'new.tag.1'],
  },
  {
    name: 'money to a payment handle',
    movesMoney: true,
    result: 'TagResult',
    path: '/api/v3/transactions/',
    method: 'POST',
    open: toGift,
    ready: (page) => field(page, 'btn-tag-confirm-primary'),
    send: (page) => field(page, 'btn-tag-confirm-primary').click(),
    success: (page) => text(page, 'Successful transfer!'),
    closesScreen: true,
  },
  {
    name: 'UMA address',
    path: '/api/v4/uma/handle/*',
    open: async (page) => {
      await signIn(page, 'argentina@zelto.test');
      await openScreen(page, 'Uma');
    },
    ready: (page) => field(page, 'input-uma-tag'),
    send: async (page) => {
      await field(page, 'input-uma-tag').fill('$julia@wallet.example');
      await field(page, 'input-uma-tag').press('Enter');
    },
    success: (page) => text(page, 'Tag validated by'),
    kept: (page) => [field(page, 'input-uma-tag'), '$julia@wallet.example'],
  },
  {
    name: 'price of an UMA payment',
    path: '/api/v4/uma/pay/',
    open: toAmount,
    ready: (page) => field(page, 'btn-uma-complete-amount-continue'),
    send: (page) => field(page, 'btn-uma-complete-amount-continue').click(),
    success: (page) => field(page, 'btn-confirm-uma-txn'),
    kept: (page) => [field(page, 'input-uma-amount'), '12,5'],
  },
  {
    name: 'UMA payment',
    movesMoney: true,
    result: 'UmaResultTxn',
    path: '/api/v4/uma/pay/*',
    method: 'POST',
    open: async (page) => {
      await toAmount(page);
      await field(page, 'btn-uma-complete-amount-continue').click();
    },
    ready: (page) => field(page, 'btn-confirm-uma-txn'),
    send: (page) => field(page, 'btn-confirm-uma-txn').click(),
    success: (page) => field(page, 'uma-result-txn-title'),
    closesScreen: true,
  },
  {
    name: 'saved destinations of money',
    path: '/api/v4/superinput/home/',
    open: (page) => signIn(page, 'argentina@zelto.test'),
    ready: (page) => page.getByRole('tab', { name: 'Home' }),
    send: (page) => openScreen(page, 'SendSuperInput'),
    success: (page) => field(page, 'input-super-input'),
  },
  {
    name: 'what a searched destination is',
    path: '/api/v4/superinput/discover/',
    open: async (page) => {
      await signIn(page, 'argentina@zelto.test');
      await openScreen(page, 'SendSuperInput');
    },
    ready: (page) => field(page, 'input-super-input'),
    send: async (page) => {
      await field(page, 'input-super-input').fill('');
      await field(page, 'input-super-input').fill('julieta.acosta');
      await field(page, 'input-super-input').press('Enter');
    },
    success: (page) => text(page, 'Select the destination account'),
    kept: (page) => [field(page, 'input-super-input'), 'julieta.acosta'],
  },
];
