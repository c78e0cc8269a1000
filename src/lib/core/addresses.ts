import { regex } from '@zelto/core-library';

/** Returns true for a valid address of the network, otherwise the fallback. */
export type AddressCheck = <F>(address: unknown, fallback: F) => true | F;

const createAddressCheck =
  (pattern: RegExp): AddressCheck =>
  (address, fallback) =>
    regex.validateRegExp(address, pattern) || fallback;

export const isBitcoinAddress = createAddressCheck(regex.BTC_ADDRESS_REGEX);
export const isEthereumAddress = createAddressCheck(regex.ERC20_ADDRESS_REGEX);
export const isLitecoinAddress = createAddressCheck(regex.LTC_ADDRESS_REGEX);
export const isDogeAddress = createAddressCheck(regex.DOGE_ADDRESS_REGEX);
export const isStellarAddress = createAddressCheck(/^G[A-Z0-9]{55}$/);
export const isZecAddress = createAddressCheck(/^[tz]\w{34}$/);
export const isTronAddress = createAddressCheck(/^T[1-9A-HJ-NP-Za-km-z]{33}$/);
