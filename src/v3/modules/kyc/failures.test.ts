import { testSandbox } from '@/api/testing/testSandbox';
import { press, type } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { renderRoute } from '@/testing/renderRoute';
import { applicants } from '../../../../sandbox/services/kyc/applicant';
import { startValidation } from '../../../../sandbox/world/validations';

jest.mock('@/platform/camera', () => require('@/components/capture/testCamera'));
jest.mock('./services/ding', () => ({ ding: jest.fn() }));

const sandbox = testSandbox();
const MAIL = 'new@zelto.test';
const proceed = () => press('btn-continue');

/** Opens the identity check of a customer whose earlier one was refused, so that the forms are filled in. */
async function openFilledCheck() {
  const refused = startValidation('FULL', sandbox.control.customer(MAIL), sandbox.control.world);
  const { personal, address, occupation } = applicants.AR;
  Object.assign(refused.answers, personal, address, occupation);
  refused.status = 'DIS';
  await sandbox.signIn(MAIL);
  await renderRoute({ name: 'AccountValidation' });
  await press('btn-account-activation-begin');
}

testRequests(sandbox, [
  {
    name: 'beginning of the identity check',
    customer: 'new',
    open: { name: 'SettingsPersonalData' },
    async send() {
      await press('btn-settings-data-start-validation');
      await press('btn-account-activation-begin');
      await press('check-terms');
      await press('check-law');
      await proceed();
    },
    request: 'POST /api/v3/accounts/startvalidation/',
    result: 'input-first_name',
    isRepeatable: true,
  },
  {
    name: 'answers of the identity check',
    open: openFilledCheck,
    fill: () => type('input-first_name', 'Norma'),
    send: proceed,
    request: 'PUT /api/v2/validations/*/personal/',
    result: "What's your address?",
    isRepeatable: true,
  },
  {
    name: 'code for the phone number',
    open: openFilledCheck,
    async fill() {
      for (let form = 0; form < 4; form += 1) await proceed();
      await type('Phone', '1122334455');
      await proceed();
    },
    async send() {
      await type('input-otp', sandbox.control.lastMessage(MAIL, 'sms')?.code ?? '');
      await proceed();
    },
    request: 'POST /api/v1/validations/*/phone/',
    result: 'camera',
  },
]);

testScreens(sandbox, [{ open: { name: 'SettingsPersonalData' } }]);
