import { useState } from 'react';
import { homeStands, navigationService, useRouteParams } from '@/app/shared/navigation';
import { ModalLimits } from '@/components/modals/ModalLimits';

/** An operation went beyond a limit; the server says which. */
export default function ErrorLimitsModal() {
  const { detail } = useRouteParams('ErrorLimitsModal');
  const [isVisible, setIsVisible] = useState(true);
  const leave = () => {
    setIsVisible(false);
    // Before a login there is no home to go to.
    if (homeStands()) navigationService.navigate('BottomTabNavigator', { screen: 'Dashboard' });
    else navigationService.goBack();
  };
  return <ModalLimits isVisible={isVisible} data={detail} onPress={leave} />;
}
