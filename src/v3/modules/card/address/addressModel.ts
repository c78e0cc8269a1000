import type { CardPersonalData, CardShipmentAddress } from '@/store/slices/card';
import type { CardCountry } from '../personalData/personalDataModel';
import { REGULAR_EXPRESSIONS as patterns } from '../services/patterns';

export type AddressFieldName = keyof CardShipmentAddress;

export interface AddressField {
  name: AddressFieldName;
  labelKey: string;
  errorKey: string;
  pattern: RegExp;
  isRequired?: boolean;
  isNumeric?: boolean;
  /** Whether the value is selected in a list of the country's provinces. */
  isPicker?: boolean;
}

/** The address fields of each country, in the order in which the form shows them. */
export const COUNTRY_INPUTS: Readonly<Record<CardCountry, readonly AddressField[]>> = {
  AR: [
    {
      name: 'province',
      isPicker: true,
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_province',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_province',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_STATE,
    },
    {
      name: 'postal_code',
      isNumeric: true,
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_postal_code',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_postal_code',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_POSTAL_CODE,
    },
    {
      name: 'city',
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_city',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_city',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_CITY,
    },
    {
      name: 'neighborhood',
      labelKey: 'zelto_card_request_virtual_card_form_neighborhood',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_neighborhood',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_NEIGHBORHOOD,
    },
    {
      name: 'street',
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_street',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_street_name',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_STREET,
    },
    {
      name: 'number',
      isNumeric: true,
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_number',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_street_number',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_NUMBER,
    },
    {
      name: 'floor',
      labelKey: 'zelto_card_request_virtual_card_form_floor',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_floor',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_FLOOR,
    },
    {
      name: 'apartment',
      labelKey: 'zelto_card_request_virtual_card_form_apartment',
      errorKey: 'zelto_card_invalid_modal_data_input_error_ar_apartment',
      pattern: patterns.REGEX_ARGENTINA_ADDRESS_APARTMENT,
    },
  ],
  BR: [
    {
      name: 'province',
      isPicker: true,
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_state',
      errorKey: 'zelto_card_invalid_modal_data_input_error_br_province',
      pattern: patterns.REGEX_BRAZIL_ADDRESS_STATE,
    },
    {
      name: 'postal_code',
      isNumeric: true,
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_cep',
      errorKey: 'zelto_card_invalid_modal_data_input_error_br_cep',
      pattern: patterns.REGEX_BRAZIL_ADDRESS_CEP,
    },
    {
      name: 'city',
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_city',
      errorKey: 'zelto_card_invalid_modal_data_input_error_br_city',
      pattern: patterns.REGEX_BRAZIL_ADDRESS_CITY,
    },
    {
      name: 'neighborhood',
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_neighborhood',
      errorKey: 'zelto_card_invalid_modal_data_input_error_br_neighborhood',
      pattern: patterns.REGEX_BRAZIL_ADDRESS_NEIGHBORHOOD,
    },
    {
      name: 'street',
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_street',
      errorKey: 'zelto_card_invalid_modal_data_input_error_br_street_name',
      pattern: patterns.REGEX_BRAZIL_ADDRESS_STREET,
    },
    {
      name: 'number',
      isNumeric: true,
      isRequired: true,
      labelKey: 'zelto_card_request_virtual_card_form_number',
      errorKey: 'zelto_card_invalid_modal_data_input_error_br_street_number',
      pattern: patterns.REGEX_BRAZIL_ADDRESS_NUMBER,
    },
    {
      name: 'street_2',
      labelKey: 'zelto_card_request_virtual_card_form_complement',
      errorKey: 'zelto_card_invalid_modal_data_input_error_br_complement',
      pattern: patterns.REGEX_BRAZIL_ADDRESS_COMPLEMENT,
    },
  ],
};

/** Returns how a field is marked. Only an optional field may be left empty. */
export function getFieldState({ pattern, isRequired }: AddressField, value: string) {
  if (value === '' && !isRequired) return 'Default';
  return pattern.test(value) ? 'Success' : 'Error';
}

export const isAddressValid = (country: CardCountry, address: CardShipmentAddress): boolean =>
  COUNTRY_INPUTS[country].every((field) => getFieldState(field, address[field.name]) !== 'Error');

/** Converts the address of the personal data into a shipment address, which has other field names. */
export function toShipmentAddress(address: CardPersonalData['address']): CardShipmentAddress {
  const { state, postalCode, complement, ...same } = address;
  const { city = '', neighborhood = '', street = '', number = '', floor = '', apartment = '' } = same;
  return {
    province: state ?? '',
    postal_code: postalCode ?? '',
    street_2: complement ?? '',
    city,
    neighborhood,
    street,
    number,
    floor,
    apartment,
  };
}

/** The reverse of `toShipmentAddress`. */
export function toPersonalAddress(address: CardShipmentAddress): CardPersonalData['address'] {
  const { province, postal_code, street_2, ...same } = address;
  return { ...same, state: province, postalCode: postal_code, complement: street_2 };
}
