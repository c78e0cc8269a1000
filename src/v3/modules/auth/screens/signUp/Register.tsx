import { useEffect, useState } from 'react';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { navigationService, useRouteParams, whenRegistered } from '@/app/shared/navigation';
import { type FlowStep, ProgressSteps } from '@/components/ProgressSteps';
import { store } from '@/store/store';
import { registerAction } from '../../services/registerActions';
import { CountryStep } from './CountryStep';
import { PasswordStep } from './PasswordStep';
import { PromotionSheet } from './PromotionSheet';

export const steps: FlowStep[] = [
  { name: 'register_password', page: PasswordStep, showProgress: true, cancel: false },
  { name: 'register_country', page: CountryStep, showProgress: true, cancel: false },
];

async function signUp(referralCode?: string): Promise<void> {
  const { stored, theme } = store.getState().register;
  if (!(await store.dispatch(registerAction(stored, referralCode)))) return;
  const events = EventsManager.getEvents();
  events?.signUpEvent(stored.username);
  events?.pressRegisterWithThisTheme(theme);
  navigationService.navigate('OpenEmail');
}

/** The steps of a sign-up after the address. A friend's link opens it without one: that is asked first. */
export default function Register() {
  const referralCode = useRouteParams('Register')?.referralCode;
  // Closed until something offers promotion codes at sign-up.
  const [promotes, setPromotes] = useState(false);
  useEffect(() => {
    if (store.getState().register.stored.username) return;
    whenRegistered('RegisterEmail').then(() => navigationService.replace('RegisterEmail', { referralCode }));
  }, [referralCode]);
  return (
    <>
      <ProgressSteps steps={steps} alwaysBack onFinish={() => signUp(referralCode)} />
      <PromotionSheet isVisible={promotes} onClose={() => setPromotes(false)} />
    </>
  );
}
