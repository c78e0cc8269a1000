import { navigationService } from '@/app/shared/navigation';
import { ModalMPCash } from '@/components/unused/ModalMPCash';

/** Dialog that says that the payment code of a cash purchase couldn't be created. */
export default function ErrorMPCashModal() {
  return <ModalMPCash isVisible onPress={() => navigationService.navigateAndReset('BottomTabNavigator')} />;
}
