import { i18n } from '@/i18n/i18n';
import { NothingChosen } from '@/platform/photoPicker';
import { showToast } from './toast';

/** For a photo that couldn't be had: whoever has chosen none knows why. */
export function tellUnreadablePhoto(error: unknown): void {
  if (!(error instanceof NothingChosen)) showToast(i18n.t('camera_unreadable_file'));
}
