import { useTranslation } from 'react-i18next';
import { pushAlert } from '@/app/shared/pushAlert';
import { showToast } from '@/app/shared/toast';
import { clipboard } from '@/platform/clipboard';

/**
 * Returns functions that copy a text and confirm it by an alert or a toast. Each screen uses the kind in
 * which it shows its other messages. The functions resolve to whether the text was copied. An empty text
 * leaves the clipboard as it is.
 */
export function useCopy() {
  const { t } = useTranslation();

  const copy = async (text: string, showConfirmation: () => void, writeToClipboard = clipboard.copy) => {
    if (!text) return false;
    try {
      await writeToClipboard(text);
    } catch {
      showToast(t('not_copied'));
      return false;
    }
    showConfirmation();
    return true;
  };
  const createCopyWithToast =
    (writeToClipboard?: typeof clipboard.copy) =>
    (text: string, textToast = t('copied_to_clipboard')) =>
      copy(text, () => showToast(textToast), writeToClipboard);

  return {
    copyWithAlert: (text: string) =>
      copy(text, () => pushAlert(t('copied_to_clipboard'), 'ALERT_TYPE_SUCCESS')),
    copyWithToast: createCopyWithToast(),
    /**
     * Like `copyWithToast`, for codes, keys and the data of a card: marks the text as sensitive or lets it
     * expire, if the platform can.
     */
    copySecret: createCopyWithToast(clipboard.copySecret),
  };
}
