import type { Screen } from '../screen.ts';

const order = { pair_code: 'BTC_USDT', order_type: 'buy' };

export const screens: Screen[] = [
  { customer: 'trader', route: 'ZeltoTradeBalances', proof: 'Tether' },
  { customer: 'trader', route: 'ZeltoTradeOrders', proof: 'SOL/USDT' },
  { customer: 'trader', route: 'ZeltoTradeTransfer', proof: 'Choose currency' },
  { customer: 'trader', route: 'ZeltoTradeTransferChangeCurrency', proof: 'BTC' },
  { customer: 'trader', route: 'ZeltoTradeChangePair', proof: 'BTC' },
  { customer: 'trader', route: 'ZeltoTradeOrderBook', proof: 'BTC' },
  { customer: 'trader', route: 'ZeltoTradeCurrencyResume', params: order, proof: /^Spread/ },
  { customer: 'trader', route: 'ZeltoTradeTaxLevel', proof: 'Maker:' },
  { customer: 'trader', route: 'ZeltoTradeTradePreferences', proof: 'Enable confirmation' },
];
