import {
  getInitialSteps,
  getInputsDataBySchema,
  getInputsOccupationBySchema,
  getProvisorySchema,
  getSchema,
  getSteps,
  isProviderKYCStarter,
} from './schemas';

test.each([
  ['BR', 'BR_PERSONAL_SHORT', 'OK', 'FULL'],
  ['BR', 'BR_PERSONAL_SHORT_V2', 'PRO', 'SHORT'],
  ['BR', undefined, undefined, 'SHORT'],
  ['BR', 'BR_PERSONAL_V2', 'DIS', 'FULL'],
  ['AR', 'AR_PERSONAL', 'OK', 'FULL'],
  ['MX', undefined, 'OK', 'FULL'],
])('in %s, after %s with the status %s, the next validation is %s', (country, code, status, schema) => {
  expect(getSchema(country, code, status)).toBe(schema);
});

test('guesses the validation code and asks for the country if there is no validation yet', () => {
  expect(getProvisorySchema('UY')).toBe('UY_PERSONAL');
  expect(getProvisorySchema('BR')).toBe('BR_PERSONAL_SHORT');
  expect(getInitialSteps('')).toEqual(['AccountValidationIntro', 'CountrySchema']);
  expect(getInitialSteps('7')).toEqual(['AccountValidationIntro']);
});

const common = 'PersonalData AddressInfo Occupation';
const phone = 'PhoneVerification ValidateOTP';

test.each([
  ['AR_PERSONAL_V2', {}, `${common} RegisteredTaxPayer ${phone} DecideProviderKyc EndWizard`],
  ['UY_PERSONAL', {}, `${common} ${phone} DecideProviderKyc EndWizard`],
  ['CO_PERSONAL', { phone_validated: true }, `${common} DecideProviderKyc EndWizard`],
  ['BR_PERSONAL_SHORT', {}, `PersonalData CEP AddressInfo ${phone} EndWizardShort`],
  ['BR_PERSONAL_V2', {}, 'Occupation DecideProviderKyc EndWizard'],
  [
    'MX_PERSONAL',
    {},
    `${common} AddressProof AddressProofConfirm ${phone} ActByYourself DecideProviderKyc EndWizard`,
  ],
  ['BR_PERSONAL_SHORT', { process: { provider_name: 'VERIFF' } }, 'DecideProviderKyc EndWizard'],
  ['ES_PERSONAL', {}, 'AccountValidationIntro'],
])('%s with the record %j has the steps %s', (validation_code, record, steps) => {
  expect(getSteps({ data: { validation_code, ...record } }).join(' ')).toBe(steps);
});

test("starts at the first step if the record couldn't be loaded", () => {
  expect(getSteps({})).toEqual(['AccountValidationIntro']);
});

test('recognises outside providers by their names', () => {
  expect(['METAMAP', 'ANY', 'KYC', undefined, 'toString'].map(isProviderKYCStarter)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

test('asks for personal data but not for the occupation in a short validation', () => {
  expect(Object.keys(getInputsDataBySchema('BR_PERSONAL_SHORT_V2'))).toContain('id_number');
  expect(getInputsOccupationBySchema('BR_PERSONAL_SHORT_V2')).toEqual({});
  expect(getInputsDataBySchema('ES_PERSONAL')).toEqual({});
});
