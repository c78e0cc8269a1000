import type { CountryCode } from '../countries.ts';
import type { Account } from '../customers.ts';
import { getProvinces } from '../provinces.ts';
import { refuse } from './refuse.ts';

export interface PersonalData {
  phone: string;
  /** DD/MM/YYYY. */
  birthday: string;
  state: string;
  postal_code: string;
  city: string;
  address: string;
  address_number: string;
  neighborhood?: string;
  floor?: string;
  apartment?: string;
  complement?: string;
  mother_name?: string;
}

/** Where a card is sent. */
export interface CardAddress {
  postal_code: string;
  street: string;
  number: string;
  neighborhood: string;
  city: string;
  province: string;
  floor?: string;
  apartment?: string;
  street_2?: string;
}

/** Returns the exchange's data about a customer, without the mother's name that cards in Brazil need. */
export function getPersonalData(account: Account): PersonalData {
  return {
    phone: account.phone,
    birthday: account.birthday.split('-').reverse().join('/'),
    state: account.state,
    postal_code: account.postal_code,
    city: account.city,
    address: account.address,
    address_number: account.address_number ?? '',
    neighborhood: account.district ?? '',
    complement: account.address_flat ?? '',
  };
}

const rules = {
  AR: {
    phone: /^\+549?\d{10}$/,
    postalCode: /^\d{4}$/,
    streetNumber: /^[\w.,-][\w .,-]{0,9}$/,
    maxStreetLength: 100,
  },
  BR: {
    phone: /^\+55[1-9]\d\d{8,9}$/,
    postalCode: /^\d{5}-?\d{3}$/,
    streetNumber: /^\d+$/,
    maxStreetLength: 41,
  },
};

export function checkPerson(person: PersonalData, country: CountryCode): void {
  if (country !== 'AR' && country !== 'BR') refuse('invalid_country_error');
  if (country === 'BR' && !person.mother_name?.trim()) refuse('invalid_mother_name_error');
  if (!rules[country].phone.test(person.phone)) refuse('invalid_phone_number_error');
  const birthday = new Date(person.birthday.split('/').reverse().join('-'));
  if (Number.isNaN(birthday.getTime())) refuse('user_validation_error');
  const { state, address, address_number, city, postal_code } = person;
  checkAddress({ street: address, number: address_number, city, province: state, postal_code }, country);
}

export function checkAddress(
  address: Pick<CardAddress, 'postal_code' | 'street' | 'number' | 'city' | 'province'>,
  country: CountryCode,
): void {
  if (country !== 'AR' && country !== 'BR') refuse('invalid_country_error');
  const { postalCode, streetNumber, maxStreetLength } = rules[country];
  const isKnownProvince = getProvinces(country).some(({ code }) => code === address.province);
  if (!isKnownProvince) refuse('invalid_state_error');
  if (!postalCode.test(address.postal_code)) refuse('invalid_postal_code_error');
  if (!address.city.trim() || address.city.length > 30) refuse('invalid_city_error');
  if (!address.street.trim() || address.street.length > maxStreetLength) refuse('invalid_street_error');
  if (!streetNumber.test(address.number)) refuse('invalid_street_number_error');
}
