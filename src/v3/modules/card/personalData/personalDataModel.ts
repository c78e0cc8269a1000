import type { TFunction } from 'i18next';
import { countryCodes } from '@/lib/core/countries';
import { getFlagEmoji } from '@/lib/core/countryNames';
import { validateDate } from '@/lib/core/dates';
import type { CardPersonalData } from '@/store/slices/card';
import type { Place } from '@/store/slices/countries';
import { REGULAR_EXPRESSIONS as patterns } from '../services/patterns';

const { ARGENTINA, BRAZIL } = countryCodes;

type Address = CardPersonalData['address'];
type FieldKey = 'motherName' | 'birthday' | 'phone' | 'full_address';

/** A piece of personal data that the card service needs. */
export interface PersonalDataField {
  key: FieldKey;
  /** Translated. */
  label: string;
  value: string | Address;
  valueShown: string;
  isValidFormat: (value: string | Address) => boolean;
}

/** Tests a text against a pattern. A missing text counts as empty. */
const matches = (pattern: RegExp, value: unknown): boolean => pattern.test(String(value ?? ''));

const createTextValidator =
  (isValid: (text: string) => boolean): PersonalDataField['isValidFormat'] =>
  (value) =>
    typeof value === 'string' && isValid(value);

const isMotherName = createTextValidator((text) => matches(patterns.REGEX_BRAZIL_MOTHER_NAME, text.trim()));

const isBirthday = createTextValidator((text) => {
  const dateError = validateDate(text, 'wrong');
  return matches(patterns.REGEX_ARGENTINA_BIRTHDAY, text) && !dateError;
});

const addressPatterns: Record<CardCountry, Partial<Record<keyof Address, RegExp>>> = {
  AR: {
    state: patterns.REGEX_ARGENTINA_ADDRESS_STATE,
    postalCode: patterns.REGEX_ARGENTINA_ADDRESS_POSTAL_CODE,
    city: patterns.REGEX_ARGENTINA_ADDRESS_CITY,
    street: patterns.REGEX_ARGENTINA_ADDRESS_STREET,
    number: patterns.REGEX_ARGENTINA_ADDRESS_NUMBER,
    floor: patterns.REGEX_ARGENTINA_ADDRESS_FLOOR,
    apartment: patterns.REGEX_ARGENTINA_ADDRESS_APARTMENT,
    neighborhood: patterns.REGEX_ARGENTINA_ADDRESS_NEIGHBORHOOD,
  },
  BR: {
    state: patterns.REGEX_BRAZIL_ADDRESS_STATE,
    postalCode: patterns.REGEX_BRAZIL_ADDRESS_CEP,
    city: patterns.REGEX_BRAZIL_ADDRESS_CITY,
    street: patterns.REGEX_BRAZIL_ADDRESS_STREET,
    number: patterns.REGEX_BRAZIL_ADDRESS_NUMBER,
    complement: patterns.REGEX_BRAZIL_ADDRESS_COMPLEMENT,
  },
};

const createAddressValidator =
  (country: CardCountry): PersonalDataField['isValidFormat'] =>
  (value) =>
    typeof value !== 'string' &&
    Object.entries(addressPatterns[country]).every(([name, pattern]) =>
      matches(pattern, value[name as keyof Address]),
    );

/** The money of each country with a card service, and how it writes phone numbers and addresses. */
const countries = {
  AR: {
    phoneCode: '+54',
    money: 'ARS',
    postalCode: 'CP',
    phone: patterns.REGEX_ARGENTINA_PHONE_NUMBER,
    flat: ({ floor, apartment }: Address) => [floor, apartment].filter(Boolean).join('-'),
  },
  BR: {
    phoneCode: '+55',
    money: 'BRL',
    postalCode: 'CEP',
    phone: patterns.REGEX_BRAZIL_PHONE_NUMBER,
    flat: ({ complement }: Address) => complement,
  },
};

/** The countries that have a card service. */
export type CardCountry = keyof typeof countries;

export const toCardCountry = (country: string | undefined): CardCountry | undefined =>
  country === ARGENTINA || country === BRAZIL ? country : undefined;

/** Returns the country's calling code and currency. */
export const getCardCountrySettings = (country: CardCountry) => countries[country];

/** Formats a phone number of the customer's own country and adds the flag. Other numbers stay as they are. */
function formatPhone(phone: string, country: CardCountry): string {
  const { phoneCode } = countries[country];
  return phone.startsWith(phoneCode)
    ? `${getFlagEmoji(country)} (${phoneCode}) ${phone.slice(phoneCode.length)}`
    : phone;
}

interface Context {
  country: string | undefined;
  provinces: readonly Place[];
  t: TFunction;
}

/** Returns the address in one line. Missing parts are left out. */
export function addressText(
  address: Address,
  country: CardCountry,
  { t, provinces }: Pick<Context, 't' | 'provinces'>,
): string {
  const { street, number, city, state, postalCode } = address;
  const { flat, postalCode: postalLabel } = countries[country];
  const province = provinces.find(({ code }) => code === state)?.name;
  const flatText = flat(address);
  return [
    street && `${t('street')} ${street} `,
    number && `Nº ${number} `,
    flatText && `${flatText}, `,
    city && `${city}, `,
    province && `${province}, `,
    postalCode && `${postalLabel} ${postalCode}`,
  ]
    .filter(Boolean)
    .join('');
}

/** Returns the personal data that the country's card service needs, in the order in which it is shown. */
export function getPersonalDataFields(form: CardPersonalData, context: Context): PersonalDataField[] {
  const { t } = context;
  const country = toCardCountry(context.country);
  if (!country) return [];

  const { motherName, phone, address } = form;
  const birthday = form.birthday ?? '';
  const unknownText = t('zelto_card_onboarding_modal_invalid_data_unknown');
  const motherField: PersonalDataField = {
    key: 'motherName',
    label: t('zelto_card_onboarding_modal_invalid_data_mother_name_label'),
    value: motherName,
    valueShown: motherName || t('zelto_card_onboarding_modal_invalid_data_mother_name_unknown'),
    isValidFormat: isMotherName,
  };
  return [
    ...(country === BRAZIL ? [motherField] : []),
    {
      key: 'birthday',
      label: t('zelto_card_onboarding_modal_invalid_data_birthday_label'),
      value: birthday,
      valueShown: birthday || t('zelto_card_onboarding_modal_invalid_data_birthday_unknown'),
      isValidFormat: isBirthday,
    },
    {
      key: 'phone',
      label: t('zelto_card_onboarding_modal_invalid_data_phone_number_label'),
      value: phone ?? '',
      valueShown: phone ? formatPhone(phone, country) : unknownText,
      isValidFormat: createTextValidator((text) => matches(countries[country].phone, text)),
    },
    {
      key: 'full_address',
      label: t('zelto_card_onboarding_modal_invalid_data_address_label'),
      value: address,
      valueShown: addressText(address, country, context) || unknownText,
      isValidFormat: createAddressValidator(country),
    },
  ];
}
