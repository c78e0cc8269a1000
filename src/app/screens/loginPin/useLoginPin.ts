import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform } from 'react-native';
import { useSelector } from 'react-redux';
import { prepareHome } from '@/app/navigation/home';
import { isLocked } from '@/app/shared/showWhenVisible';
import { showLockToast } from '@/app/shared/toast';
import { BIOMETRIC_PAYLOAD, saveData } from '@/app/shared/unlock';
import { playHaptic } from '@/platform/haptics';
import { decryptText } from '@/platform/passphraseCipher';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { disableBiometricUnlock, useBiometrics } from '@/v3/modules/auth/services/biometrics';
import { isPinComplete } from '@/v3/modules/auth/services/pinEntry';
import { nextEntry, parseUnlockRecord } from './loginPinModel';
import { countAttempt, isOutOfAttempts } from './tries';
import { giveUpUnlock, openWith, tellConnectionProblem } from './unlock';

/** State and actions of the PIN screen: the entry, its limited tries, and the biometric unlock. */
export function useLoginPin(isModal: boolean) {
  const { t } = useTranslation();
  const biometry = useSelector((state: RootState) => state.biometry);
  const loggingIn = useSelector((state: RootState) => state.login.isLoading);
  const isInBackground = useSelector((state: RootState) => state.app.appState === 'background');
  const { biometricsType, biometricsKeysExist, biometrySignatures } = useBiometrics();
  const [pin, setPin] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [busy, setBusy] = useState(false);
  const prompted = useRef(false);
  /**
   * The biometric prompt whose answer is still used. A prompt that never appears is never answered, so the
   * PIN must not wait for it.
   */
  const prompt = useRef<object>(undefined);

  const fail = () => {
    setError(t('pin_invalid'));
    if (isOutOfAttempts()) giveUpUnlock(false);
  };

  const unlock = async (cipherText: string | null, passphrase: string, onUnreadable: () => void) => {
    if (!(await countAttempt())) {
      giveUpUnlock(false);
      return;
    }
    const record = parseUnlockRecord(cipherText && decryptText(cipherText, passphrase));
    if (!record) {
      onUnreadable();
      fail();
      return;
    }
    store.dispatch(saveData({ pin_tries: 0 }));
    setPin('');
    if (Platform.OS === 'ios') playHaptic('impactMedium');
    const { username, password } = record;
    if (username && password) await openWith({ username, password }, isModal);
    else giveUpUnlock(true);
    // Reloads the home screen below the PIN screen: its data may be a day old, and its menu may have failed
    // to load.
    if (isModal && !isLocked()) prepareHome();
  };

  const pressKey = async (key: string) => {
    if (busy) return;
    const next = nextEntry(pin, key, error !== null);
    setPin(next);
    if (next !== pin) setError(null);
    if (!isPinComplete(next) || next === pin) return;
    prompt.current = undefined;
    setBusy(true);
    await unlock(biometry.credentials, next, () => undefined).catch(tellConnectionProblem);
    setBusy(false);
  };

  const canUseBiometrics = biometricsType !== null && biometricsKeysExist && biometry.bioCredentials !== null;

  const unlockWithBiometrics = async () => {
    if (busy || prompt.current) return;
    const thisPrompt = {};
    prompt.current = thisPrompt;
    const answer = await biometrySignatures({
      message: t(`biometric_join_${biometricsType?.toLowerCase()}`),
      payload: BIOMETRIC_PAYLOAD,
    });
    // The customer has entered the PIN or logged out meanwhile.
    if (prompt.current !== thisPrompt || store.getState().biometry.bioCredentials !== biometry.bioCredentials)
      return;
    prompt.current = undefined;
    setBusy(true);
    const forget = () => store.dispatch(disableBiometricUnlock());
    if (answer?.success && answer.signature) {
      await unlock(biometry.bioCredentials, answer.signature, forget).catch(tellConnectionProblem);
    } else if (answer?.isKeyLost) {
      forget();
      showLockToast(t('biometrics_changed'));
    } else if (!answer) showLockToast(t('biometrics_unavailable'));
    setBusy(false);
  };

  useEffect(() => {
    // If the tries were used up before the last restart, the customer is told again.
    if (store.getState().biometry.pin_forgot) giveUpUnlock(false);
  }, []);

  useEffect(() => {
    // A push may have started the application in the background, where the system refuses to show the prompt.
    if (isInBackground || !canUseBiometrics || prompted.current || biometry.pin_forgot) return;
    prompted.current = true;
    unlockWithBiometrics();
  });

  return {
    pin,
    error,
    busy: busy || loggingIn,
    canUseBiometrics,
    pressKey,
    clear: () => {
      setPin('');
      setError(null);
    },
    unlockWithBiometrics,
  };
}
