import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { checkCanQuessaUpgrade, getQuessaUpgradeStartValidation } from './premium';

const sandbox = testSandbox();

const full = { schema: 'FULL', status: 'OK' };

test.each([
  ['a full validation', true, false, [full], true],
  ['one for the programme that waits', true, false, [full, { schema: 'QUESSA', status: 'UNR' }], true],
  ['one for the programme that has passed', true, false, [full, { schema: 'QUESSA', status: 'OK' }], false],
  ['a full validation in review', true, false, [{ schema: 'FULL', status: 'UNR' }], false],
  ['a short one', true, false, [{ schema: 'SHORT', status: 'OK' }], false],
  ['none', true, false, [], false],
  ['a full one, but no application', false, false, [full], false],
  ['a full one, as a member', true, true, [full], false],
])('decides about the upgrade if the last validation is %s', (_what, isApplicant, isMember, schemas, may) => {
  expect(checkCanQuessaUpgrade(isApplicant, isMember, schemas)).toBe(may);
});

test('tells the customer that a review is in progress if no validation can be started', async () => {
  await sandbox.signIn('new@zelto.test');
  expect(await store.dispatch(getQuessaUpgradeStartValidation())).toBeUndefined();
  expect(store.getState().toast_norvela.textToast).toBe('validation_processing_subtitle');
});
