import { useQuery } from '@tanstack/react-query';
import { host } from '../host';
import { apiZelto } from './clients';
import { count, flag, type InferShape, list, record, text } from './shapes';

/** Creates a function that returns a URL of the exchange's main back end. */
const endpoint = (path: string) => () => `${host.settings.exchange}${path}`;

export const getCurrencies = endpoint('/api/v3/currencies/');
/** The caller appends the symbol of a currency and `/?create_default=1`. */
export const getCurrencyAddresses = endpoint('/api/v4/address/currency-addresses/');
/** The caller appends the exchange's code of a network and a slash. */
export const getNetworkTokens = endpoint('/api/v4/network/networks/');
export const getBalances = endpoint('/api/v3/balance/');
export const getRates = endpoint('/api/v3/rates/');
export const postWalletTransaction = endpoint('/api/v3/transactions/');
export const validateOtp = endpoint('/api/v3/transactions/need-otp/');
export const getTransactionsLimits = endpoint('/api/v3/transactions/limits/');
export const getTransactionsGateways = endpoint('/api/v3/transactions/gateways/');
/** The caller appends the symbol of a coin and a slash. */
export const getTransactionsNetworkFee = endpoint('/api/v3/transactions/fees/network-fee/');
/** The caller appends the symbol of a coin and a slash. */
export const getCurrencyNetworks = endpoint('/api/v4/network/currency-networks/');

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
export type ExchangeCurrency = InferShape<typeof currency>;

/** Loads the exchange's currencies, which don't depend on the selected network. */
export function useGetCurrencies() {
  const { data, error, isLoading, isFetching, refetch } = useQuery({
    queryKey: ['zelto_wallet_currencies'],
    queryFn: async ({ signal }) =>
      (await apiZelto.get(getCurrencies(), { signal, shape: list(currency) })).data,
  });
  return { currencies: data, error, isLoading, isValidating: isFetching, mutate: refetch };
}

/**
 * Returns the exchange's currency for a token that is sent to the customer's exchange account; undefined if
 * the exchange doesn't accept the token.
 */
export function findCurrencyOfToken(token: { symbol: string }, currencies: readonly ExchangeCurrency[] = []) {
  const canReceive = ({ actions }: ExchangeCurrency) =>
    actions?.some(({ action, enabled }) => action === ActionType.RECEIVE && enabled);
  return currencies.find((currency) => currency.symbol === token.symbol && canReceive(currency));
}
