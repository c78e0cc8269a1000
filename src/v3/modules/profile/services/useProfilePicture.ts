import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { changeAvatar } from '@/api/actions/userActions';
import { showToast } from '@/app/shared/toast';
import { showUnreadablePhotoError } from '@/app/shared/unreadablePhoto';
import { pickPhoto } from '@/platform/photoPicker';
import { setAskingPermission } from '@/store/appActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

/** In pixels. Enough for the largest place where the picture is shown. */
const PICTURE_WIDTH = 256;
/** The device needs a moment to bring the application back to the foreground. */
const RETURN_TIME_MS = 2000;

export function useProfilePicture() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isSending = useSelector((state: RootState) => state.user.avatar.isLoading);

  const change = async () => {
    // While the photo library is open, the application must not lock as if the customer had left it.
    dispatch(setAskingPermission(true));
    const photo = await pickPhoto({ width: PICTURE_WIDTH }).catch(showUnreadablePhotoError);
    setTimeout(() => dispatch(setAskingPermission(false)), photo ? RETURN_TIME_MS : 0);
    if (!photo) return;
    const picture = `data:${photo.mime};base64,${photo.data}`;
    const { status } = await dispatch(changeAvatar({ path: photo.path, picture }));
    if (status === 'skipped') return;
    const message = t(status === 'done' ? 'profile_picture_changed' : 'profile_picture_not_changed');
    showToast(message);
  };
  return { isSending, change };
}
