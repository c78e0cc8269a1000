import { useQuery } from '@tanstack/react-query';
import { host } from '../host';
import { apiZelto } from './clients';
import { count, flag, list, record, type Shaped, text } from './shapes';

/** The exchange's main application. */
const at = (path: string) => () => `${host.settings.exchange}${path}`;

export const getCurrencies = at('/api/v3/currencies/');
/** The symbol of a currency and `/?create_default=1` follow. */
export const getCurrencyAddresses = at('/api/v4/address/currency-addresses/');
/** The exchange's code of a network and a slash follow. */
export const getNetworkTokens = at('/api/v4/network/networks/');
export const getBalances = at('/api/v3/balance/');
export const getRates = at('/api/v3/rates/');
export const postWalletTransaction = at('/api/v3/transactions/');
export const validateOtp = at('/api/v3/transactions/need-otp/');
export const getTransactionsLimits = at('/api/v3/transactions/limits/');
export const getTransactionsGateways = at('/api/v3/transactions/gateways/');
/** The symbol of a coin and a slash follow. */
export const getTransactionsNetworkFee = at('/api/v3/transactions/fees/network-fee/');
/** The symbol of a coin and a slash follow. */
export const getCurrencyNetworks = at('/api/v4/network/currency-networks/');

/** What can be done with a currency of the exchange. */
const ActionType = {
  INT_MOVE: 'INT_MOVE',
  SEND: 'SEND',
  RECEIVE: 'RECEIVE',
  DEFI: 'DEFI',
  REFERENCE: 'REFERENCE',
  SWAP: 'SWAP',
} as const;

const currency = record(
  { symbol: text, ticker: text },
  {
    name: text,
    decimals: count,
    url_images: record({}, { image_svg: text }),
    actions: list(record({ action: text, enabled: flag })),
  },
);
export type ExchangeCurrency = Shaped<typeof currency>;

/** The exchange's currencies; the same on every network. */
export function useGetCurrencies() {
  const { data, error, isLoading, isFetching, refetch } = useQuery({
    queryKey: ['zelto_wallet_currencies'],
    queryFn: async ({ signal }) =>
      (await apiZelto.get(getCurrencies(), { signal, shape: list(currency) })).data,
  });
  return { currencies: data, error, isLoading, isValidating: isFetching, mutate: refetch };
}

/** The exchange's currency as which a token can arrive in the customer's account there. */
export const currencyOfToken = (token: { symbol: string }, currencies: readonly ExchangeCurrency[] = []) =>
  currencies.find(
    ({ symbol, actions }) =>
      symbol === token.symbol &&
      actions?.some(({ action, enabled }) => action === ActionType.RECEIVE && enabled),
  );
