import type { CountryCode } from '../../world/countries.ts';

type Answers = Readonly<Record<string, string | null>>;

interface Applicant {
  personal: Answers;
  address: Answers;
  occupation: Answers;
}

const person = { first_name: 'Nora', last_name: 'Ibáñez', birthday: '14/03/1990' };
const home = { address: 'Calle Mayor', address_number: '123', city: 'Centro' };
const noSector = { personal_activity_other: null };

/**
 * Answers that the identity check accepts, by country. For unit tests, end-to-end tests and the web page, which
 * asks no questions.
 */
export const applicants = {
  AR: {
    personal: { ...person, id_number: '30123456', gender: 'F', marital_status: 'SINGLE', nationality: 'AR' },
    address: { ...home, state: 'AR.BA', postal_code: '1000' },
    occupation: { ...noSector, net_income: 'AR.1', personal_activity: 'AR.1' },
  },
  BR: {
    personal: { ...person, id_number: '52998224725', gender: 'F', nationality: 'BR' },
    address: { ...home, state: 'BR.SP', postal_code: '01310100', district: 'Centro' },
    occupation: { ...noSector, net_income: 'BR.1', personal_activity: 'BR.1' },
  },
  CO: {
    personal: {
      ...person,
      id_number_type: 'CC',
      id_number: '1020304050',
      date_of_issue: '20/03/2008',
      nationality: 'CO',
    },
    address: { ...home, city: 'Medellín', state: 'CO.ANT', address_type: 'STREET', district: 'Centro' },
    occupation: { ...noSector, net_income: 'CO.1', personal_activity: 'CO.1' },
  },
  MX: {
    personal: { ...person, id_number: 'GODE561231HDFRRN09', birthday_place: 'MX', nationality: 'MX' },
    address: { ...home, state: 'MX.JAL', postal_code: '44100', district: 'Centro' },
    occupation: { ...noSector, net_income: 'MX.1', personal_activity: 'MX.4' },
  },
  ES: {
    personal: { ...person, id_number: '12345678Z', nationality: 'ES' },
    address: home,
    occupation: {},
  },
  UY: {
    personal: { ...person, id_number: '12345678', marital_status: 'SINGLE', nationality: 'UY' },
    address: { ...home, state: 'UY.CA', postal_code: '11000' },
    occupation: { ...noSector, net_income: 'UY.1', personal_activity: 'UY.4' },
  },
} satisfies Record<CountryCode, Applicant>;
