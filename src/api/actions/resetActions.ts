import { appendFile } from '@/platform/formFile';
import { livenessCheck } from '@/store/constants/capture';
import { resetConstants } from '@/store/constants/resetConstants';
import type { AppAction } from '@/store/slice';
import type { ResetState } from '@/store/slices/reset';
import { endpoints } from '../endpoints';
import { load } from '../load';

const { LIFE_PROOF_RESET_FIELD } = livenessCheck;

/** Uploading a video takes long on a mobile connection. */
const UPLOAD_TIMEOUT_MS = 10 * 60_000;

const addToken = (url: string, token: string) => `${url}?token=${encodeURIComponent(token)}`;

/**
 * Requests the URL to which the video of a second-factor reset is uploaded. The back end returns `token` when
 * the link of the reset is checked.
 */
export const uploadFileLink = (validationId: string, token: string, field_name = LIFE_PROOF_RESET_FIELD) =>
  load({
    request: resetConstants.UPLOAD_FILE_REQUEST,
    send: (api) =>
      api.put<ResetState['link']>(addToken(endpoints.uploadFilesKYC(validationId), token), { field_name }),
    success: resetConstants.UPLOAD_FILE_SUCCESS,
    failure: resetConstants.UPLOAD_FILE_FAILURE,
  });

/**
 * Uploads the video to the storage service. The form contains the fields that the service requires, in their
 * order, and then the file. The service is a third party, so it gets none of our headers, and its error
 * messages aren't shown to the customer.
 */
export const uploadImageToS3 = (
  uploadUrl: string,
  { uri }: { uri: string },
  fields: Record<string, string>,
) =>
  load({
    request: resetConstants.UPLOAD_FILE_S3_REQUEST,
    send: async (api) => {
      const form = new FormData();
      for (const [name, value] of Object.entries(fields)) form.append(name, value);
      await appendFile(form, 'file', { uri, name: 'reset_video.mp4', type: 'video/mp4' });
      return api.request(uploadUrl, { method: 'POST', body: form });
    },
    success: () => ({ type: resetConstants.UPLOAD_FILE_S3_SUCCESS, payload: { data: undefined } }),
    failure: () => ({ type: resetConstants.UPLOAD_FILE_S3_FAILURE, payload: { error: undefined } }),
    config: async () => ({ headers: {}, timeout: UPLOAD_TIMEOUT_MS, ignoresBody: true }),
    handleErrors: false,
  });

/** Tells the back end that the video has been uploaded. */
export const confirmFileLink = (validationId: string, token: string, field_name = LIFE_PROOF_RESET_FIELD) =>
  load({
    request: resetConstants.CONFIRM_FILE_REQUEST,
    send: (api) =>
      api.put<ResetState['confirm']>(addToken(endpoints.confirmFilesKYC(validationId), token), {
        field_name,
      }),
    success: resetConstants.CONFIRM_FILE_SUCCESS,
    failure: resetConstants.CONFIRM_FILE_FAILURE,
  });

/** Reads the file at a URL, whether it is remote or on the device. */
export const getBlob = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

export const saveData = (data: Partial<ResetState['stored']>): AppAction => ({
  type: resetConstants.SAVE_DATA,
  payload: { data },
});

export const resetReducer = (): AppAction => ({ type: resetConstants.RESET_REDUCER, payload: {} });
