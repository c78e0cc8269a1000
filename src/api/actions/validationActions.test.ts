import { waitFor } from '@testing-library/react-native';
import { store } from '@/store/store';
import { review } from '../../../sandbox/world/validations';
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
])('a review of %j takes %s', async (estimate, text) => {
  const id = await begin();
  const path = '/api/v2/validations/average/*';
  sandbox.control.failNext(path, estimate ? 200 : 503, estimate);
  await store.dispatch(getAccountValidation(id));
  await waitFor(() => expect(slice().estimatedTime).toBe(text));
});

test('a refused step leaves the first words about its first field', async () => {
  const id = await begin();
  sandbox.control.failNext('*/address/', 400, { address: ['No such street', 'Too long'], city: ['Unknown'] });
  const outcome = await store.dispatch(putAccountValidationV2(id, {}, 'address'));
  expect(outcome).toMatchObject({
    type: 'FAILURE_PUT_ACCOUNT_VALIDATION',
    fieldErrors: { address: 'No such street', city: 'Unknown' },
  });
  expect(slice().error).toBe('No such street');
});

test('a photo that was saved while the record was being read is not forgotten', async () => {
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

test('an account that was read before the check began knows of it all the same', async () => {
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

test('the end of a review stays known when an older answer comes late', async () => {
  const id = await begin();
  const { control } = sandbox;
  review(control.validation('new@zelto.test'), control.world);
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
  [400, 'done'],
  [403, 'done'],
  [404, 'done'],
  [503, 'unknown'],
])('a record that is answered with %i is none, or may come later', async (status, ended) => {
  const id = await begin();
  sandbox.control.failNext(`/kyc/api/v2/validations/${id}/`, status);
  expect(await store.dispatch(getAccountValidation(id))).toMatchObject({ ended });
});

test('a session that the back end refuses ends every call without a crash', async () => {
  const id = await begin();
  sandbox.control.fault('/api/*', { times: 'always', status: 401, body: {} });
  expect((await store.dispatch(startValidation('FULL'))).data.kyc_id).toBeUndefined();
  expect(await store.dispatch(setupProvider(id))).toBeNull();
  expect(await getOccupations('net_income', 'AR')).toEqual([]);
});

test('the validations of an account are there together or not at all', async () => {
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
