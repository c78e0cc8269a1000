import { regex } from '@zelto/core-library';

/** Returns true for a valid address of the network, otherwise the fallback. */
export type AddressCheck = <F>(address: unknown, fallback: F) => true | F;

const matching =
  (pattern: RegExp): AddressCheck =>
  (address, fallback) =>
    regex.validateRegExp(address, pattern) || fallback;

export const isBitcoinAddress = matching(regex.BTC_ADDRESS_REGEX);
export const isEthereumAddress = matching(regex.ERC20_ADDRESS_REGEX);
export const isLitecoinAddress = matching(regex.LTC_ADDRESS_REGEX);
export const isDogeAddress = matching(regex.DOGE_ADDRESS_REGEX);
export const isStellarAddress = matching(/^G[A-Z0-9]{55}$/);
export const isZecAddress = matching(/^[tz]\w{34}$/);
export const isTronAddress = matching(/^T[1-9A-HJ-NP-Za-km-z]{33}$/);
