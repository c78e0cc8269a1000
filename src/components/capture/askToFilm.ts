import { filmPermissions } from '@/platform/filmPermissions';

type Translate = (key: string) => string;
/** A system prompt is up: the application isn't left, though it looks like it. */
type SetAskingPermission = (isAsking: boolean) => void;

/** Whether the microphone is allowed. */
export async function askForSound(t: Translate, setAskingPermission: SetAskingPermission): Promise<boolean> {
  const reason = {
    title: t('audio_permission'),
    message: t('audio_permission_description'),
    buttonPositive: t('permission_ok'),
    buttonNegative: t('permission_denied'),
  };
  setAskingPermission(true);
  const isAllowed = await filmPermissions.askForSound(reason).catch(() => false);
  setAskingPermission(false);
  return isAllowed;
}

/** Before the camera opens: camera and microphone, one after the other. What is refused, the camera tells. */
export async function askToFilm(t: Translate, setAskingPermission: SetAskingPermission): Promise<void> {
  setAskingPermission(true);
  await filmPermissions.askForCamera().catch(() => undefined);
  await askForSound(t, setAskingPermission);
}
