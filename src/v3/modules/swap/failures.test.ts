import { testSandbox } from '@/api/testing/testSandbox';
import { press, type, typeOnKeypad } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';

const sandbox = testSandbox();

testRequests(sandbox, [
  {
    name: 'price of a swap',
    open: { name: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' } },
    fill: () => type('You give', '15000'),
    send: async () => {
      await type('You give', '15000');
      await press('Preview swap');
    },
    request: 'POST /api/v3/transactions/promises/swap/',
    result: 'Confirm swap',
    isRepeatable: true,
  },
  {
    name: 'price of a sale',
    open: { name: 'SellCryptoAmount', params: { crypto: 'BTC' } },
    fill: () => typeOnKeypad('0.001'),
    send: () => press('Continue'),
    request: 'POST /api/v3/transactions/promises/',
    result: 'Confirm your sale:',
    isRepeatable: true,
  },
  {
    name: 'currency into which transfers are turned',
    customer: 'mexico',
    open: { name: 'BuyCryptoDirectBuyBankData' },
    send: async () => {
      await press('dropdown-cash-in-methods-change-deposit-currency');
      await press('select-currency-ZQD');
    },
    request: 'PUT /api/v3/accounts/deposit-currency/',
    result: 'Your deposit will be swapped for ZQD automatically',
  },
]);

const purchase = { gateway: 'balance', currency: 'BTC' };
const price = {
  uuid: '1',
  currency_pair: 'BTC_ARS',
  alt_currency_pair: null,
  buy_rate: '61000000',
  sell_rate: '60000000',
  alt_buy_rate: '0',
  alt_sell_rate: '0',
  created_at: 0,
  expires_in: 1_000_000,
};

testScreens(sandbox, [
  { open: { name: 'Buy' } },
  { open: { name: 'Buy' }, customer: 'brasil' },
  { open: { name: 'BuySelectCrypto', params: { gateway: 'balance' } } },
  { open: { name: 'BuyCryptoAmount', params: purchase } },
  {
    open: { name: 'BuyCryptoConfirm', params: { ...purchase, amount: '20000' } },
    // The offer to pay the fee with ZLT.
    extras: /ZLT/,
  },
  { open: { name: 'SelectCryptoDashboard', params: { action: 'SELL' } } },
  { open: { name: 'SelectCryptoGlobal', params: { action: 'SELL' } }, customer: 'uruguay' },
  { open: { name: 'SellCryptoAmount', params: { crypto: 'BTC' } } },
  { open: { name: 'SellCryptoConfirm', params: { crypto: '0.001', ticker: 'BTC', price } } },
  {
    open: {
      name: 'SellAccountBankTransfer',
      params: { ticker: 'BTC', gateway: 'bank-transfer', amount: '0.001' },
    },
  },
  { name: 'currencies of a swap', open: { name: 'Swap' }, fill: () => press('Choose currency') },
  { open: { name: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' } } },
]);
