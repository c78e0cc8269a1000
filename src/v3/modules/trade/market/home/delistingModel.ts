import { getFormatDate } from '@/money/market/formats';
import type { PairSummary, TradeCurrencyInfo, TradeNetwork } from '@/store/slices/zeltoTrade';

export const ALERT_TYPE = { WARNING: 'warning', BLOCK: 'block' } as const;

interface DelistingNotice {
  /** Code of the currency, pair or network that the notice is about. */
  code: string;
  titleKey: string;
  textKey: string;
  values: Record<string, string>;
  alertType: (typeof ALERT_TYPE)[keyof typeof ALERT_TYPE];
}

const DAY = 86_400_000;

const timeOf = (date: string | null | undefined) => (date ? Date.parse(date) : Number.NaN);
const isAhead = (date: string | null | undefined, now: number) => timeOf(date) > now;
const isWithin7Days = (date: string | null | undefined, now: number) =>
  isAhead(date, now) && timeOf(date) < now + 7 * DAY;

interface Retired {
  status?: TradeCurrencyInfo['status'];
  temporary_disabled?: TradeCurrencyInfo['temporary_disabled'];
}

const isInactive = ({ status }: Retired) => status !== undefined && !status.active;
const isSuspended = ({ temporary_disabled }: Retired, now: number) =>
  timeOf(temporary_disabled?.start) < now && timeOf(temporary_disabled?.end) > now;

const toDateAndHour = (date: string | null | undefined) => ({
  date: getFormatDate(date ?? '', 'DD/MM/YYYY'),
  hour: getFormatDate(date ?? '', 'HH:mm'),
});

type Words = Omit<DelistingNotice, 'code' | 'alertType'>;
const warning = (code: string, words: Words): DelistingNotice => ({
  code,
  ...words,
  alertType: ALERT_TYPE.WARNING,
});

function currencyNotice(currency: TradeCurrencyInfo, now: number): DelistingNotice | undefined {
  const { code, name, status } = currency;
  if (isInactive(currency)) {
    const { trading_interruption_date: tradingEnds, withdrawal_interruption_date: withdrawalsEnd } = status;
    const titleKey = 'zeltotrade_delisting_currency_inative_title';
    if (isWithin7Days(tradingEnds, now))
      return warning(code, {
        titleKey,
        textKey: 'zeltotrade_delisting_currency_inative_in_7_days_description',
        values: { ...toDateAndHour(tradingEnds), cryptoName: code },
      });
    if (isAhead(withdrawalsEnd, now))
      return {
        code,
        titleKey,
        textKey: 'zeltotrade_delisting_currency_inative_description',
        values: { ...toDateAndHour(withdrawalsEnd), cryptoName: code },
        alertType: ALERT_TYPE.BLOCK,
      };
    return undefined;
  }
  if (!isSuspended(currency, now)) return undefined;
  return warning(code, {
    titleKey: 'zeltotrade_delisting_tempory_suspension',
    textKey: 'zeltotrade_delisting_currency_suspended_description',
    values: { cryptoName: name },
  });
}

function networkNotice(
  network: TradeNetwork,
  now: number,
  currencyName?: string,
): DelistingNotice | undefined {
  const { code, name: networkName, status } = network;
  const names = { networkName, ...(currencyName && { currencyName }) };
  if (isInactive(network) && isWithin7Days(status.withdrawal_interruption_date, now))
    return warning(code, {
      titleKey: 'zeltotrade_delisting_network_inative_title',
      textKey: currencyName
        ? 'zeltotrade_delisting_network_inative_belongs_to_currency_description'
        : 'zeltotrade_delisting_network_inative_complete_description',
      values: { ...toDateAndHour(status.withdrawal_interruption_date), ...names },
    });
  if (!isSuspended(network, now)) return undefined;
  return warning(code, {
    titleKey: 'zeltotrade_delisting_tempory_suspension',
    textKey: currencyName
      ? 'zeltotrade_delisting_network_suspended_belongs_to_currency_description'
      : 'zeltotrade_delisting_network_suspended_complete_description',
    values: names,
  });
}

function pairNotice({ pair }: PairSummary, now: number): DelistingNotice | undefined {
  const { code, name: pairName, status } = pair;
  if (isInactive(pair) && isWithin7Days(status.withdrawal_interruption_date, now))
    return warning(code, {
      titleKey: 'zeltotrade_delisting_pair_inative_title',
      textKey: 'zeltotrade_delisting_pair_inative_description',
      values: { ...toDateAndHour(status.withdrawal_interruption_date), pairName },
    });
  if (!isSuspended(pair, now)) return undefined;
  return warning(code, {
    titleKey: 'zeltotrade_delisting_tempory_suspension',
    textKey: 'zeltotrade_delisting_pair_suspended_description',
    values: { pairName },
  });
}

interface Market {
  currencies: readonly TradeCurrencyInfo[];
  pairs: readonly PairSummary[];
  /** Networks that are retired or suspended for all their currencies. */
  networks: readonly TradeNetwork[];
}

/** Returns notices about currencies, networks and pairs that the exchange is retiring or has suspended. */
export function delistingNotices({ currencies, pairs, networks }: Market, now: number): DelistingNotice[] {
  return [
    ...currencies.flatMap((currency) => [
      currencyNotice(currency, now),
      ...(currency.networks ?? []).map((network) => networkNotice(network, now, currency.name)),
    ]),
    ...pairs.map((pair) => pairNotice(pair, now)),
    ...networks.map((network) => networkNotice(network, now)),
  ].filter((notice) => notice !== undefined);
}
