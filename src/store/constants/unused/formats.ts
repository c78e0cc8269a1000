import { Platform } from 'react-native';

export const IS_IOS = Platform.OS === 'ios';
export const IS_ANDROID = Platform.OS === 'android';

/** Decimal places of prices. */
export const FIAT_DECIMAL = 2;
export const CRYPTO_EIGHT_DECIMAL = 8;

/** Matches the positions in a row of digits where a thousands separator goes. */
export const REGEX_PRICE = /\B(?=(\d{3})+(?!\d))/g;

/** Index of the element in a response that has only one. */
export const UNIQUE_RESULT = 0;
