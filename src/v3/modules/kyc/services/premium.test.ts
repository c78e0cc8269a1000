import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { checkCanQuessaUpgrade, getQuessaUpgradeStartValidation } from './premium';

const sandbox = testSandbox();

const full = { schema: 'FULL', status: 'OK' };

test.each([
  ['a full validation', true, false, [full], true],
  ['an open validation for the programme', true, false, [full, { schema: 'QUESSA', status: 'UNR' }], true],
  ['a passed validation for the programme', true, false, [full, { schema: 'QUESSA', status: 'OK' }], false],
  ['an open full validation', true, false, [{ schema: 'FULL', status: 'UNR' }], false],
  ['a short validation', true, false, [{ schema: 'SHORT', status: 'OK' }], false],
  ['no validation', true, false, [], false],
  ['a full validation without an application', false, false, [full], false],
  ['a full validation, if already a member', true, true, [full], false],
])('decides whether the customer can upgrade after %s', (_what, isApplicant, isMember, schemas, may) => {
  expect(checkCanQuessaUpgrade(isApplicant, isMember, schemas)).toBe(may);
});

test('tells the customer that a review is in progress if no validation can be started', async () => {
  await sandbox.signIn('new@zelto.test');
  expect(await store.dispatch(getQuessaUpgradeStartValidation())).toBeUndefined();
  expect(store.getState().toast_norvela.textToast).toBe('validation_processing_subtitle');
});
