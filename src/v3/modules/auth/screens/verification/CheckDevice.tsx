import { useEffect, useEffectEvent, useState } from 'react';
import { enterHome, leavePublicScreen } from '@/app/shared/enterHome';
import { homeStands, navigationService, useLeave, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { Layout } from '@/components/Layout';
import { Unloaded } from '@/components/Unloaded';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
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
  const uuid = useRouteParams('CheckDevice')?.uuid;
  const [isUnknown, setUnknown] = useState(false);
  const goBack = useLeave();
  const confirm = async () => {
    setUnknown(false);
    setUnknown(!(await confirmDevice(goBack, uuid)));
  };
  const begin = useEffectEvent(confirm);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each link counts once
  useEffect(() => void begin(), [uuid]);
  if (!isUnknown) return <LoadingScreen />;
  return (
    <Layout showX onPressHeaderBtn={() => leavePublicScreen()}>
      <Unloaded isOffline onRetry={confirm} />
    </Layout>
  );
}
