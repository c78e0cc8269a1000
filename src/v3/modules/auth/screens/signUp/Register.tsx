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

/**
 * The code from a friend's referral link, kept until an account is created: after a refusal, or after leaving
 * the sign-up, the customer starts again without the link.
 */
let invitation: string | undefined;
/**
 * Whether the last sign-up was refused. After a second refusal the referral code is dropped, because it may
 * be the cause.
 */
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

/**
 * Steps of the sign-up after the e-mail address. A friend's referral link opens this screen without an
 * address, which is then asked for first.
 */
export default function Register() {
  const referralCode = useRouteParams('Register')?.referralCode;
  // Nothing in the sign-up opens the bottom sheet for promotion codes yet.
  const [promotes, setPromotes] = useState(false);
  useEffect(() => {
    // After a referral link the address is asked for again, because the stored one may have been refused.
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
