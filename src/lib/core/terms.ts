import { defaultCountry, findCountry } from './countries';
import { getDomainHost } from './host';

/** Kinds of terms that a user accepts inside a feature. */
export const TycDataType = {
  TycConversion: 'tyc_conversion',
  Cvu: 'cvu',
  Defi: 'defi',
  Quessa: 'quessa',
} as const;
export type TycDataType = (typeof TycDataType)[keyof typeof TycDataType];

const termsCodes: Readonly<Record<TycDataType, string>> = {
  [TycDataType.TycConversion]: 'wallet_fiat_conversion',
  [TycDataType.Defi]: 'wallet_defi_operate',
  [TycDataType.Cvu]: 'wallet_cvu_account_vad',
  [TycDataType.Quessa]: 'global_quessa_onboarding_tyc',
};

export function getTycCode({
  tycDataType,
  country,
}: {
  tycDataType: TycDataType;
  country?: string | null;
}): string {
  const code = termsCodes[tycDataType];
  return country ? `${country.toLowerCase()}_${code}` : code;
}

/** Returns the URL of the terms that customers in the country accept when they sign up. */
export function termsByCountry(country?: string | null): string {
  const { pages } = findCountry(country) ?? defaultCountry;
  return `${getDomainHost().website}/${pages.signUpTerms}/`;
}
