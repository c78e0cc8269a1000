import { Loader } from '@zelto/norvela';
import { useEffect } from 'react';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { checkBiometry } from '@/app/shared/unlock';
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
  const outcome = await store.dispatch(completeLogin(uuid));
  // A dead link must not lead round the lock of an application that waits for its PIN.
  const isLocked = store.getState().app.challenge && store.dispatch(checkBiometry());
  const accepted = outcome?.type === loginConstants.COMPLETE_LOGIN_SUCCESS;
  if (accepted || !isLocked) navigationService.navigate('HomeLoader');
  else navigationService.navigateAndReset('LoginPIN');
}

/** Where the link of a login e-mail arrives. */
export default function CheckDevice() {
  const uuid = useRouteParams('CheckDevice')?.uuid;
  useEffect(() => {
    confirmDevice(uuid);
  }, [uuid]);
  return <Loader />;
}
