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
import { getNextPin, parseUnlockRecord } from './loginPinModel';
import { countAttempt, isOutOfAttempts } from './tries';
import { giveUpUnlock, showConnectionError, unlockWithCredentials } from './unlock';

/**
 * Whether a biometric prompt is open, or the application is being opened after it or after the PIN. A prompt that
 * never appears counts as open until the next unlock.
 */
let isBeingUnlocked = false;

async function trackUnlock<Result>(step: Promise<Result>): Promise<Result> {
  isBeingUnlocked = true;
  return step.finally(() => {
    isBeingUnlocked = false;
  });
}

/** State and actions of the PIN screen: the entry, its limited tries, and the biometric unlock. */
export function useLoginPin(isModal: boolean) {
  const { t } = useTranslation();
  const biometry = useSelector((state: RootState) => state.biometry);
  const isLoggingIn = useSelector((state: RootState) => state.login.isLoading);
  const isInBackground = useSelector((state: RootState) => state.app.appState === 'background');
  const { biometricsType, biometricsKeysExist, biometrySignatures } = useBiometrics();
  const [pin, setPin] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [isUnlocking, setIsUnlocking] = useState(false);
  // If the session has expired, this screen replaces the one on which the customer is unlocking the application.
  // A second prompt would then start a second login.
  const hasPrompted = useRef(isBeingUnlocked);
  /**
   * Identifies the biometric prompt whose result is still used. A prompt that never appears has no result, so
   * the PIN must not wait for it.
   */
  const pendingPrompt = useRef<object>(undefined);

  const canUseBiometrics = biometricsType !== null && biometricsKeysExist && biometry.bioCredentials !== null;

  /** Opens the application with the stored login, if the passphrase decrypts it. Each call counts as a try. */
  const unlock = async (cipherText: string | null, passphrase: string, onUnreadable?: () => void) => {
    const isAllowed = await countAttempt();
    if (!isAllowed) {
      giveUpUnlock();
      return;
    }
    const record = parseUnlockRecord(cipherText && decryptText(cipherText, passphrase));
    if (!record) {
      onUnreadable?.();
      setError(t('pin_invalid'));
      if (isOutOfAttempts()) giveUpUnlock();
      return;
    }
    store.dispatch(saveData({ pin_tries: 0 }));
    setPin('');
    if (Platform.OS === 'ios') playHaptic('impactMedium');
    const { username, password } = record;
    if (username && password) await unlockWithCredentials({ username, password }, isModal);
    else giveUpUnlock({ removeZeltoCode: true });
    // Reloads the home screen below the PIN screen: its data may be a day old, and its menu may have failed
    // to load.
    if (isModal && !isLocked()) prepareHome();
  };

  const pressKey = async (key: string) => {
    if (isUnlocking) return;
    const newPin = getNextPin(pin, key, error !== null);
    setPin(newPin);
    if (newPin === pin) return;
    setError(null);
    if (!isPinComplete(newPin)) return;
    pendingPrompt.current = undefined;
    setIsUnlocking(true);
    await trackUnlock(unlock(biometry.credentials, newPin)).catch(showConnectionError);
    setIsUnlocking(false);
  };

  const unlockWithBiometrics = async () => {
    if (isUnlocking || pendingPrompt.current) return;
    const thisPrompt = {};
    pendingPrompt.current = thisPrompt;
    const prompt = biometrySignatures({
      message: t(`biometric_join_${biometricsType?.toLowerCase()}`),
      payload: BIOMETRIC_PAYLOAD,
    });
    const result = await trackUnlock(prompt);
    const hasEnteredPin = pendingPrompt.current !== thisPrompt;
    const hasLoggedOut = store.getState().biometry.bioCredentials !== biometry.bioCredentials;
    if (hasEnteredPin || hasLoggedOut) return;

    pendingPrompt.current = undefined;
    setIsUnlocking(true);
    const disableBiometrics = () => store.dispatch(disableBiometricUnlock());
    if (result?.success && result.signature) {
      const opening = unlock(biometry.bioCredentials, result.signature, disableBiometrics);
      await trackUnlock(opening).catch(showConnectionError);
    } else if (result?.isKeyLost) {
      disableBiometrics();
      showLockToast(t('biometrics_changed'));
    } else if (!result) {
      showLockToast(t('biometrics_unavailable'));
    }
    setIsUnlocking(false);
  };

  useEffect(() => {
    // If the tries were used up before the last restart, the customer is told again.
    if (store.getState().biometry.pin_forgot) giveUpUnlock();
  }, []);

  useEffect(() => {
    if (hasPrompted.current || !canUseBiometrics || biometry.pin_forgot) return;
    // A push may have started the application in the background, where the system refuses to show the prompt.
    if (isInBackground) return;
    hasPrompted.current = true;
    unlockWithBiometrics();
  });

  return {
    pin,
    error,
    isBusy: isUnlocking || isLoggingIn,
    canUseBiometrics,
    pressKey,
    clear: () => {
      setPin('');
      setError(null);
    },
    unlockWithBiometrics,
  };
}
