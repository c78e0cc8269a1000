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

/** A friend's code, until an account is made: whoever is refused, or has left, begins anew without the link. */
let invitation: string | undefined;
/** A second refusal may be the code's own. */
let wasRefused = false;

async function signUp(): Promise<void> {
  const { stored, theme } = store.getState().register;
  const ended = await store.dispatch(registerAction(stored, invitation));
  if (ended === 'done' || (wasRefused && ended === 'refused')) invitation = undefined;
  wasRefused = ended === 'refused';
  if (ended !== 'done') return;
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
    // After a link the address that stands there may be one that was refused.
    if (referralCode) {
      invitation = referralCode;
      wasRefused = false;
    } else if (store.getState().register.stored.username) return;
    whenRegistered('RegisterEmail').then(() => navigationService.replace('RegisterEmail'));
  }, [referralCode]);
  return (
    <>
      <ProgressSteps steps={steps} alwaysBack onFinish={signUp} />
      <PromotionSheet isVisible={promotes} onClose={() => setPromotes(false)} />
    </>
  );
}
