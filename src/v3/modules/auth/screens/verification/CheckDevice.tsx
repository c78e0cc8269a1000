import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { enterHome, leavePublicScreen } from '@/app/shared/enterHome';
import { isHomeInStack, navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { Layout } from '@/components/Layout';
import { LoadError } from '@/components/LoadError';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
import { IllustratedStep } from '../../components/IllustratedStep';
import { completeOrRetryLogin } from '../../services/completeOrRetryLogin';
import { getPendingCredentials } from '../../services/credentials';
import { completeLogin } from '../../services/loginEmailActions';
import { logout } from '../../services/logout';

/**
 * Completes the login with the link from an e-mail and leaves this screen. Returns false if it is unknown
 * whether the back end has accepted the link.
 */
async function confirmDevice(closeScreen: () => void, uuid?: string): Promise<boolean> {
  if (!uuid) {
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
    return true;
  }

  store.dispatch({ type: loginConstants.SET_FIRST_LOGIN, payload: { firstLogin: false } });
  const completion = await store.dispatch(completeOrRetryLogin(completeLogin(uuid)));
  if (completion === 'unknown') return false;
  if (completion === 'refused') {
    // If the link of an old e-mail is refused, only this screen closes: a login may still wait for the right
    // link, or a signed-in customer may have opened another screen.
    if (isHomeInStack() || getPendingCredentials(store.getState().login)) closeScreen();
    else enterHome();
  } else if (completion === 'HomeLoader') {
    enterHome();
  } else {
    // Only this screen is replaced. Unmounting the login form below would cancel the login.
    navigationService.replace(completion);
  }
  return true;
}

/** Screen opened by the link in a login e-mail. */
export default function CheckDevice() {
  const { t } = useTranslation();
  const uuid = useRouteParams('CheckDevice')?.uuid;
  // If no login waits on this device, the link completes a login on another device. The customer must confirm
  // that first, because e-mail filters and previews open every link and run the scripts of its page.
  const [stage, setStage] = useState<'asking' | 'confirming' | 'unknown'>(() =>
    uuid && !getPendingCredentials(store.getState().login) ? 'asking' : 'confirming',
  );
  const closeScreen = useCloseScreen();

  const handleConfirm = async () => {
    setStage('confirming');
    const isConfirmed = await confirmDevice(closeScreen, uuid);
    if (!isConfirmed) setStage('unknown');
  };

  const handleLink = useEffectEvent(() => {
    if (stage === 'confirming') handleConfirm();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each link works only once
  useEffect(() => handleLink(), [uuid]);

  if (stage === 'confirming') return <LoadingScreen />;
  return (
    <Layout showX onPressHeaderBtn={() => leavePublicScreen()}>
      {stage === 'asking' ? (
        <IllustratedStep
          illustration="IllustrationWarning"
          size={150}
          title={t('login_elsewhere_title')}
          textKeys={['login_elsewhere_description']}
          buttonTitle={t('confirm')}
          primaryButtonTestId="btn-confirm-login"
          onPressNext={handleConfirm}
        />
      ) : (
        <LoadError isOffline onRetry={handleConfirm} />
      )}
    </Layout>
  );
}
