import { testSandbox } from '@/api/testing/testSandbox';
import { press, type } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';

const sandbox = testSandbox();

testRequests(sandbox, [
  {
    name: 'promotion code',
    open: { name: 'Settings' },
    fill: async () => {
      await press('btn-settings-promo');
      await type('input-promo', 'SATOSHI');
    },
    send: () => press('btn-submit-promo'),
    request: 'POST /api/v3/promotions/',
    result: /0,0005 BTC/,
  },
  {
    name: 'question to Support',
    open: { name: 'SupportSubmitTicket' },
    fill: async () => {
      await type('input-subject', 'My limits');
      await press('input-select');
      await press('Limits');
      await type('input-body', 'How can I raise them?');
    },
    send: () => press('btn-send'),
    request: 'POST /api/v1/cx/tickets/',
    result: 'We got your message',
  },
  {
    name: 'tax status',
    open: { name: 'RegTaxPayer' },
    fill: async () => {
      await press(/^Yes/);
      await type('input-cuit', '20123456786');
    },
    send: () => press('btn-change-taxpayer-info'),
    request: 'PUT /api/v3/accounts/account-verified/',
    result: "We've saved your tax status",
  },
  {
    name: 'closing of the account',
    open: { name: 'SettingsDisassociateAccount' },
    fill: () => press('checkbox-close-account'),
    send: () => press('disassociate-account-semantic-attention-button'),
    request: 'POST /api/v1/cx/tickets/close-account/',
    result: 'We got your request',
  },
  {
    name: 'reward of a mission',
    open: { name: 'ZltHome' },
    send: () => press('btn-claim-first_buy'),
    request: 'POST /api/v3/account-rewards/*/claim/',
    result: 'done-first_buy',
  },
]);

testScreens(sandbox, [
  { open: { name: 'Settings' } },
  { open: { name: 'AccountState' }, customer: 'new' },
  { open: { name: 'Limits', params: { item: {} } } },
  { open: { name: 'ListMethods2fa' } },
  { open: { name: 'SupportSubmitTicket' } },
]);
