import { useState } from 'react';
import { isUnlockPending } from '@/app/lock/appLock';
import { homeStands, navigationService, useRouteParams } from '@/app/shared/navigation';
import { ModalLimits } from '@/components/modals/ModalLimits';

/** An operation went beyond a limit; the server says which. */
export default function ErrorLimitsModal() {
  const { detail } = useRouteParams('ErrorLimitsModal');
  const [isVisible, setIsVisible] = useState(true);
  const leave = () => {
    setIsVisible(false);
    // Over the lock, or before a login, there is no home to go to.
    if (homeStands() && !isUnlockPending())
      navigationService.navigate('BottomTabNavigator', { screen: 'Dashboard' });
    else navigationService.goBack();
  };
  return <ModalLimits isVisible={isVisible} data={detail} onPress={leave} />;
}
