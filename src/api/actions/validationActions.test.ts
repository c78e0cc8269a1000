import { waitFor } from '@testing-library/react-native';
import { store } from '@/store/store';
import { startReview } from '../../../sandbox/world/validations';
import { testSandbox } from '../testing/testSandbox';
import { getAccountData } from './accountActions';
import {
  getAccountValidation,
  getAccountValidationSchemas,
  getOccupations,
  putAccountValidationV2,
  setupProvider,
  startValidation,
  uploadPhotoValidation,
} from './validationActions';

const sandbox = testSandbox();
const slice = () => store.getState().validation;

async function begin(): Promise<string> {
  await sandbox.signIn('new@zelto.test');
  const { data } = await store.dispatch(startValidation('FULL'));
  return String(data.kyc_id);
}

test.each([
  [{ days: 3, hours: 2, minutes: 0 }, '3 days'],
  [{ days: 1, hours: 0, minutes: 0 }, '1 day'],
  [{ days: 0, hours: 1, minutes: 30 }, '1 hour'],
  [{ days: 0, hours: 0, minutes: 0 }, '0 minute'],
  [undefined, '1 day'],
])('describes a review time of %j as %s', async (estimate, text) => {
  const id = await begin();
  const path = '/api/v2/validations/average/*';
  sandbox.control.failNext(path, estimate ? 200 : 503, estimate);
  await store.dispatch(getAccountValidation(id));
  await waitFor(() => expect(slice().estimatedTime).toBe(text));
});

test('stores the first error of the first field when a step is refused', async () => {
  const id = await begin();
  sandbox.control.failNext('*/address/', 400, { address: ['No such street', 'Too long'], city: ['Unknown'] });
  const outcome = await store.dispatch(putAccountValidationV2(id, {}, 'address'));
  expect(outcome).toMatchObject({
    type: 'FAILURE_PUT_ACCOUNT_VALIDATION',
    fieldErrors: { address: 'No such street', city: 'Unknown' },
  });
  expect(slice().error).toBe('No such street');
});

test('keeps a photo that was saved while the record was being read', async () => {
  const id = await begin();
  const path = `/kyc/api/v2/validations/${id}/`;
  const held = sandbox.control.hold(path, { method: 'GET', processed: true });
  const reading = store.dispatch(getAccountValidation(id));
  await held.arrived;
  await store.dispatch(uploadPhotoValidation(id, { id_photo: 'data:image/jpeg;base64,AAAA' }));
  held.release();
  await reading;
  expect(slice().data?.id_photo).toEqual(expect.any(String));
});

test('stores the new validation even if the account was requested before it began', async () => {
  await sandbox.signIn('new@zelto.test');
  await store.dispatch(getAccountData(true));
  const held = sandbox.control.hold('*/accounts/me/', { status: 200, body: store.getState().account.data });
  const reading = store.dispatch(getAccountData(true));
  await held.arrived;
  const { data } = await store.dispatch(startValidation('FULL'));
  held.release();
  await reading;
  expect(store.getState().account.data.kyc_id).toBe(data.kyc_id);
});

test('keeps the result of a review when an earlier response arrives later', async () => {
  const id = await begin();
  const { control } = sandbox;
  startReview(control.validation('new@zelto.test'), control.world);
  const held = control.hold(`/kyc/api/v2/validations/${id}/`, { method: 'GET', processed: true });
  const reading = store.dispatch(getAccountValidation(id));
  await held.arrived;
  control.advance({ minutes: 2 });
  await store.dispatch(getAccountValidation(id));
  expect(slice().data?.process?.status).toBe('OK');
  held.release();
  await reading;
  expect(slice().data?.process?.status).toBe('OK');
});

test.each([
  [404, true],
  [429, false],
  [503, false],
])('keeps the stored record after a response with status %i', async (httpStatus, isRecordRefused) => {
  const id = await begin();
  await store.dispatch(getAccountValidation(id));
  const record = slice().data;
  sandbox.control.failNext(`/kyc/api/v2/validations/${id}/`, httpStatus);
  expect(await store.dispatch(getAccountValidation(id))).toMatchObject({
    type: 'FAILURE_GET_ACCOUNT_VALIDATION',
    isRecordRefused,
  });
  expect(slice().data).toBe(record);
});

test('returns empty results if the back end refuses the session', async () => {
  const id = await begin();
  sandbox.control.fault('/api/*', { times: 'always', status: 401, body: {} });
  expect((await store.dispatch(startValidation('FULL'))).data.kyc_id).toBeUndefined();
  expect(await store.dispatch(setupProvider(id))).toBeNull();
  expect(await getOccupations('net_income', 'AR')).toEqual([]);
});

test("stores no validations of an account if one of them can't be loaded", async () => {
  await begin();
  sandbox.control.customer('new@zelto.test').account.schemas.push({
    schema: 'SHORT',
    status: 'DIS',
    kyc_id: 'gone',
  });
  await store.dispatch(getAccountData(true));
  store.dispatch(getAccountValidationSchemas());
  await waitFor(() => expect(slice().validationSchemas.loading).toBe(false));
  expect(slice().validationSchemas.data).toEqual([]);
});
