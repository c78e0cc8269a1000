import type { FIAT_CURRENCIES } from '../../packages/core-library/src/modules/Currency/Currency.ts';
import type { CountryCode } from '../../packages/core-library/src/modules/country.ts';

export type { CountryCode };

export interface Country {
  code: CountryCode;
  name: string;
  fiat: (typeof FIAT_CURRENCIES)[number];
  /** Language of customers who haven't used the application yet, and the format of numbers in messages. */
  language: string;
  phone: string;
  /** Kind of the identity document in the account record. */
  document: string;
}

export const countries: Record<CountryCode, Country> = {
  AR: { code: 'AR', name: 'Argentina', fiat: 'ARS', language: 'es-AR', phone: '+54911', document: 'DNI' },
  BR: { code: 'BR', name: 'Brasil', fiat: 'BRL', language: 'pt', phone: '+55119', document: 'CPF' },
  CO: { code: 'CO', name: 'Colombia', fiat: 'COP', language: 'es-CO', phone: '+5730', document: 'CC' },
  MX: { code: 'MX', name: 'México', fiat: 'MXN', language: 'es-MX', phone: '+5255', document: 'CURP' },
  ES: { code: 'ES', name: 'España', fiat: 'EUR', language: 'es-ES', phone: '+346', document: 'ID' },
  UY: { code: 'UY', name: 'Uruguay', fiat: 'UYU', language: 'es', phone: '+5989', document: 'CI' },
};

export const countryCodes = Object.keys(countries) as CountryCode[];

/** The money of all countries, and the dollar. */
export const fiatTickers: string[] = [...Object.values(countries).map(({ fiat }) => fiat), 'USD'];
