import { isRecord } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import type { CountryCode } from '../../world/countries.ts';
import { provincesOf } from '../../world/provinces.ts';
import { addressTypes, idTypes, maritalStatuses, occupationValues } from './choices.ts';

type Rule = (value: unknown) => boolean;
export type Rules = Record<string, Rule>;

const matches =
  (pattern: RegExp): Rule =>
  (value) =>
    typeof value === 'string' && pattern.test(value);
const oneOf =
  (list: readonly string[]): Rule =>
  (value) =>
    typeof value === 'string' && list.includes(value);
/** Accepts a missing or empty value, and otherwise applies the rule. */
const optional =
  (rule: Rule): Rule =>
  (value) =>
    value === undefined || value === null || value === '' || rule(value);

const notBlank = matches(/\S/);
const date = matches(/^(0[1-9]|[12]\d|3[01])\/(0[1-9]|1[0-2])\/(19|20)\d{2}$/);
const twoLetterCode = matches(/^[A-Z]{2}$/);

const adult: Rule = (value) => {
  if (!date(value)) return false;
  const [day = 0, month = 0, year = 0] = String(value).split('/').map(Number);
  return new Date(year + 18, month - 1, day).getTime() <= Date.now();
};

const documents: Record<CountryCode, RegExp> = {
  AR: /^\d{7,8}$/,
  BR: /^\d{3}\.?\d{3}\.?\d{3}-?\d{2}$/,
  CO: /^\w{6,}$/,
  MX: /^[A-Z]{4}\d{6}[HMX][A-Z]{5}[A-Z0-9]\d$/,
  ES: /^\w{6,}$/,
  UY: /^\d{8}$/,
};

function personal(country: CountryCode): Rules {
  const common = {
    first_name: notBlank,
    last_name: notBlank,
    id_number: matches(documents[country]),
    birthday: adult,
    nationality: twoLetterCode,
  };
  const byCountry: Record<CountryCode, Rules> = {
    AR: { gender: oneOf(['M', 'F']), marital_status: oneOf(maritalStatuses) },
    BR: { gender: oneOf(['M', 'F']) },
    CO: { id_number_type: oneOf(idTypes.CO), date_of_issue: date },
    MX: { birthday_place: twoLetterCode },
    ES: {},
    UY: { marital_status: oneOf(maritalStatuses) },
  };
  return { ...common, ...byCountry[country] };
}

function address(country: CountryCode): Rules {
  const common = {
    address: notBlank,
    address_number: notBlank,
    state: oneOf(provincesOf(country).map(({ code }) => code)),
    city: notBlank,
  };
  const postal = { postal_code: matches(/^[\d-]{4,9}$/), address_flat: optional(notBlank) };
  if (country === 'CO') return { ...common, address_type: oneOf(addressTypes), district: notBlank };
  return { ...common, ...postal, ...((country === 'BR' || country === 'MX') && { district: notBlank }) };
}

/** The step "extra" has two forms: one about income and occupation, one about tax registration. */
function extra(country: CountryCode, given: Record<string, unknown>): Rules {
  if ('net_income' in given || 'personal_activity' in given) {
    const sector = oneOf(occupationValues.sectors);
    return {
      net_income: oneOf(occupationValues.incomes(country)),
      personal_activity: oneOf(occupationValues.activities(country)),
      personal_activity_other: occupationValues.asksSector(given.personal_activity)
        ? sector
        : (value) => value === null,
    };
  }
  return {
    registered_tax_payer: optional((value) => typeof value === 'boolean'),
    cuit: optional(matches(/^\d{11}$/)),
  };
}

export const rulesOf = {
  personal,
  address,
  extra,
  terms: (): Rules => ({ terms_conditions: (value) => typeof value === 'boolean' }),
  phone: (): Rules => ({ phone: matches(/^\+\d{9,15}$/) }),
};

/** Returns the answers of one step. Throws an error that names each invalid or unknown field. */
export function readAnswers(rules: Rules, given: unknown, language: string): Record<string, unknown> {
  if (!isRecord(given)) throw new Refusal(400, 'A record is expected.');
  const errorMessage = localize(language, {
    es: 'Revisa este dato.',
    pt: 'Confira este dado.',
    en: 'Check this detail.',
  });
  const unknown = Object.keys(given).filter((name) => !(name in rules));
  const wrong = Object.keys(rules).filter((name) => !rules[name]?.(given[name]));
  const errors = [
    ...unknown.map((name) => [name, ['Unknown field.']]),
    ...wrong.map((name) => [name, [errorMessage]]),
  ];
  if (errors.length > 0) throw new Refusal(400, Object.fromEntries(errors));
  return given;
}
