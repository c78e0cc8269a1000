import { testSandbox } from '@/api/testing/testSandbox';
import { press, type } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';

const sandbox = testSandbox();

testRequests(sandbox, [
  {
    name: 'another alias',
    open: { name: 'CvuInfo' },
    fill: async () => {
      await press('btn-cvu-info-edit-alias');
      await type('input-cvu-alias', 'mis.pesos');
    },
    send: () => press('btn-cvu-edit-save'),
    request: 'PUT /api/v3/bankaccounts/cvu/',
    result: /^mis\.pesos$/,
  },
]);

testScreens(sandbox, [
  { open: { name: 'CashInMethods' }, extras: /^(?:Deposit currency|ARS)$/ },
  { open: { name: 'CashInAmount', params: { gateway: 'mercadopago' } } },
  { open: { name: 'CashInBankData' }, customer: 'espana' },
  // Until the account is loaded, the limits have their currency's code in place of its symbol.
  { open: { name: 'CvuInfo' }, extras: /^(?:\$ )?[\d.]+,00/ },
  { open: { name: 'CashOutMethods' } },
  { open: { name: 'CashOutAccountBankTransfer', params: { gateway: 'bank-transfer' } } },
  { open: { name: 'CashOutAccountBankTransferCvu', params: { gateway: 'bank-transfer-cvu' } } },
  { open: { name: 'CashOutAccountPix', params: { gateway: 'pix' } }, customer: 'brasil' },
  { open: { name: 'BankAccounts' } },
  { open: { name: 'BankAccountForm' }, customer: 'mexico' },
  { open: { name: 'PixAccounts' }, customer: 'brasil' },
  { open: { name: 'AccountsList' } },
  { open: { name: 'BankAccountOnboarding' }, customer: 'mexico' },
]);
