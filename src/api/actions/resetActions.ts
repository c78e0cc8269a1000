import { appendFile } from '@/platform/formFile';
import { lifeProof } from '@/store/constants/capture';
import { resetConstants } from '@/store/constants/resetConstants';
import type { AppAction } from '@/store/slice';
import type { ResetState } from '@/store/slices/reset';
import { endpoints } from '../endpoints';
import { load } from '../load';

const { LIFE_PROOF_RESET_FIELD } = lifeProof;

/** Videos take their time on a telephone's connection. */
const UPLOAD_TIME_LIMIT = 10 * 60_000;

const withToken = (url: string, token: string) => `${url}?token=${encodeURIComponent(token)}`;

/** Asks where the video of a second-factor reset is to be uploaded. `token` comes from the reset's link. */
export const uploadFileLink = (validationId: string, token: string, field_name = LIFE_PROOF_RESET_FIELD) =>
  load({
    request: resetConstants.UPLOAD_FILE_REQUEST,
    send: (api) =>
      api.put<ResetState['link']>(withToken(endpoints.uploadFilesKYC(validationId), token), { field_name }),
    success: resetConstants.UPLOAD_FILE_SUCCESS,
    failure: resetConstants.UPLOAD_FILE_FAILURE,
  });

/**
 * Sends the video to the storage, with the fields that it demands in their order and the file after them. The storage
 * is a stranger: it gets none of our headers, and its failures have no words for the user.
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
    config: async () => ({ headers: {}, timeout: UPLOAD_TIME_LIMIT, ignoresBody: true }),
    handleErrors: false,
  });

/** Tells the validation that the video is there. */
export const confirmFileLink = (validationId: string, token: string, field_name = LIFE_PROOF_RESET_FIELD) =>
  load({
    request: resetConstants.CONFIRM_FILE_REQUEST,
    send: (api) =>
      api.put<ResetState['confirm']>(withToken(endpoints.confirmFilesKYC(validationId), token), {
        field_name,
      }),
    success: resetConstants.CONFIRM_FILE_SUCCESS,
    failure: resetConstants.CONFIRM_FILE_FAILURE,
  });

/** A file by its address, wherever it lies. */
export const getBlob = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

export const saveData = (data: Partial<ResetState['stored']>): AppAction => ({
  type: resetConstants.SAVE_DATA,
  payload: { data },
});

export const resetReducer = (): AppAction => ({ type: resetConstants.RESET_REDUCER, payload: {} });
