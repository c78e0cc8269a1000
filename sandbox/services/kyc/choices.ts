import { oneOf, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { route } from '../../http/router.ts';
import { getCities } from '../../world/cities.ts';
import { type CountryCode, countryCodes } from '../../world/countries.ts';

type Texts = Parameters<typeof localize>[1];

const countryField = oneOf(...countryCodes);

export const maritalStatuses = ['SINGLE', 'MARRIED', 'COHABITING', 'SEPARATED', 'DIVORCED', 'WIDOWED'];
export const addressTypes = ['STREET', 'CARRERA', 'AVENUE', 'DIAGONAL', 'TRANSVERSAL', 'CIRCULAR', 'ROAD'];
export const idTypes: Record<CountryCode, string[]> = {
  AR: ['DNI'],
  BR: ['CPF'],
  CO: ['CC', 'CE', 'PPT', 'PEP', 'PASSPORT'],
  MX: ['CURP'],
  ES: ['NIF', 'NIE', 'PASSPORT'],
  UY: ['CI'],
};

const occupations = {
  student: { es: 'Estudiante', pt: 'Estudante', en: 'Student' },
  home: { es: 'Trabajo en mi hogar', pt: 'Trabalho em casa', en: 'Homemaker' },
  employee: { es: 'Trabajo en relación de dependencia', pt: 'Trabalho com vínculo', en: 'Employee' },
  selfEmployed: { es: 'Trabajo por mi cuenta', pt: 'Trabalho por conta própria', en: 'Self-employed' },
  working: { es: 'Trabajo', pt: 'Trabalho', en: 'Working' },
  retired: { es: 'Jubilación o pensión', pt: 'Aposentadoria ou pensão', en: 'Retired' },
  unemployed: {
    es: 'Sin trabajo en este momento',
    pt: 'Sem trabalho no momento',
    en: 'Not working at the moment',
  },
  businessOwner: { es: 'Tengo una empresa', pt: 'Tenho uma empresa', en: 'Business owner' },
} satisfies Record<string, Texts>;

const { student, home, employee, selfEmployed, working, retired, unemployed, businessOwner } = occupations;
/** Occupations for which the form also asks for the sector. */
const occupationsWithSector: Texts[] = [employee, selfEmployed, working];

/**
 * Occupations by country. The value of an occupation is its position, counted from 1: "AR.3" is an employee.
 */
const activities: Record<CountryCode, Texts[]> = {
  AR: [student, home, employee, selfEmployed, retired, unemployed],
  BR: [student, home, employee, selfEmployed, retired, unemployed],
  CO: [student, home, working, retired, unemployed, businessOwner],
  MX: [working, student, home, retired, unemployed, businessOwner],
  ES: [employee, selfEmployed, student, home, retired, unemployed],
  UY: [employee, selfEmployed, student, home, retired, unemployed],
};

const sectors: Record<string, Texts> = {
  COMMERCE: { es: 'Comercio y ventas', pt: 'Comércio e vendas', en: 'Trade and sales' },
  CONSTRUCTION: { es: 'Construcción', pt: 'Construção', en: 'Construction' },
  EDUCATION: { es: 'Educación', pt: 'Educação', en: 'Education' },
  FINANCE: { es: 'Finanzas y seguros', pt: 'Finanças e seguros', en: 'Finance and insurance' },
  FOOD: { es: 'Gastronomía y alimentos', pt: 'Gastronomia e alimentos', en: 'Restaurants and food' },
  HEALTH: { es: 'Salud', pt: 'Saúde', en: 'Health' },
  INDUSTRY: { es: 'Industria', pt: 'Indústria', en: 'Industry' },
  GOVERNMENT: { es: 'Sector público', pt: 'Setor público', en: 'Public sector' },
  TECHNOLOGY: { es: 'Tecnología', pt: 'Tecnologia', en: 'Technology' },
  TRANSPORT: { es: 'Transporte y logística', pt: 'Transporte e logística', en: 'Transport and logistics' },
  OTHERS: { es: 'Otra', pt: 'Outra', en: 'Other' },
};

/** The bounds between the ranges of yearly income, in the country's currency. */
const incomes: Record<CountryCode, { symbol: string; bounds: number[] }> = {
  AR: { symbol: '$', bounds: [10_000_000, 30_000_000, 60_000_000] },
  BR: { symbol: 'R$', bounds: [30_000, 80_000, 200_000] },
  CO: { symbol: '$', bounds: [20_000_000, 60_000_000, 150_000_000] },
  MX: { symbol: '$', bounds: [120_000, 360_000, 900_000] },
  ES: { symbol: '€', bounds: [15_000, 35_000, 70_000] },
  UY: { symbol: '$', bounds: [500_000, 1_500_000, 3_000_000] },
};

function getIncomeLabels(country: CountryCode, language: string): string[] {
  const { symbol, bounds } = incomes[country];
  // Mexico separates thousands with commas, the other countries with dots.
  const numberLocale = country === 'MX' ? 'en' : 'de';
  const amounts = bounds.map((bound) => `${symbol} ${bound.toLocaleString(numberLocale)}`);
  const lowest = amounts[0];
  const highest = amounts.at(-1);
  return [
    localize(language, { es: `Hasta ${lowest}`, pt: `Até ${lowest}`, en: `Up to ${lowest}` }),
    ...amounts.slice(1).map((to, index) => {
      const from = amounts[index];
      return localize(language, {
        es: `De ${from} a ${to}`,
        pt: `De ${from} a ${to}`,
        en: `${from} to ${to}`,
      });
    }),
    localize(language, { es: `Más de ${highest}`, pt: `Mais de ${highest}`, en: `More than ${highest}` }),
  ];
}

const getOptionValue = (country: CountryCode, index: number) => `${country}.${index + 1}`;

const toNumberedOptions = (country: CountryCode, labels: string[]) =>
  labels.map((label, index) => ({ value: getOptionValue(country, index), label }));

const getActivityValues = (country: CountryCode) =>
  activities[country].map((_, index) => getOptionValue(country, index));

function getIncomeValues(country: CountryCode): string[] {
  const rangeCount = incomes[country].bounds.length + 1;
  return Array.from({ length: rangeCount }, (_, index) => getOptionValue(country, index));
}

export const occupationValues = {
  incomes: getIncomeValues,
  activities: getActivityValues,
  sectors: Object.keys(sectors),
  needsSector: (activity: unknown) =>
    countryCodes.some((country) =>
      activities[country].some(
        (texts, index) =>
          occupationsWithSector.includes(texts) && activity === getOptionValue(country, index),
      ),
    ),
};

const toOptions = (values: string[]) => values.map((value) => ({ value }));
const constantsPath = '/api/v2/validations/constants';

/** Routes for the options in the forms of an identity validation. */
export const choices = {
  prefix: '/kyc',
  routes: [
    route({
      method: 'GET',
      path: `${constantsPath}/marital-status/`,
      needs: 'session',
      query: { country: countryField },
      answer: () => toOptions(maritalStatuses),
    }),
    route({
      method: 'GET',
      path: `${constantsPath}/address-types/`,
      needs: 'session',
      answer: () => toOptions(addressTypes),
    }),
    route({
      method: 'GET',
      path: `${constantsPath}/id-number-types/`,
      needs: 'session',
      query: { country: countryField },
      answer: ({ query }) => toOptions(idTypes[query.country]),
    }),
    route({
      method: 'GET',
      path: `${constantsPath}/personal-activities/`,
      needs: 'session',
      query: { country: countryField },
      answer: ({ query }) => toOptions(getActivityValues(query.country)),
    }),
    route({
      method: 'GET',
      path: `${constantsPath}/cities`,
      needs: 'session',
      query: { state: text },
      answer: ({ query }) => getCities(query.state).map((name) => ({ value: name, name })),
    }),
    route({
      method: 'GET',
      path: `${constantsPath}/net_income`,
      needs: 'session',
      query: { country: countryField },
      answer: ({ query, language }) =>
        toNumberedOptions(query.country, getIncomeLabels(query.country, language)),
    }),
    route({
      method: 'GET',
      path: `${constantsPath}/personal-activities`,
      needs: 'session',
      query: { country: countryField },
      answer({ query: { country }, language }) {
        const labels = activities[country].map((texts) => localize(language, texts));
        return toNumberedOptions(country, labels);
      },
    }),
    route({
      method: 'GET',
      path: `${constantsPath}/personal_activities_others`,
      needs: 'session',
      query: { country: countryField },
      answer: ({ language }) =>
        Object.entries(sectors).map(([value, texts]) => ({ value, label: localize(language, texts) })),
    }),
  ],
};
