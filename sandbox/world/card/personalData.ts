import type { CountryCode } from '../countries.ts';
import type { Account } from '../customers.ts';
import { provincesOf } from '../provinces.ts';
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
export function personOf(account: Account): PersonalData {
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
  AR: { phone: /^\+549?\d{10}$/, postalCode: /^\d{4}$/, number: /^[\w.,-][\w .,-]{0,9}$/ },
  BR: { phone: /^\+55[1-9]\d\d{8,9}$/, postalCode: /^\d{5}-?\d{3}$/, number: /^\d+$/ },
};

export function checkPerson(person: PersonalData, country: CountryCode): void {
  if (country !== 'AR' && country !== 'BR') refuse('invalid_country_error');
  if (country === 'BR' && !person.mother_name?.trim()) refuse('invalid_mother_name_error');
  if (!rules[country].phone.test(person.phone)) refuse('invalid_phone_number_error');
  const birthday = new Date(person.birthday.split('/').reverse().join('-'));
  if (Number.isNaN(birthday.getTime())) refuse('user_validation_error');
  const { state, address: street, address_number: number, ...place } = person;
  checkAddress({ ...place, street, number, province: state }, country);
}

export function checkAddress(
  address: Pick<CardAddress, 'postal_code' | 'street' | 'number' | 'city' | 'province'>,
  country: CountryCode,
): void {
  if (country !== 'AR' && country !== 'BR') refuse('invalid_country_error');
  const { postalCode, number } = rules[country];
  if (!provincesOf(country).some(({ code }) => code === address.province)) refuse('invalid_state_error');
  if (!postalCode.test(address.postal_code)) refuse('invalid_postal_code_error');
  if (!address.city.trim() || address.city.length > 30) refuse('invalid_city_error');
  if (!address.street.trim() || address.street.length > (country === 'BR' ? 41 : 100))
    refuse('invalid_street_error');
  if (!number.test(address.number)) refuse('invalid_street_number_error');
}
