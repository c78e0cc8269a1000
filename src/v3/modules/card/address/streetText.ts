import type { TFunction } from 'i18next';

/** First words that already say what kind of street it is, in the languages of all our countries. */
const STREET_TYPES = new Set(
  'alameda av avenida boulevard bulevar calle camino carrera diagonal estrada largo pasaje paseo plaza praça rodovia rua ruta street travessa'.split(
    ' ',
  ),
);

/**
 * Puts "Street" before the name, unless the name already begins with such a word: "Avenida Paulista" doesn't
 * become "Rua Avenida Paulista".
 */
export function formatStreet(street: string, t: TFunction): string {
  const [kind = '', name] = street
    .trim()
    .toLocaleLowerCase()
    .split(/[\s.]+/);
  const hasStreetType = name && STREET_TYPES.has(kind);
  return hasStreetType ? street : `${t('street')} ${street}`;
}
