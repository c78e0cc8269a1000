import { useEffect } from 'react';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { setCredentials } from '@/app/shared/unlock';
import { type FlowStep, ProgressSteps } from '@/components/ProgressSteps';
import { store } from '@/store/store';
import { typedCredentials } from '../../services/credentials';
import { logout } from '../../services/logout';
import { PINCode } from './PINCode';
import { PINCodeRepeat } from './PINCodeRepeat';
import { WelcomePin } from './WelcomePin';

export const steps: FlowStep[] = [
  { name: 'welcome_pin', page: WelcomePin, back: false, displayAsView: true },
  { name: 'pin_code', page: PINCode, displayAsView: true },
  { name: 'pin_code_repeat', page: PINCodeRepeat, displayAsView: true },
];

/** Locks the login of this session behind the PIN that was just set. */
async function finish(): Promise<void> {
  const { login, biometry } = store.getState();
  const credentials = typedCredentials(login);
  if (!credentials || !biometry.pin) {
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
    return;
  }
  store.dispatch(setCredentials(credentials, biometry.pin));
  navigationService.navigateAndReset('HomeLoader');
}

/** Asked after every login on a device that has no PIN yet. There is no way round it. */
export default function PinScreen() {
  useEffect(() => {
    logEvent(actionEvent('start_confirm_pin'));
  }, []);
  return <ProgressSteps steps={steps} alwaysBack onFinish={finish} />;
}
