import { oneOf, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { route } from '../../http/router.ts';
import { citiesOf } from '../../world/cities.ts';
import { type CountryCode, countryCodes } from '../../world/countries.ts';

type Texts = Parameters<typeof localize>[1];

const country = oneOf(...countryCodes);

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

const work = {
  student: { es: 'Estudiante', pt: 'Estudante', en: 'Student' },
  home: { es: 'Trabajo en mi hogar', pt: 'Trabalho em casa', en: 'Homemaker' },
  employee: { es: 'Trabajo en relación de dependencia', pt: 'Trabalho com vínculo', en: 'Employee' },
  ownAccount: { es: 'Trabajo por mi cuenta', pt: 'Trabalho por conta própria', en: 'Self-employed' },
  working: { es: 'Trabajo', pt: 'Trabalho', en: 'Working' },
  retired: { es: 'Jubilación o pensión', pt: 'Aposentadoria ou pensão', en: 'Retired' },
  none: { es: 'Sin trabajo en este momento', pt: 'Sem trabalho no momento', en: 'Not working at the moment' },
  owner: { es: 'Tengo una empresa', pt: 'Tenho uma empresa', en: 'Business owner' },
} satisfies Record<string, Texts>;

const { student, home, employee, ownAccount, working, retired, none, owner } = work;
/** If the customer works, the form also asks for the sector. */
const jobs: Texts[] = [employee, ownAccount, working];

/**
 * Occupations by country. The value of an occupation is its position, counted from 1: "AR.3" is an employee.
 */
const activities: Record<CountryCode, Texts[]> = {
  AR: [student, home, employee, ownAccount, retired, none],
  BR: [student, home, employee, ownAccount, retired, none],
  CO: [student, home, working, retired, none, owner],
  MX: [working, student, home, retired, none, owner],
  ES: [employee, ownAccount, student, home, retired, none],
  UY: [employee, ownAccount, student, home, retired, none],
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

/** The currency symbol and the bounds between the ranges of yearly income, in the country's currency. */
const incomes: Record<CountryCode, [string, ...number[]]> = {
  AR: ['$', 10_000_000, 30_000_000, 60_000_000],
  BR: ['R$', 30_000, 80_000, 200_000],
  CO: ['$', 20_000_000, 60_000_000, 150_000_000],
  MX: ['$', 120_000, 360_000, 900_000],
  ES: ['€', 15_000, 35_000, 70_000],
  UY: ['$', 500_000, 1_500_000, 3_000_000],
};

function incomeLabels(of: CountryCode, language: string): string[] {
  const [symbol, ...bounds] = incomes[of];
  const money = bounds.map((bound) => `${symbol} ${bound.toLocaleString(of === 'MX' ? 'en' : 'de')}`);
  const most = money.at(-1);
  return [
    localize(language, { es: `Hasta ${money[0]}`, pt: `Até ${money[0]}`, en: `Up to ${money[0]}` }),
    ...money.slice(1).map((bound, index) => {
      const from = money[index];
      return localize(language, {
        es: `De ${from} a ${bound}`,
        pt: `De ${from} a ${bound}`,
        en: `${from} to ${bound}`,
      });
    }),
    localize(language, { es: `Más de ${most}`, pt: `Mais de ${most}`, en: `More than ${most}` }),
  ];
}

const numbered = (of: CountryCode, labels: string[]) =>
  labels.map((label, index) => ({ value: `${of}.${index + 1}`, label }));

const activityValues = (of: CountryCode) => activities[of].map((_, index) => `${of}.${index + 1}`);

export const occupationValues = {
  // A list with n bounds has n + 1 income ranges, and also n + 1 entries, because it begins with the currency
  // symbol.
  incomes: (of: CountryCode) => incomes[of].map((_, index) => `${of}.${index + 1}`),
  activities: activityValues,
  sectors: Object.keys(sectors),
  asksSector: (activity: unknown) =>
    countryCodes.some((of) =>
      activities[of].some((texts, index) => jobs.includes(texts) && activity === `${of}.${index + 1}`),
    ),
};

const values = (list: string[]) => list.map((value) => ({ value }));
const constants = '/api/v2/validations/constants';

/** Routes for the options in the forms of an identity validation. */
export const choices = {
  prefix: '/kyc',
  routes: [
    route({
      method: 'GET',
      path: `${constants}/marital-status/`,
      needs: 'session',
      query: { country },
      answer: () => values(maritalStatuses),
    }),
    route({
      method: 'GET',
      path: `${constants}/address-types/`,
      needs: 'session',
      answer: () => values(addressTypes),
    }),
    route({
      method: 'GET',
      path: `${constants}/id-number-types/`,
      needs: 'session',
      query: { country },
      answer: ({ query }) => values(idTypes[query.country]),
    }),
    route({
      method: 'GET',
      path: `${constants}/personal-activities/`,
      needs: 'session',
      query: { country },
      answer: ({ query }) => values(activityValues(query.country)),
    }),
    route({
      method: 'GET',
      path: `${constants}/cities`,
      needs: 'session',
      query: { state: text },
      answer: ({ query }) => citiesOf(query.state).map((name) => ({ value: name, name })),
    }),
    route({
      method: 'GET',
      path: `${constants}/net_income`,
      needs: 'session',
      query: { country },
      answer: ({ query, language }) => numbered(query.country, incomeLabels(query.country, language)),
    }),
    route({
      method: 'GET',
      path: `${constants}/personal-activities`,
      needs: 'session',
      query: { country },
      answer: ({ query, language }) =>
        numbered(
          query.country,
          activities[query.country].map((texts) => localize(language, texts)),
        ),
    }),
    route({
      method: 'GET',
      path: `${constants}/personal_activities_others`,
      needs: 'session',
      query: { country },
      answer: ({ language }) =>
        Object.entries(sectors).map(([value, texts]) => ({ value, label: localize(language, texts) })),
    }),
  ],
};
