import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { AppThunk } from '@/store/store';

const codeOf = (body: unknown) =>
  typeof body === 'object' && body !== null && 'detail' in body ? body.detail : undefined;

/** Tells of a refusal of the card service, which names its reason by a code. */
export const showZeltoCardError =
  (failure: { data?: unknown }): AppThunk =>
  () => {
    const key = `zelto_card_toast_${codeOf(failure.data)}`;
    showToast(i18n.exists(key) ? i18n.t(key) : i18n.t('error_handler_title'));
  };
