import { store } from '@/store/store';
import { answeringTimers, testSandbox } from '../testing/testSandbox';
import { confirmFileLink, uploadFileLink, uploadImageToS3 } from './resetActions';
import { startValidation, uploadPhotoValidation } from './validationActions';

jest.mock('@/platform/formFile', () => require('@/platform/formFile.web'));

const sandbox = testSandbox();
const file = 'data:video/mp4;base64,AAAA';

beforeEach(() => sandbox.signIn('argentina@zelto.test'));
afterEach(() => jest.useRealTimers());

test('uploads a photo of the identity check over a connection that needs two minutes for it', async () => {
  await sandbox.signIn('new@zelto.test');
  const { data } = await store.dispatch(startValidation('FULL'));
  jest.useFakeTimers(answeringTimers);
  const slow = sandbox.control.hold('*/photos/');
  const photo = `data:image/jpeg;base64,${'A'.repeat(1_000_000)}`;
  const uploading = store.dispatch(uploadPhotoValidation(String(data.kyc_id), { id_photo: photo }));
  await slow.arrived;
  await jest.advanceTimersByTimeAsync(2 * 60_000);
  slow.release();
  expect((await uploading).status).toBe('done');
});

describe('the video of a second-factor reset', () => {
  const validation = () => sandbox.control.customer('argentina@zelto.test').account.kyc_id ?? '';

  async function upload(more: Record<string, string>) {
    const link = await store.dispatch(uploadFileLink(validation(), 'token'));
    const { url = '', fields } = link.status === 'done' ? link.payload.data : {};
    return store.dispatch(uploadImageToS3(url, { uri: file }, { ...fields, ...more }));
  }

  test('is uploaded with the fields that the storage requires, and confirmed', async () => {
    // The storage service responds with XML or with an empty body.
    sandbox.control.failNext('/uploads/*', 201, '<PostResponse/>', { processed: true });
    expect((await upload({ 'Content-Type': 'video/mp4' }))?.type).toBe('UPLOAD_FILE_SUCCESS_S3_RESET');
    const confirmation = await store.dispatch(confirmFileLink(validation(), 'token'));
    expect(confirmation?.type).toBe('CONFIRM_FILE_SUCCESS_RESET');
  });

  test('is uploaded over a connection that needs nine minutes for it', async () => {
    jest.useFakeTimers(answeringTimers);
    const slow = sandbox.control.hold('/uploads/*');
    const uploading = upload({ 'Content-Type': 'video/mp4' });
    await slow.arrived;
    await jest.advanceTimersByTimeAsync(9 * 60_000);
    slow.release();
    expect((await uploading)?.type).toBe('UPLOAD_FILE_SUCCESS_S3_RESET');
  });

  test("doesn't count as uploaded if the storage refuses it", async () => {
    expect((await upload({ 'Content-Type': 'image/png' }))?.type).toBe('UPLOAD_FILE_FAILURE_S3_RESET');
  });
});
