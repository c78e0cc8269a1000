import { accountCountries, type CountryCode } from '@/lib/core/countries';

export const accountConstants = {
  ACCOUNT_RESET: 'ACCOUNT_RESET',
  GET_ACCOUNT_REQUEST: 'GET_ACCOUNT_REQUEST',
  GET_ACCOUNT_SUCCESS: 'GET_ACCOUNT_SUCCESS',
  GET_ACCOUNT_FAILURE: 'GET_ACCOUNT_FAILURE',
  SET_SECRET_PHRASE: 'SET_SECRET_PHRASE',
  SET_KYC_ID: 'SET_KYC_ID',
  SET_SECRET_TOKEN: 'SET_SECRET_TOKEN',
  SET_ACCOUNT_COUNTRY_REQUEST: 'SET_ACCOUNT_COUNTRY_REQUEST',
  SET_ACCOUNT_COUNTRY_SUCCESS: 'SET_ACCOUNT_COUNTRY_SUCCESS',
  SET_ACCOUNT_COUNTRY_FAILURE: 'SET_ACCOUNT_COUNTRY_FAILURE',
  CLOSE_ACCOUNT_REQUEST: 'CLOSE_ACCOUNT_REQUEST',
  CLOSE_ACCOUNT_SUCCESS: 'CLOSE_ACCOUNT_SUCCESS',
  CLOSE_ACCOUNT_FAILURE: 'CLOSE_ACCOUNT_FAILURE',
  SET_DEVICE_COUNTRY: 'SET_DEVICE_COUNTRY',
  SET_UUID: 'SET_UUID',
  UPDATE_DEPOSIT_CURRENCY_ACCOUNT_REQUEST: 'UPDATE_DEPOSIT_CURRENCY_ACCOUNT_REQUEST',
  UPDATE_REFERENCE_CURRENCY_ACCOUNT_REQUEST: 'UPDATE_REFERENCE_CURRENCY_ACCOUNT_REQUEST',
  EMPTY_NEEDS_REVALIDATION_KYC: 'EMPTY_NEEDS_REVALIDATION_KYC',
} as const;

/** The countries in which customers can have an account. */
export const Countries = Object.fromEntries(accountCountries.map((code) => [code, code])) as {
  readonly [Code in CountryCode]: Code;
};
export type Countries = CountryCode;

/** The kinds of identity validation that an account can have passed. */
export const KycSchema = { SHORT: 'SHORT', FULL: 'FULL', QUESSA: 'QUESSA' } as const;
export type KycSchema = (typeof KycSchema)[keyof typeof KycSchema];

export const WalletKycStatus = { INI: 'INI', UNR: 'UNR', OK: 'OK', DIS: 'DIS' } as const;
export type WalletKycStatus = (typeof WalletKycStatus)[keyof typeof WalletKycStatus];
