import { recordingPermissions } from '@/platform/recordingPermissions';

type Translate = (key: string) => string;
/**
 * Receives true while a system prompt is open. The application then locks later than usual, because the user
 * hasn't left it.
 */
type SetAskingPermission = (isAsking: boolean) => void;

/** Asks for permission to use the microphone. Resolves to whether the user has granted it. */
export async function requestMicrophone(
  t: Translate,
  setAskingPermission: SetAskingPermission,
): Promise<boolean> {
  const reason = {
    title: t('audio_permission'),
    message: t('audio_permission_description'),
    buttonPositive: t('permission_ok'),
    buttonNegative: t('permission_denied'),
  };
  setAskingPermission(true);
  const isAllowed = await recordingPermissions.requestMicrophone(reason).catch(() => false);
  setAskingPermission(false);
  return isAllowed;
}

/** Asks for the camera, then the microphone, before the camera opens. The camera reports refusals itself. */
export async function requestCameraAndMicrophone(
  t: Translate,
  setAskingPermission: SetAskingPermission,
): Promise<void> {
  setAskingPermission(true);
  await recordingPermissions.requestCamera().catch(() => undefined);
  await requestMicrophone(t, setAskingPermission);
}
