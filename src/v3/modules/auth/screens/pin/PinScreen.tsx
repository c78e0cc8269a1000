import { useLayoutEffect } from 'react';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { setCredentials } from '@/app/shared/unlock';
import { type FlowStep, ProgressSteps } from '@/components/ProgressSteps';
import { store } from '@/store/store';
import { useBiometrics } from '../../services/biometrics';
import { getSignedInCredentials } from '../../services/credentials';
import { logout } from '../../services/logout';
import { PINCode } from './PINCode';
import { PINCodeRepeat } from './PINCodeRepeat';
import { WelcomePin } from './WelcomePin';

export const steps: FlowStep[] = [
  { name: 'welcome_pin', page: WelcomePin, back: false, displayAsView: true },
  { name: 'pin_code', page: PINCode, displayAsView: true },
  { name: 'pin_code_repeat', page: PINCodeRepeat, displayAsView: true },
];

/** Stores the login of this session, encrypted with the new PIN. Returns false if login or PIN is missing. */
function storeLoginWithPin(): boolean {
  const { login, biometry } = store.getState();
  const credentials = getSignedInCredentials(login);
  if (!credentials || !biometry.pin) return false;
  store.dispatch(setCredentials(credentials, biometry.pin));
  return true;
}

/** Screen that asks for a new PIN after every login on a device without one. The customer can't skip it. */
export default function PinScreen() {
  const { biometricsAvailable, biometricsType } = useBiometrics();
  // Layout effects run before effects, so this event is logged before the view event of the first step.
  useLayoutEffect(() => {
    logEvent(actionEvent('start_confirm_pin'));
  }, []);

  const handleFinish = async () => {
    if (!storeLoginWithPin()) {
      await store.dispatch(logout(true));
      navigationService.navigateAndReset('Onboarding');
    } else if (biometricsAvailable && biometricsType) {
      navigationService.navigateAndReset('Biometric', { biometryType: biometricsType });
    } else {
      navigationService.navigateAndReset('HomeLoader');
    }
  };

  return <ProgressSteps steps={steps} alwaysBack onFinish={handleFinish} />;
}
