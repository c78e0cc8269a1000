import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { pushAlert } from '@/app/shared/pushAlert';
import { getToastNorvela } from '@/app/shared/toast';
import { clipboard } from '@/platform/clipboard';

/** Two ways to copy: each screen keeps to the one in which it tells its user. */
export function useCopy() {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  return {
    copyWithNotice: async (text: string) => {
      await clipboard.copy(text);
      pushAlert(t('copied_to_clipboard'), 'ALERT_TYPE_SUCCESS');
    },
    copyWithToast: async (text: string) => {
      await clipboard.copy(text);
      dispatch(getToastNorvela(dispatch, { textToast: t('copied_to_clipboard') }));
    },
  };
}
