import { useTranslation } from 'react-i18next';
import { pushAlert } from '@/app/shared/pushAlert';
import { showToast } from '@/app/shared/toast';
import { clipboard } from '@/platform/clipboard';

/**
 * Two ways to copy: each screen keeps to the one in which it tells its user. Nothing to copy leaves the clipboard as it
 * is.
 */
export function useCopy() {
  const { t } = useTranslation();
  const copy = async (text: string, tell: () => void) => {
    if (!text) return;
    await clipboard.copy(text);
    tell();
  };
  return {
    copyWithNotice: (text: string) =>
      copy(text, () => pushAlert(t('copied_to_clipboard'), 'ALERT_TYPE_SUCCESS')),
    copyWithToast: (text: string, textToast = t('copied_to_clipboard')) =>
      copy(text, () => showToast(textToast)),
  };
}
