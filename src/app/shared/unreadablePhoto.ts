import { i18n } from '@/i18n/i18n';
import { PickerCancelledError } from '@/platform/photoPicker';
import { showToast } from './toast';

/** Says that a photo couldn't be read, unless the customer has left the picker without choosing one. */
export function showUnreadablePhotoError(error: unknown): void {
  if (!(error instanceof PickerCancelledError)) showToast(i18n.t('camera_unreadable_file'));
}
