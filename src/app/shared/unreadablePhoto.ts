import { i18n } from '@/i18n/i18n';
import { NothingChosen } from '@/platform/photoPicker';
import type { AppThunk } from '@/store/store';
import { getToastNorvela } from './toast';

/** For a photo that couldn't be had: whoever has chosen none knows why. */
export const tellUnreadablePhoto =
  (error: unknown): AppThunk =>
  (dispatch) => {
    if (error instanceof NothingChosen) return;
    dispatch(getToastNorvela(dispatch, { textToast: i18n.t('camera_unreadable_file') }));
  };
