import { firstOpenStep } from './resume';
import { getSteps, ProviderScreens } from './schemas';

const person = {
  first_name: 'Ana',
  last_name: 'Suárez',
  id_number: '30123456',
  birthday: '14/03/1990',
  gender: 'F',
  marital_status: 'SINGLE',
  nationality: 'AR',
};
const home = { address: 'Mayor', address_number: '1', state: 'AR.BA', city: 'Centro', postal_code: '1000' };

test.each([
  ['nothing', {}, [], 'PersonalData'],
  ['the personal data', person, ['personal_data'], 'AddressInfo'],
  ['data that another validation had', person, [], 'PersonalData'],
  ['a step whose answers the record has lost', {}, ['personal_data'], 'PersonalData'],
  [
    'the phone number, but not its code',
    { ...person, ...home, net_income: 'AR.1', personal_activity: 'AR.1', phone: '+5491122334455' },
    ['personal_data', 'address_info', 'occupation', 'registered_tax_payer', 'phone_verification'],
    'ValidateOTP',
  ],
])('whoever comes back after %s goes on there', (_what, answers, completed, step) => {
  const data = { validation_code: 'AR_PERSONAL_V2', ...answers };
  const steps = getSteps({ data });
  expect(steps[firstOpenStep(steps, data, completed)]).toBe(step);
});

test.each([
  [{}, [], 'IdReader'],
  [{ id_photo: 'a' }, [], 'IdPhotoPreview'],
  [{ id_photo: 'a' }, ['id_photo'], 'BackIdReader'],
  [{ id_photo: 'a', id_photo_2: 'b', life_proof_1: 'c' }, ['id_photo', 'id_photo_2'], 'LifeProofMovements'],
])('with the photos %j, of which %j are confirmed, comes %s', (photos, completed, step) => {
  const steps = ['Occupation', ...(ProviderScreens.KYC?.screens ?? []), 'EndWizard'] as const;
  expect(steps[firstOpenStep(steps, photos, completed, 1)]).toBe(step);
});
