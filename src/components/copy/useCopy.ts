import { useTranslation } from 'react-i18next';
import { pushAlert } from '@/app/shared/pushAlert';
import { showToast } from '@/app/shared/toast';
import { clipboard } from '@/platform/clipboard';

/**
 * Two ways to copy: each screen keeps to the one in which it tells its user. Both resolve whether there is something on the
 * clipboard now; nothing to copy leaves it as it is.
 */
export function useCopy() {
  const { t } = useTranslation();
  const copy = async (text: string, tell: () => void, write = clipboard.copy) => {
    if (!text) return false;
    try {
      await write(text);
    } catch {
      showToast(t('not_copied'));
      return false;
    }
    tell();
    return true;
  };
  const withToast =
    (write?: typeof clipboard.copy) =>
    (text: string, textToast = t('copied_to_clipboard')) =>
      copy(text, () => showToast(textToast), write);
  return {
    copyWithNotice: (text: string) =>
      copy(text, () => pushAlert(t('copied_to_clipboard'), 'ALERT_TYPE_SUCCESS')),
    copyWithToast: withToast(),
    /** With a toast too: for codes, keys and what is printed on a card. */
    copySecret: withToast(clipboard.copySecret),
  };
}
