import { act, waitFor } from '@testing-library/react-native';
import { getAccountData } from '@/api/actions/accountActions';
import { startValidation } from '@/api/actions/validationActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { emitEvent } from '@/app/shared/events';
import { getValidationStatus } from '@/lib/core/identityCheckStatus';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { startValidation as beginValidation, startReview } from '../../../sandbox/world/validations';
import { identityResource } from './identityResource';
import { useIdentityReview } from './useIdentityReview';

const sandbox = testSandbox();
const MAIL = 'new@zelto.test';

function Home() {
  useIdentityReview();
  return null;
}

const push = () => act(async () => emitEvent('Pushs', { retry: false, payload: {} }));

/** Opens the home screen of a customer whose answers are under review. */
async function openHome(schema: 'FULL' | 'SHORT') {
  await sandbox.signIn(MAIL);
  await store.dispatch(startValidation(schema));
  startReview(sandbox.control.validation(MAIL), sandbox.control.world);
  await store.dispatch(getAccountData(true));
  await renderScreen(Home);
  await waitFor(() => expect(store.getState().validation.data?.process?.status).toBe('PRO'));
}

const endReview = () => sandbox.control.advance({ minutes: 2 });

test('treats a record without a `process` as known and unreviewed', async () => {
  await openHome('FULL');
  const { id } = store.getState().validation.data ?? {};
  const record = { id, validation_code: 'AR_PERSONAL_V2' };
  // Every request gets this response, because the screen's first one may still be running.
  sandbox.control.failNext('/kyc/api/v2/validations/*', 200, record, { times: 'always' });
  await push();
  await waitFor(() => expect(store.getState().validation.data?.process).toBeUndefined());
  expect(identityResource.selectState(store.getState())).toBe('success');
  expect(getValidationStatus(store.getState().validation, store.getState().account)).toBe('UNR');
});

test('updates the account and its features as soon as a push message reports the end of the review', async () => {
  await openHome('FULL');
  endReview();
  await push();
  await waitFor(() => expect(store.getState().account.schema).toBe('FULL'));
  await waitFor(() => expect(sandbox.control.requests('/main/api/v3/features/mobile/')).toHaveLength(1));
});

test('reads the record again at the next push message if the first attempt failed', async () => {
  Object.assign(sandbox.control.customer(MAIL).account, { country: 'BR' });
  await openHome('SHORT');
  endReview();
  sandbox.control.failNext('/kyc/api/v2/validations/*', 503);
  await push();
  await waitFor(() => expect(store.getState().account.data.validation_level).toBe(4));
  await push();
  await waitFor(() => expect(store.getState().validation.data?.process?.status).toBe('OK'));
});

test('updates account and record even if the review ends between the two responses', async () => {
  Object.assign(sandbox.control.customer(MAIL).account, { country: 'BR' });
  await openHome('SHORT');
  const record = sandbox.control.hold('/kyc/api/v2/validations/*');
  await push();
  await record.arrived;
  endReview();
  record.release();
  await waitFor(() => expect(store.getState().validation.data?.process?.status).toBe('OK'));
  await waitFor(() => expect(store.getState().account.data.validation_level).toBe(4));
});

test('an application for the premium programme counts as under review only until it is approved', async () => {
  const { control } = sandbox;
  const customer = control.customer('argentina@zelto.test');
  await sandbox.signIn(customer.email);
  customer.account.is_otc_applicant = true;
  startReview(beginValidation('QUESSA', customer, control.world), control.world);
  await store.dispatch(getAccountData(true));
  await renderScreen(Home);
  const getStatuses = () =>
    store.getState().validation.validationSchemas?.data?.map(({ process }) => process?.status);
  await waitFor(() => expect(getStatuses()).toEqual(['OK', 'PRO']));
  endReview();
  await act(async () => store.dispatch(getAccountData(true)));
  await waitFor(() => expect(getStatuses()).toEqual(['OK', 'OK']));
});
