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

const validation = ({ kyc_id }: ResetCheck) => `api/v2/validations/${encodeURIComponent(kyc_id)}`;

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
      const body = { source: 'mobile', platform: Platform.OS };
      const path = `/api/v2/2fa/reset/${pathSegment(uuid, 'text')}/`;
      const options = { withoutSession: true };
      return (await ApiFacade.postApiPelnaClient<{ data?: ResetCheck }>(path, body, options)).data;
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
      const params = { token: check.token };
      return (await ApiFacade.getApiKycClient<{ sentence: string }>(`${validation(check)}/`, { params }))
        .data;
    },
    enabled: check !== undefined,
  });

export const FetchFinishReset2fa = (check: ResetCheck) =>
  ApiFacade.postApiKycClient(`${validation(check)}/to-review/`, undefined, {
    params: { token: check.token },
  });

/** Uploads the video in three steps, each of which needs the one before. Returns false if one fails. */
export async function uploadVideo(check: ResetCheck, video: { uri: string }): Promise<boolean> {
  const target = await store.dispatch(uploadFileLink(check.kyc_id, check.token));
  if (target?.type !== resetConstants.UPLOAD_FILE_SUCCESS) return false;
  const { url = '', fields } = store.getState().reset.link;
  const form = { ...fields, 'Content-Type': 'video/mp4' };
  const upload = await store.dispatch(uploadImageToS3(url, video, form));
  if (upload?.type !== resetConstants.UPLOAD_FILE_S3_SUCCESS) return false;
  const outcome = await store.dispatch(confirmFileLink(check.kyc_id, check.token));
  return outcome?.type === resetConstants.CONFIRM_FILE_SUCCESS;
}
