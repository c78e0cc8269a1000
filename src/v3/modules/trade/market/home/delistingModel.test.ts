import type { PairSummary, TradeCurrencyInfo, TradeNetwork } from '@/store/slices/zeltoTrade';
import { getDelistingNotices } from './delistingModel';

const now = Date.parse('2026-06-01T12:00:00Z');
const inDays = (days: number) => new Date(now + days * 86_400_000).toISOString();
const suspended = { start: inDays(-1), end: inDays(1) };
const gone = (trading?: number, withdrawal?: number) => ({
  active: false,
  trading_interruption_date: trading === undefined ? null : inDays(trading),
  withdrawal_interruption_date: withdrawal === undefined ? null : inDays(withdrawal),
});

const currency = (fields: object) => ({
  currencies: [{ code: 'BAT', name: 'Basic', status: { active: true }, ...fields } as TradeCurrencyInfo],
});
const network = (fields: object) =>
  ({ code: 'TRX', name: 'Tron', status: { active: true }, ...fields }) as TradeNetwork;
const pair = (fields: object) => ({
  pairs: [
    { pair: { code: 'BAT_USDT', name: 'BAT/USDT', status: { active: true }, ...fields } } as PairSummary,
  ],
});

test.each([
  ['trading ends soon', currency({ status: gone(3, 40) }), 'currency_inative_in_7_days warning BAT'],
  ['trading ends in exactly a week', currency({ status: gone(7, 40) }), 'currency_inative block BAT'],
  ['trading has ended', currency({ status: gone(-1, 30) }), 'currency_inative block BAT'],
  ['withdrawals have ended too', currency({ status: gone(-9, -1) }), ''],
  ['trading is suspended', currency({ temporary_disabled: suspended }), 'currency_suspended warning Basic'],
  ['a currency has no status', currency({ status: undefined }), ''],
  [
    'a network of a currency is retired',
    currency({ networks: [network({ status: gone(undefined, 2) })] }),
    'network_inative_belongs_to_currency warning Tron',
  ],
  [
    'a whole network is suspended',
    { networks: [network({ temporary_disabled: suspended })] },
    'network_suspended_complete warning Tron',
  ],
  ['a pair is retired', pair({ status: gone(undefined, 6.9) }), 'pair_inative warning BAT/USDT'],
  ['a pair is suspended', pair({ temporary_disabled: suspended }), 'pair_suspended warning BAT/USDT'],
])('chooses the notice if %s', (_, market, expected) => {
  const notices = getDelistingNotices({ currencies: [], pairs: [], networks: [], ...market }, now);
  const told = notices.map(({ textKey, alertType, values }) => {
    const what = /^zeltotrade_delisting_(.*)_description$/.exec(textKey)?.[1];
    return `${what} ${alertType} ${values.cryptoName ?? values.pairName ?? values.networkName}`;
  });
  expect(told.join()).toBe(expected);
});
