import dayjs from 'dayjs';
import { countryCodes } from '@/lib/core/basics';
import type { AccountRecord } from '@/store/slices/account';
import type { CardPersonalData, CardShipmentAddress } from '@/store/slices/card';

const { ARGENTINA, BRAZIL } = countryCodes;

/** DD/MM/YYYY of an ISO date. Its time, if it has one, is nobody's birthday. */
function readBirthday(text: string | null | undefined): string | null {
  const day = dayjs(text?.slice(0, 10), 'YYYY-MM-DD', true);
  return day.isValid() ? day.format('DD/MM/YYYY') : null;
}

/** What the exchange knows already; nobody has told it who the customer's mother is. */
export function personalDataOf(account: Partial<AccountRecord>): CardPersonalData {
  return {
    motherName: '',
    phone: account.phone ?? '',
    birthday: readBirthday(account.birthday),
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

/** The body of a request to join with corrected data. */
export function joiningBody({ phone, birthday, motherName, address }: CardPersonalData, country?: string) {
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

/** Where the plastic card goes. */
export function shipmentAddress(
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
