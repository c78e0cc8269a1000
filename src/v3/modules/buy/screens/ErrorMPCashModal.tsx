import { navigationService } from '@/app/shared/navigation';
import { ModalMPCash } from '@/components/modals/ModalMPCash';

/** The payment code of a cash purchase could not be made. */
export default function ErrorMPCashModal() {
  return <ModalMPCash isVisible onPress={() => navigationService.navigateAndReset('BottomTabNavigator')} />;
}
