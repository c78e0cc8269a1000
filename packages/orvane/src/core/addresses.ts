import { host } from '../host';

/** Base URLs of the back end's services for one chain. The endpoints below are appended to them. */
export const getAccountsBaseUrl = (chainId: string) => `${host.settings.backend}/accounts/${chainId}`;
export const getExplorerBaseUrl = (chainId: string) => `${host.settings.backend}/explorer/${chainId}`;

/** For endpoints that don't belong to one chain: balances and applications. */
export const getOrvaneBackendBaseUrl = (path: string) => `${host.settings.backend}${path}`;

const endpoint = (path: string) => (baseUrl: string) => `${baseUrl}${path}`;

// Endpoints of the accounts service. They take the `baseUrlAccounts` of a network.
export const getAccount = endpoint('/v1/accounts');
export const postCreateAccount = endpoint('/v1/createAccount');
export const getAllNetworksInfoUrl = endpoint('/v1/networks');
export const getPendingTransactionsUrl = endpoint('/v1/pendingTransactions');
export const getTransactionsHistoryUrl = endpoint('/v1/transactions');
export const getPoapClaimUrl = endpoint('/v1/poaps/claim-hash');
/** The caller appends a slash and the hash of the claim. */
export const getPoapClaimStatus = endpoint('/v1/poaps/claim-status');
export const postPersonalSign = endpoint('/v1/personalSign');
export const postSignTypedData = endpoint('/v1/signTypedData');
export const postSignTx = endpoint('/v1/signTx');
export const postSignAndSend = endpoint('/v1/signAndSend');
export const getEstimateGas = endpoint('/v1/estimateGas');
export const getL1GasFee = endpoint('/v1/estimate-l1-fee');
export const postSwapOrder = endpoint('/v1/swap/order');
export const postSwapClassic = endpoint('/v1/swap/classic');
export const postSwapQuote = endpoint('/v1/swap/quote');
export const getSwapTokens = endpoint('/v1/swap/tokens');
/** The caller appends `?contractAddress=` and the token's contract. */
export const getSwapAllowance = endpoint('/v1/swap/allowance');

// Endpoints of the explorer, all of them for POST requests. They take the `baseUrlExplorer` of a network.
export const getAccountTotalBalanceUrl = endpoint('/api/v3/balance');
export const getNativeCurrencyPriceUrl = endpoint('/api/v3/latest-currency-price');
export const getNftCollectionUrl = endpoint('/api/v3/nft-collections');
export const getNftAssetsUrl = endpoint('/api/v3/nft-assets');
export const getNftSingleAssetUrl = endpoint('/api/v3/nft-asset');
export const getNftAssetTransferUrl = endpoint('/api/v3/nft-asset-transfers');
export const getPoapsUrl = endpoint('/api/v3/poaps-claimed');
export const getPoapHolders = endpoint('/api/v3/poaps-holders');
export const getLatestBlockUrl = endpoint('/api/v3/latest-block');
export const getMaxPriorityGasFee = endpoint('/api/v3/max-priority-fee-per-gas');
export const getGasPriceUrl = endpoint('/api/v3/gas-price');
export const getFeeHistory = endpoint('/api/v3/fee-history');
export const getEnsAddressUrl = endpoint('/api/v3/resolve/ens-address');
export const getUdAddressUrl = endpoint('/api/v3/resolve/ud-address');

/** Sets query parameters. A parameter that the URL already has is replaced. */
export function buildUrlWithParams(url: string, params: Record<string, string | number>): string {
  const urlWithParams = new URL(url);
  for (const [name, value] of Object.entries(params)) urlWithParams.searchParams.set(name, String(value));
  return urlWithParams.toString();
}
