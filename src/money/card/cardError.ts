import { getToastNorvela } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { AppAction } from '@/store/slice';
import { store } from '@/store/store';

const codeOf = (body: unknown) =>
  typeof body === 'object' && body !== null && 'detail' in body ? body.detail : undefined;

/** The toast for a refusal of the card service, which names its reason by a code. */
export function showZeltoCardError(failure: { data?: unknown }): AppAction {
  const key = `zelto_card_toast_${codeOf(failure.data)}`;
  const textToast = i18n.exists(key) ? i18n.t(key) : i18n.t('error_handler_title');
  return getToastNorvela(store.dispatch, { textToast });
}
