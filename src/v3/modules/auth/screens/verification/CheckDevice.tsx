import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { enterHome, leavePublicScreen } from '@/app/shared/enterHome';
import { homeStands, navigationService, useLeave, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { Layout } from '@/components/Layout';
import { Unloaded } from '@/components/Unloaded';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
import { IllustratedStep } from '../../components/IllustratedStep';
import { waitingCredentials } from '../../services/credentials';
import { endWaiting } from '../../services/endWaiting';
import { completeLogin } from '../../services/loginActions';
import { logout } from '../../services/logout';

/** False while nobody knows whether the link has counted. */
async function confirmDevice(goBack: () => void, uuid?: string): Promise<boolean> {
  if (!uuid) {
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
    return true;
  }
  store.dispatch({ type: loginConstants.SET_FIRST_LOGIN, payload: { firstLogin: false } });
  const end = await store.dispatch(endWaiting(completeLogin(uuid)));
  if (end === 'unknown') return false;
  // An old mail's link closes its own screen alone: a login may wait for the right one, or the customer may have gone on.
  if (end === 'refused' && (homeStands() || waitingCredentials(store.getState().login))) goBack();
  else if (end === 'HomeLoader' || end === 'refused') enterHome();
  // The form below keeps the login waiting.
  else navigationService.replace(end);
  return true;
}

/** Where the link of a login e-mail arrives. */
export default function CheckDevice() {
  const { t } = useTranslation();
  const uuid = useRouteParams('CheckDevice')?.uuid;
  // Mail filters and previews open every link, scripts included. Where no login waits, only a press lets another device in.
  const [stage, setStage] = useState<'asking' | 'confirming' | 'unknown'>(() =>
    uuid && !waitingCredentials(store.getState().login) ? 'asking' : 'confirming',
  );
  const goBack = useLeave();
  const confirm = async () => {
    setStage('confirming');
    if (!(await confirmDevice(goBack, uuid))) setStage('unknown');
  };
  const begin = useEffectEvent(() => {
    if (stage === 'confirming') confirm();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each link counts once
  useEffect(() => begin(), [uuid]);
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
          onPressNext={confirm}
        />
      ) : (
        <Unloaded isOffline onRetry={confirm} />
      )}
    </Layout>
  );
}
