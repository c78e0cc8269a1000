import {
  type AddressCheck,
  isBitcoinAddress,
  isDogeAddress,
  isEthereumAddress,
  isLitecoinAddress,
  isStellarAddress,
  isTronAddress,
  isZecAddress,
} from '@/lib/core/addresses';
import { tickers } from '@/lib/core/currencies';

export const networks = {
  LIGHTNING_NETWORK_CODE: 'lightning',
  LIGHTNING_NETWORK: 'Lightning Network',
  STELLAR_NETWORK_CODE: 'stellar',
  TRON_NETWORK_CODE: 'tron',
} as const;

export const isLightningNetwork = (code?: string | null) => code === networks.LIGHTNING_NETWORK_CODE;
export const isStellarNetwork = (code?: string | null) => code === networks.STELLAR_NETWORK_CODE;
export const isTronNetwork = (code?: string | null) => code === networks.TRON_NETWORK_CODE;
export const isAlgorandNetwork = (code?: string | null) => code === 'algorand';

const checksByTicker = new Map<string, AddressCheck>([
  [tickers.BTC, isBitcoinAddress],
  [tickers.LTC, isLitecoinAddress],
  [tickers.DOGE, isDogeAddress],
  ['ZEC', isZecAddress],
]);

/** Returns the check for addresses of a currency. Most currencies are on Ethereum. */
export const addressValidators = (ticker: string): AddressCheck =>
  checksByTicker.get(ticker) ?? isEthereumAddress;

export function networkValidators(network: string): AddressCheck {
  if (isStellarNetwork(network)) return isStellarAddress;
  return isTronNetwork(network) ? isTronAddress : isEthereumAddress;
}
