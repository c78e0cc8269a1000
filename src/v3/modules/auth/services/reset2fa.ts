import { queryOptions } from '@tanstack/react-query';
import { Platform } from 'react-native';
import { confirmFileLink, uploadFileLink, uploadImageToS3 } from '@/api/actions/resetActions';
import { pathSegment } from '@/api/pathSegment';
import { ApiFacade } from '@/api/services/ApiFacade';
import { resetConstants } from '@/store/constants/resetConstants';
import { store } from '@/store/store';

/** The identity check that a recovery link leads to, and the token that gives access to it. */
interface ResetCheck {
  kyc_id: string;
  token: string;
}

const getValidationPath = ({ kyc_id }: ResetCheck) => `api/v2/validations/${encodeURIComponent(kyc_id)}`;

/** Requests the e-mail that starts the recovery of a second factor. */
export const requestReset = (body: { username: string; password: string; reason?: string }) =>
  ApiFacade.postApiPelnaClient('/api/v2/2fa/reset/', body, { withoutSession: true });

/**
 * Query that checks whether a recovery link is still valid. Not cached, because the link expires as soon as
 * its video is handed in.
 */
export const CheckReset2FA = (uuid: string) =>
  queryOptions({
    queryKey: ['CheckReset2FA', uuid],
    queryFn: async () => {
      const response = await ApiFacade.postApiPelnaClient<{ data?: ResetCheck }>(
        `/api/v2/2fa/reset/${pathSegment(uuid, 'text')}/`,
        { source: 'mobile', platform: Platform.OS },
        { withoutSession: true },
      );
      return response.data;
    },
    enabled: uuid !== '',
    gcTime: 0,
  });

/** Query for the sentence that the customer reads aloud in the video. */
export const GetDataFromReset2fa = (check?: ResetCheck) =>
  queryOptions({
    queryKey: ['GetTextToRecording2fa', check?.kyc_id],
    queryFn: async () => {
      if (!check) throw new Error('The reset is not checked yet.');
      const response = await ApiFacade.getApiKycClient<{ sentence: string }>(`${getValidationPath(check)}/`, {
        params: { token: check.token },
      });
      return response.data;
    },
    enabled: check !== undefined,
  });

/** Hands the uploaded video in for review. */
export const FetchFinishReset2fa = (check: ResetCheck) =>
  ApiFacade.postApiKycClient(`${getValidationPath(check)}/to-review/`, undefined, {
    params: { token: check.token },
  });

/** Uploads the video in three steps, each of which needs the one before. Returns false if one fails. */
export async function uploadVideo(check: ResetCheck, video: { uri: string }): Promise<boolean> {
  const linkOutcome = await store.dispatch(uploadFileLink(check.kyc_id, check.token));
  if (linkOutcome?.type !== resetConstants.UPLOAD_FILE_SUCCESS) return false;

  const { url = '', fields } = store.getState().reset.link;
  const formFields = { ...fields, 'Content-Type': 'video/mp4' };
  const uploadOutcome = await store.dispatch(uploadImageToS3(url, video, formFields));
  if (uploadOutcome?.type !== resetConstants.UPLOAD_FILE_S3_SUCCESS) return false;

  const confirmOutcome = await store.dispatch(confirmFileLink(check.kyc_id, check.token));
  return confirmOutcome?.type === resetConstants.CONFIRM_FILE_SUCCESS;
}
