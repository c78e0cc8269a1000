import { useState } from 'react';
import { useSelector } from 'react-redux';
import { isUnlockPending } from '@/app/lock/appLock';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { ModalLimits } from '@/components/modals/ModalLimits';
import type { RootState } from '@/store/rootReducer';

/** An operation went beyond a limit; the server says which. */
export default function ErrorLimitsModal() {
  const { detail } = useRouteParams('ErrorLimitsModal');
  const logged = useSelector((state: RootState) => state.app.logged);
  const [isVisible, setIsVisible] = useState(true);
  const leave = () => {
    setIsVisible(false);
    // Over the lock, or before a login, there is no home to go to.
    if (logged && !isUnlockPending())
      navigationService.navigate('BottomTabNavigator', { screen: 'Dashboard' });
    else navigationService.goBack();
  };
  return <ModalLimits isVisible={isVisible} data={detail} onPress={leave} />;
}
