import { applicants } from '../../../../../sandbox/services/kyc/applicant';
import { findFirstOpenStep, getInheritedSteps } from './resume';
import { getSteps, ProviderScreens } from './schemas';

const { personal: person, address: home, occupation: work } = applicants.AR;

test.each([
  ['no answers', {}, [], 'PersonalData'],
  ['the personal data', person, ['personal_data'], 'AddressInfo'],
  ['a completed step without answers in the record', {}, ['personal_data'], 'PersonalData'],
  ['a question left open', { ...person, ...home, ...work }, ['registered_tax_payer'], 'PhoneVerification'],
  ['three steps on another device', { ...person, ...home, ...work }, [], 'RegisteredTaxPayer'],
  [
    'the phone number, but not its code',
    { ...person, ...home, ...work, registered_tax_payer: false, phone: '+5491122334455' },
    [],
    'ValidateOTP',
  ],
])('continues at the first unfinished step after %s', (_what, answers, stepsCompleted, step) => {
  const data = { validation_code: 'AR_PERSONAL_V2', ...answers };
  const steps = getSteps({ data });
  expect(steps[findFirstOpenStep(steps, { data, stepsCompleted, inheritedSteps: [] })]).toBe(step);
});

test('asks whether customers act on their own behalf, even after the oath on their personal data', () => {
  const { personal, address, occupation } = applicants.MX;
  const data = {
    ...{ ...personal, ...address, ...occupation, terms_conditions: true },
    ...{ validation_code: 'MX_PERSONAL', phone_validated: true, address_photo: 'a' },
  };
  const steps = getSteps({ data });
  const inherited = getInheritedSteps(steps, data);
  const done = ['personal_data', 'address_info', 'occupation', 'address_photo'];
  const openAfter = (...stepsCompleted: string[]) =>
    steps[findFirstOpenStep(steps, { data, stepsCompleted, inheritedSteps: inherited })];
  expect([openAfter(...done), openAfter(...done, 'act_yourself')]).toEqual([
    'ActByYourself',
    'DecideProviderKyc',
  ]);
});

test('shows each step with answers from an earlier validation once, for review', () => {
  const data = { validation_code: 'AR_PERSONAL_V2', ...person, ...home };
  const steps = getSteps({ data });
  const inherited = getInheritedSteps(steps, data);
  const openAfter = (...stepsCompleted: string[]) =>
    steps[findFirstOpenStep(steps, { data, stepsCompleted, inheritedSteps: inherited })];
  expect([openAfter(), openAfter('personal_data'), openAfter('personal_data', 'address_info')]).toEqual([
    'PersonalData',
    'AddressInfo',
    'Occupation',
  ]);
});

test.each([
  [{}, [], 'IdReader'],
  [{ id_photo: 'a' }, [], 'IdPhotoPreview'],
  [{ id_photo: 'a' }, ['id_photo'], 'BackIdReader'],
  [{ id_photo: 'a', id_photo_2: 'b' }, [], 'BackIdPhotoPreview'],
  [{ id_photo: 'a', id_photo_2: 'b', life_proof_1: 'c' }, [], 'LifeProofMovements'],
])('with the photos %j and %j confirmed on this device, continues at %s', (data, stepsCompleted, step) => {
  const steps = ['Occupation', ...(ProviderScreens.KYC?.screens ?? []), 'EndWizard'] as const;
  expect(steps[findFirstOpenStep(steps, { data, stepsCompleted, inheritedSteps: [] }, 1)]).toBe(step);
});

test('takes the photos of a refused check again, although its record still has them', () => {
  const steps = [...(ProviderScreens.KYC?.screens ?? []), 'EndWizard'] as const;
  const data = { id_photo: 'a', id_photo_2: 'b', life_proof_1: 'c', life_proof_2: 'd', life_proof_3: 'e' };
  const inherited = getInheritedSteps(steps, data, true);
  const openAfter = (...stepsCompleted: string[]) =>
    steps[findFirstOpenStep(steps, { data, stepsCompleted, inheritedSteps: inherited })];
  expect([openAfter(), openAfter('id_photo'), openAfter('id_photo', 'id_photo_2')]).toEqual([
    'IdReader',
    'BackIdReader',
    'LifeProofMovements',
  ]);
});
