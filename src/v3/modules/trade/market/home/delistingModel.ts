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

const WEEK_MS = 7 * 86_400_000;

/** NaN without a date, so that every comparison with it is false. */
const getTime = (date: string | null | undefined) => (date ? Date.parse(date) : Number.NaN);
const isInFuture = (date: string | null | undefined, now: number) => getTime(date) > now;
const isWithin7Days = (date: string | null | undefined, now: number) =>
  isInFuture(date, now) && getTime(date) < now + WEEK_MS;

/** The fields that currencies, networks and pairs have in common. */
interface Tradable {
  status?: TradeCurrencyInfo['status'];
  temporary_disabled?: TradeCurrencyInfo['temporary_disabled'];
}

const isInactive = ({ status }: Tradable) => status !== undefined && !status.active;
const isSuspended = ({ temporary_disabled }: Tradable, now: number) =>
  getTime(temporary_disabled?.start) < now && getTime(temporary_disabled?.end) > now;

const toDateAndHour = (date: string | null | undefined) => ({
  date: getFormatDate(date ?? '', 'DD/MM/YYYY'),
  hour: getFormatDate(date ?? '', 'HH:mm'),
});

const warning = (code: string, texts: Omit<DelistingNotice, 'code' | 'alertType'>): DelistingNotice => ({
  code,
  ...texts,
  alertType: ALERT_TYPE.WARNING,
});

function getCurrencyNotice(currency: TradeCurrencyInfo, now: number): DelistingNotice | undefined {
  const { code, name } = currency;
  if (isInactive(currency)) return getInactiveCurrencyNotice(currency, now);
  if (!isSuspended(currency, now)) return undefined;
  return warning(code, {
    titleKey: 'zeltotrade_delisting_tempory_suspension',
    textKey: 'zeltotrade_delisting_currency_suspended_description',
    values: { cryptoName: name },
  });
}

/**
 * Trading ends first. Afterwards the customer can only withdraw the currency, until that ends too. The notice
 * about withdrawals also shows while trading goes on for a week or more.
 */
function getInactiveCurrencyNotice(
  { code, status }: TradeCurrencyInfo,
  now: number,
): DelistingNotice | undefined {
  const { trading_interruption_date, withdrawal_interruption_date } = status;
  const titleKey = 'zeltotrade_delisting_currency_inative_title';
  if (isWithin7Days(trading_interruption_date, now)) {
    return warning(code, {
      titleKey,
      textKey: 'zeltotrade_delisting_currency_inative_in_7_days_description',
      values: { ...toDateAndHour(trading_interruption_date), cryptoName: code },
    });
  }
  if (!isInFuture(withdrawal_interruption_date, now)) return undefined;
  return {
    code,
    titleKey,
    textKey: 'zeltotrade_delisting_currency_inative_description',
    values: { ...toDateAndHour(withdrawal_interruption_date), cryptoName: code },
    alertType: ALERT_TYPE.BLOCK,
  };
}

/** `currencyName` is missing if the network is retired or suspended for all its currencies. */
function getNetworkNotice(
  network: TradeNetwork,
  now: number,
  currencyName?: string,
): DelistingNotice | undefined {
  const { code, name, status } = network;
  const names = { networkName: name, ...(currencyName && { currencyName }) };
  if (isInactive(network) && isWithin7Days(status.withdrawal_interruption_date, now)) {
    return warning(code, {
      titleKey: 'zeltotrade_delisting_network_inative_title',
      textKey: currencyName
        ? 'zeltotrade_delisting_network_inative_belongs_to_currency_description'
        : 'zeltotrade_delisting_network_inative_complete_description',
      values: { ...toDateAndHour(status.withdrawal_interruption_date), ...names },
    });
  }
  if (!isSuspended(network, now)) return undefined;
  return warning(code, {
    titleKey: 'zeltotrade_delisting_tempory_suspension',
    textKey: currencyName
      ? 'zeltotrade_delisting_network_suspended_belongs_to_currency_description'
      : 'zeltotrade_delisting_network_suspended_complete_description',
    values: names,
  });
}

function getPairNotice({ pair }: PairSummary, now: number): DelistingNotice | undefined {
  const { code, name, status } = pair;
  if (isInactive(pair) && isWithin7Days(status.withdrawal_interruption_date, now)) {
    return warning(code, {
      titleKey: 'zeltotrade_delisting_pair_inative_title',
      textKey: 'zeltotrade_delisting_pair_inative_description',
      values: { ...toDateAndHour(status.withdrawal_interruption_date), pairName: name },
    });
  }
  if (!isSuspended(pair, now)) return undefined;
  return warning(code, {
    titleKey: 'zeltotrade_delisting_tempory_suspension',
    textKey: 'zeltotrade_delisting_pair_suspended_description',
    values: { pairName: name },
  });
}

interface Market {
  currencies: readonly TradeCurrencyInfo[];
  pairs: readonly PairSummary[];
  /** Networks that are retired or suspended for all their currencies. */
  networks: readonly TradeNetwork[];
}

/** Returns notices about currencies, networks and pairs that the exchange is retiring or has suspended. */
export function getDelistingNotices({ currencies, pairs, networks }: Market, now: number): DelistingNotice[] {
  return [
    ...currencies.flatMap((currency) => [
      getCurrencyNotice(currency, now),
      ...(currency.networks ?? []).map((network) => getNetworkNotice(network, now, currency.name)),
    ]),
    ...pairs.map((pair) => getPairNotice(pair, now)),
    ...networks.map((network) => getNetworkNotice(network, now)),
  ].filter((notice) => notice !== undefined);
}
