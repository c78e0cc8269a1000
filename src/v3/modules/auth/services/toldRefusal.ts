import type { ApiAnswer } from '@/api/request/answer';
import { i18n } from '@/i18n/i18n';
import { showToast } from './showToast';

/**
 * For requests that need no session: the request layer takes a 401 for the end of one and keeps silent, but here it
 * refuses what the user has asked for, and he must hear of it.
 */
export async function toldRefusal<Data>(
  request: Promise<ApiAnswer<Data> | undefined>,
  textKey = 'error_handler_title',
): Promise<ApiAnswer<Data> | undefined> {
  const answer = await request;
  if (!answer) showToast(i18n.t(textKey));
  return answer;
}
