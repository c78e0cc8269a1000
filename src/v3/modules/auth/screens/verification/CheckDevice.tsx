import { useEffect } from 'react';
import { enterHome } from '@/app/shared/enterHome';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
import { completeLogin } from '../../services/loginActions';
import { logout } from '../../services/logout';

async function confirmDevice(uuid?: string): Promise<void> {
  if (!uuid) {
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
    return;
  }
  store.dispatch({ type: loginConstants.SET_FIRST_LOGIN, payload: { firstLogin: false } });
  await store.dispatch(completeLogin(uuid));
  enterHome();
}

/** Where the link of a login e-mail arrives. */
export default function CheckDevice() {
  const uuid = useRouteParams('CheckDevice')?.uuid;
  useEffect(() => {
    confirmDevice(uuid);
  }, [uuid]);
  return <LoadingScreen />;
}
