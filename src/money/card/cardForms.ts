import dayjs from 'dayjs';
import { countryCodes } from '@/lib/core/countries';
import type { AccountRecord } from '@/store/slices/account';
import type { CardPersonalData, CardShipmentAddress } from '@/store/slices/card';

const { ARGENTINA, BRAZIL } = countryCodes;

/** Converts an ISO date to DD/MM/YYYY. Ignores a time after it, because a time zone could shift the day. */
function formatBirthday(isoDate: string | null | undefined): string | null {
  const day = dayjs(isoDate?.slice(0, 10), 'YYYY-MM-DD', true);
  return day.isValid() ? day.format('DD/MM/YYYY') : null;
}

/** Returns the personal data that the exchange already has. The mother's name isn't part of it. */
export function getPersonalData(account: Partial<AccountRecord>): CardPersonalData {
  return {
    motherName: '',
    phone: account.phone ?? '',
    birthday: formatBirthday(account.birthday),
    address: {
      state: account.state ?? '',
      postalCode: account.postal_code ?? '',
      city: account.city ?? '',
      street: account.address ?? '',
      number: account.address_number ?? '',
      complement: account.address_flat ?? '',
      floor: '',
      apartment: '',
      neighborhood: account.district ?? '',
    },
  };
}

/** Returns the request body for joining the card service with corrected data. */
export function buildJoinRequest(
  { phone, birthday, motherName, address }: CardPersonalData,
  country?: string,
) {
  const { state, postalCode, city, street, number, neighborhood, floor, apartment, complement } = address;
  return {
    phone,
    birthday,
    state,
    postal_code: postalCode,
    city,
    address: street,
    address_number: number,
    neighborhood,
    ...(country === ARGENTINA && { floor, apartment }),
    ...(country === BRAZIL && { complement, mother_name: motherName }),
  };
}

/** Returns the delivery address of the plastic card, with the fields that its country needs. */
export function buildShipmentAddress(
  { floor, apartment, street_2, ...address }: CardShipmentAddress,
  user_id: number | undefined,
  country?: string,
) {
  const { postal_code, street, number, neighborhood, city, province } = address;
  return {
    postal_code,
    street,
    number,
    neighborhood,
    city,
    province,
    country,
    user_id,
    ...(country === ARGENTINA && { floor, apartment }),
    ...(country === BRAZIL && { street_2 }),
  };
}
