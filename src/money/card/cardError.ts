import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { AppThunk } from '@/store/store';

const getErrorCode = (body: unknown) =>
  typeof body === 'object' && body !== null && 'detail' in body ? body.detail : undefined;

/** Shows a toast for a refusal by the card service, with the text for its error code if there is one. */
export const showZeltoCardError =
  (failure: { data?: unknown }): AppThunk =>
  () => {
    const key = `zelto_card_toast_${getErrorCode(failure.data)}`;
    showToast(i18n.exists(key) ? i18n.t(key) : i18n.t('error_handler_title'));
  };
