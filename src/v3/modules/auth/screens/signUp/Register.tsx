import { useEffect, useState } from 'react';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { navigationService, useRouteParams, waitForRoute } from '@/app/shared/navigation';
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
 * The code from a friend's referral link. It is kept until an account is created, because a customer who
 * starts the sign-up again, after a refusal or after leaving it, doesn't open the link again.
 */
let savedReferralCode: string | undefined;
/**
 * The address with which the last sign-up was refused. If it is refused again, the referral code is dropped,
 * because it may be the cause.
 */
let refusedAddress: string | undefined;

async function signUp(): Promise<void> {
  const { stored, theme } = store.getState().register;
  const status = await store.dispatch(registerAction(stored, savedReferralCode));
  const isRefused = status === 'refused';
  const isRefusedAgain = isRefused && stored.username === refusedAddress;
  if (status === 'done' || isRefusedAgain) savedReferralCode = undefined;
  refusedAddress = isRefused ? stored.username : undefined;
  if (status !== 'done') return;

  const events = EventsManager.getEvents();
  events?.signUpEvent(stored.username);
  events?.pressRegisterWithThisTheme(theme);
  navigationService.navigate('OpenEmail');
}

/**
 * Screen with the steps of the sign-up that follow the e-mail address. A friend's referral link opens it
 * without an address. The screen that asks for the address is then shown first.
 */
export default function Register() {
  const referralCode = useRouteParams('Register')?.referralCode;
  // Nothing in the sign-up opens the bottom sheet for promotion codes yet.
  const [isPromotionOpen, setPromotionOpen] = useState(false);

  useEffect(() => {
    if (referralCode) {
      savedReferralCode = referralCode;
      refusedAddress = undefined;
    }
    // After a referral link the address is asked for again, because the stored one may have been refused.
    const needsAddress = referralCode || !store.getState().register.stored.username;
    if (needsAddress) waitForRoute('RegisterEmail').then(() => navigationService.replace('RegisterEmail'));
  }, [referralCode]);

  return (
    <>
      <ProgressSteps steps={steps} alwaysBack onFinish={signUp} />
      <PromotionSheet isVisible={isPromotionOpen} onClose={() => setPromotionOpen(false)} />
    </>
  );
}
