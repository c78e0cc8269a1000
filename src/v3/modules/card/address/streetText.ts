import type { TFunction } from 'i18next';

/** "Street" and its name, unless the name says so itself: "Rua Sete" is no "Rua Rua Sete". */
export function streetText(street: string, t: TFunction): string {
  const kind = t('street');
  const saysKind = street.toLocaleLowerCase().startsWith(`${kind} `.toLocaleLowerCase());
  return saysKind ? street : `${kind} ${street}`;
}
