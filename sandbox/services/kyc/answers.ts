import { isRecord } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import type { CountryCode } from '../../world/countries.ts';
import { getProvinces } from '../../world/provinces.ts';
import { addressTypes, idTypes, maritalStatuses, occupationValues } from './choices.ts';

/** Whether a value is a valid answer. */
type Rule = (value: unknown) => boolean;
export type Rules = Record<string, Rule>;

const matches =
  (pattern: RegExp): Rule =>
  (value) =>
    typeof value === 'string' && pattern.test(value);
const isOneOf =
  (options: readonly string[]): Rule =>
  (value) =>
    typeof value === 'string' && options.includes(value);
/** Accepts a missing or empty value, and otherwise applies the rule. */
const optional =
  (rule: Rule): Rule =>
  (value) =>
    value === undefined || value === null || value === '' || rule(value);

const isNotBlank = matches(/\S/);
const isDate = matches(/^(0[1-9]|[12]\d|3[01])\/(0[1-9]|1[0-2])\/(19|20)\d{2}$/);
const isTwoLetterCode = matches(/^[A-Z]{2}$/);

const isAdultsBirthday: Rule = (value) => {
  if (!isDate(value)) return false;
  const [day = 0, month = 0, year = 0] = String(value).split('/').map(Number);
  const eighteenthBirthday = new Date(year + 18, month - 1, day);
  return eighteenthBirthday.getTime() <= Date.now();
};

const idNumberPatterns: Record<CountryCode, RegExp> = {
  AR: /^\d{7,8}$/,
  BR: /^\d{3}\.?\d{3}\.?\d{3}-?\d{2}$/,
  CO: /^\w{6,}$/,
  MX: /^[A-Z]{4}\d{6}[HMX][A-Z]{5}[A-Z0-9]\d$/,
  ES: /^\w{6,}$/,
  UY: /^\d{8}$/,
};

function getPersonalRules(country: CountryCode): Rules {
  const common = {
    first_name: isNotBlank,
    last_name: isNotBlank,
    id_number: matches(idNumberPatterns[country]),
    birthday: isAdultsBirthday,
    nationality: isTwoLetterCode,
  };
  const byCountry: Record<CountryCode, Rules> = {
    AR: { gender: isOneOf(['M', 'F']), marital_status: isOneOf(maritalStatuses) },
    BR: { gender: isOneOf(['M', 'F']) },
    CO: { id_number_type: isOneOf(idTypes.CO), date_of_issue: isDate },
    MX: { birthday_place: isTwoLetterCode },
    ES: {},
    UY: { marital_status: isOneOf(maritalStatuses) },
  };
  return { ...common, ...byCountry[country] };
}

function getAddressRules(country: CountryCode): Rules {
  const common = {
    address: isNotBlank,
    address_number: isNotBlank,
    state: isOneOf(getProvinces(country).map(({ code }) => code)),
    city: isNotBlank,
  };
  if (country === 'CO') return { ...common, address_type: isOneOf(addressTypes), district: isNotBlank };
  const hasDistrict = country === 'BR' || country === 'MX';
  return {
    ...common,
    postal_code: matches(/^[\d-]{4,9}$/),
    address_flat: optional(isNotBlank),
    ...(hasDistrict && { district: isNotBlank }),
  };
}

/** The step "extra" has two forms: one about income and occupation, one about tax registration. */
function getExtraRules(country: CountryCode, answers: Record<string, unknown>): Rules {
  const isAboutOccupation = 'net_income' in answers || 'personal_activity' in answers;
  if (isAboutOccupation)
    return {
      net_income: isOneOf(occupationValues.incomes(country)),
      personal_activity: isOneOf(occupationValues.activities(country)),
      personal_activity_other: occupationValues.needsSector(answers.personal_activity)
        ? isOneOf(occupationValues.sectors)
        : (value) => value === null,
    };
  return {
    registered_tax_payer: optional((value) => typeof value === 'boolean'),
    cuit: optional(matches(/^\d{11}$/)),
  };
}

/** Functions that return the rules for the answers of each step. */
export const rulesByStep = {
  personal: getPersonalRules,
  address: getAddressRules,
  extra: getExtraRules,
  terms: (): Rules => ({ terms_conditions: (value) => typeof value === 'boolean' }),
  phone: (): Rules => ({ phone: matches(/^\+\d{9,15}$/) }),
};

/** Returns the answers of one step. Throws an error that names each invalid or unknown field. */
export function readAnswers(rules: Rules, requestBody: unknown, language: string): Record<string, unknown> {
  if (!isRecord(requestBody)) throw new Refusal(400, 'A record is expected.');
  const errorMessage = localize(language, {
    es: 'Revisa este dato.',
    pt: 'Confira este dado.',
    en: 'Check this detail.',
  });
  const unknownFields = Object.keys(requestBody).filter((name) => !(name in rules));
  const invalidFields = Object.keys(rules).filter((name) => !rules[name]?.(requestBody[name]));
  const errors = [
    ...unknownFields.map((name) => [name, ['Unknown field.']]),
    ...invalidFields.map((name) => [name, [errorMessage]]),
  ];
  if (errors.length > 0) throw new Refusal(400, Object.fromEntries(errors));
  return requestBody;
}
