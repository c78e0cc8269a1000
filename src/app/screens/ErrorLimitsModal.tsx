import { useState } from 'react';
import { isHomeInStack, navigationService, useRouteParams } from '@/app/shared/navigation';
import { ModalLimits } from '@/components/modals/ModalLimits';

/** Dialog for an operation that exceeds a limit. `detail` says which one. */
export default function ErrorLimitsModal() {
  const { detail } = useRouteParams('ErrorLimitsModal');
  const [isVisible, setIsVisible] = useState(true);

  const handlePress = () => {
    setIsVisible(false);
    // Before a login there is no home screen.
    if (isHomeInStack()) navigationService.navigate('BottomTabNavigator', { screen: 'Dashboard' });
    else navigationService.goBack();
  };

  return <ModalLimits isVisible={isVisible} data={detail} onPress={handlePress} />;
}
