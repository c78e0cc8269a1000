import type { TFunction } from 'i18next';

/** Words with which the name of a street says itself what it is, in any of our countries. */
const KINDS = new Set(
  'alameda av avenida boulevard bulevar calle camino carrera diagonal estrada largo pasaje paseo plaza praça rodovia rua ruta street travessa'.split(
    ' ',
  ),
);

/** "Street" and its name, unless the name says so itself: "Avenida Paulista" is no "Rua Avenida Paulista". */
export function streetText(street: string, t: TFunction): string {
  const [kind = '', name] = street
    .trim()
    .toLocaleLowerCase()
    .split(/[\s.]+/);
  return name && KINDS.has(kind) ? street : `${t('street')} ${street}`;
}
