import { testSandbox } from '@/api/testing/testSandbox';
import { press, type } from '@/testing/customer';
import { testRequests } from '@/testing/failures';

const sandbox = testSandbox();

testRequests(sandbox, [
  {
    name: 'bank account to delete',
    open: { name: 'BankAccounts' },
    send: async () => {
      await press('Banco Pampeano');
      await press('btn-delete-bank-account');
    },
    request: 'DELETE /api/v3/bankaccounts/*/',
    result: /^You don't have/,
  },
  {
    name: 'owner of a bank account',
    open: { name: 'CashOutAccountBankTransferCvu', params: { gateway: 'bank-transfer-cvu' } },
    fill: () => type('input-cash-out-account', 'julieta.acosta'),
    send: () => press('btn-cash-out-bank-account'),
    request: 'POST /api/v3/bankaccounts/verify-cbu-alias/',
    result: 'Julieta Acosta',
    isRepeatable: true,
  },
  {
    name: 'owner of a Pix key',
    customer: 'brasil',
    open: { name: 'CashOutAccountPix', params: { gateway: 'pix' } },
    fill: () => type('input-pix', '12345678909'),
    send: () => press('btn-pix-address'),
    request: 'GET /api/v3/pix/key-info/',
    result: 'btn-cashout-amount-continue',
    isRepeatable: true,
  },
]);
