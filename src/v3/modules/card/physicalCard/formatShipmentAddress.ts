import type { TFunction } from 'i18next';
import { countryCodes } from '@/lib/core/countries';
import type { CardShipmentAddress } from '@/store/slices/card';
import type { Place } from '@/store/slices/countries';

interface Context {
  country: string | undefined;
  provinces: readonly Place[];
  t: TFunction;
}

/** Returns the whole address in one line, as on an envelope. */
export function formatShipmentAddress(
  address: CardShipmentAddress,
  { country, provinces, t }: Context,
): string {
  const { street, number, floor, apartment, street_2, postal_code, neighborhood, city, province } = address;
  const flat = country === countryCodes.BRAZIL ? street_2 : `${floor} ${apartment}`;
  const postalCode = `${t('zelto_card_request_physical_card_form_postal_code_acronym')} ${postal_code}`;
  const provinceName = provinces.find(({ code }) => code === province)?.name;
  return [
    `${t('street')} ${street} Nº ${number} ${flat}`,
    `- ${postalCode} `,
    neighborhood && `- ${neighborhood} `,
    `- ${city} - ${provinceName ?? ''}`,
  ].join('');
}
