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
])('a customer in %s with %s at %s starts %s', (country, code, status, schema) => {
  expect(getSchema(country, code, status)).toBe(schema);
});

test('before there is a validation, its code is guessed and the country asked', () => {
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
])('%s with %j asks for %s', (validation_code, record, steps) => {
  expect(getSteps({ data: { validation_code, ...record } }).join(' ')).toBe(steps);
});

test('a record that could not be read leads back to the beginning', () => {
  expect(getSteps({})).toEqual(['AccountValidationIntro']);
});

test('outside providers are known by their names', () => {
  expect(['METAMAP', 'ANY', 'KYC', undefined, 'toString'].map(isProviderKYCStarter)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

test('a short validation asks who somebody is, not what they do', () => {
  expect(Object.keys(getInputsDataBySchema('BR_PERSONAL_SHORT_V2'))).toContain('id_number');
  expect(getInputsOccupationBySchema('BR_PERSONAL_SHORT_V2')).toEqual({});
  expect(getInputsDataBySchema('ES_PERSONAL')).toEqual({});
});
