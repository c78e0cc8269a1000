import { useEffect, useEffectEvent, useState } from 'react';
import { enterHome, leavePublicScreen } from '@/app/shared/enterHome';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { Layout } from '@/components/Layout';
import { Unloaded } from '@/components/Unloaded';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
import { endWaiting } from '../../services/endWaiting';
import { completeLogin } from '../../services/loginActions';
import { logout } from '../../services/logout';

/** False while nobody knows whether the link has counted. */
async function confirmDevice(uuid?: string): Promise<boolean> {
  if (!uuid) {
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
    return true;
  }
  store.dispatch({ type: loginConstants.SET_FIRST_LOGIN, payload: { firstLogin: false } });
  const end = await store.dispatch(endWaiting(completeLogin(uuid)));
  if (end === 'unknown') return false;
  if (end === 'HomeLoader' || end === 'refused') enterHome();
  // The form below keeps the login waiting.
  else navigationService.replace(end);
  return true;
}

/** Where the link of a login e-mail arrives. */
export default function CheckDevice() {
  const uuid = useRouteParams('CheckDevice')?.uuid;
  const [isUnknown, setUnknown] = useState(false);
  const confirm = async () => {
    setUnknown(false);
    setUnknown(!(await confirmDevice(uuid)));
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
