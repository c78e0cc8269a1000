import { host } from '../host';

/** Base URLs of the back end's services for one chain. The endpoints below are appended to them. */
export const accountsBase = (chainId: string) => `${host.settings.backend}/accounts/${chainId}`;
export const explorerBase = (chainId: string) => `${host.settings.backend}/explorer/${chainId}`;

/** For endpoints that don't belong to one chain: balances and applications. */
export const getOrvaneBackendBaseUrl = (path: string) => `${host.settings.backend}${path}`;

const at = (path: string) => (base: string) => `${base}${path}`;

// Endpoints of the accounts service. They take the `baseUrlAccounts` of a network.
export const getAccount = at('/v1/accounts');
export const postCreateAccount = at('/v1/createAccount');
export const getAllNetworksInfoUrl = at('/v1/networks');
export const getPendingTransactionsUrl = at('/v1/pendingTransactions');
export const getTransactionsHistoryUrl = at('/v1/transactions');
export const getPoapClaimUrl = at('/v1/poaps/claim-hash');
/** The caller appends a slash and the hash of the claim. */
export const getPoapClaimStatus = at('/v1/poaps/claim-status');
export const postPersonalSign = at('/v1/personalSign');
export const postSignTypedData = at('/v1/signTypedData');
export const postSignTx = at('/v1/signTx');
export const postSignAndSend = at('/v1/signAndSend');
export const getEstimateGas = at('/v1/estimateGas');
export const getL1GasFee = at('/v1/estimate-l1-fee');
export const postSwapOrder = at('/v1/swap/order');
export const postSwapClassic = at('/v1/swap/classic');
export const postSwapQuote = at('/v1/swap/quote');
export const getSwapTokens = at('/v1/swap/tokens');
/** The caller appends `?contractAddress=` and the token's contract. */
export const getSwapAllowance = at('/v1/swap/allowance');

// Endpoints of the explorer, all of them for POST requests. They take the `baseUrlExplorer` of a network.
export const getAccountTotalBalanceUrl = at('/api/v3/balance');
export const getNativeCurrencyPriceUrl = at('/api/v3/latest-currency-price');
export const getNftCollectionUrl = at('/api/v3/nft-collections');
export const getNftAssetsUrl = at('/api/v3/nft-assets');
export const getNftSingleAssetUrl = at('/api/v3/nft-asset');
export const getNftAssetTransferUrl = at('/api/v3/nft-asset-transfers');
export const getPoapsUrl = at('/api/v3/poaps-claimed');
export const getPoapHolders = at('/api/v3/poaps-holders');
export const getLatestBlockUrl = at('/api/v3/latest-block');
export const getMaxPriorityGasFee = at('/api/v3/max-priority-fee-per-gas');
export const getGasPriceUrl = at('/api/v3/gas-price');
export const getFeeHistory = at('/api/v3/fee-history');
export const getEnsAddressUrl = at('/api/v3/resolve/ens-address');
export const getUdAddressUrl = at('/api/v3/resolve/ud-address');

/** Sets query parameters. A parameter that the URL already has is replaced. */
export function buildUrlWithParams(url: string, params: Record<string, string | number>): string {
  const address = new URL(url);
  for (const [name, value] of Object.entries(params)) address.searchParams.set(name, String(value));
  return address.toString();
}
