import type { Screen } from '../screen.ts';
import { text } from '../steps.ts';

const purchase = { gateway: 'balance', currency: 'BTC' };

export const screens: Screen[] = [
  { customer: 'argentina', route: 'Buy', proof: 'Mercado Pago' },
  { customer: 'brasil', route: 'Buy', proof: /Use all my balance/ },
  { customer: 'espana', route: 'Buy', proof: 'Bank transfer' },
  { customer: 'uruguay', route: 'Buy', proof: 'Mercado Pago' },
  { customer: 'argentina', route: 'BuySelectCrypto', params: { gateway: 'balance' }, proof: 'Bitcoin' },
  { customer: 'argentina', route: 'BuyCryptoAmount', params: purchase, proof: /Use all my balance/ },
  { customer: 'mexico', route: 'BuyCryptoAmount', params: purchase, proof: /Use all my balance/ },
  {
    customer: 'argentina',
    route: 'BuyCryptoConfirm',
    params: { ...purchase, amount: '20000' },
    proof: 'Total to receive',
  },
  { customer: 'argentina', route: 'SelectCryptoDashboard', params: { action: 'SELL' }, proof: 'Bitcoin' },
  { customer: 'uruguay', route: 'SelectCryptoGlobal', params: { action: 'SELL' }, proof: 'Bitcoin' },
  {
    customer: 'argentina',
    route: 'SellCryptoAmount',
    params: { crypto: 'BTC' },
    proof: /Use all my balance/,
  },
  {
    customer: 'argentina',
    route: 'SellCryptoConfirm',
    params: { crypto: '0.001', ticker: 'BTC' },
    proof: 'Total to be credited',
  },
  { customer: 'brasil', route: 'SellCryptoAmount', params: { crypto: 'BTC' }, proof: /Use all my balance/ },
  {
    customer: 'argentina',
    route: 'SellAccountBankTransfer',
    params: { ticker: 'BTC', gateway: 'bank-transfer', amount: '0.001' },
    proof: 'Banco Pampeano',
  },
  {
    customer: 'argentina',
    route: 'Swap',
    proof: 'Currencies with balance',
    steps: (page) => text(page, 'Choose currency').click(),
  },
  {
    customer: 'argentina',
    route: 'Swap',
    params: { currencyFrom: 'ARS', currencyTo: 'BTC' },
    proof: 'Use max',
  },
];
