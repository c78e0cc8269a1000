import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { TransactionCompleted } from '@/components/unused/TransactionCompleted';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { formatAmountWithCode } from '@/lib/core/numberFormats';

const goHome = () => navigationService.navigate('BottomTabNavigator');

/**
 * Result screen of a payment. "Back" leads to the home screen and not to the confirmation, because the money
 * is already on its way. Payments end on `TransactionOutcome` instead.
 */
export default function TransactionCompletedModal() {
  const params = useRouteParams('TransactionCompletedModal');
  useBackKeyOverride(goHome);
  return (
    <TransactionCompleted
      {...params}
      amountEqualsFiat={formatAmountWithCode(params.data.crypto_amount, params.ticker)}
      goToAction={goHome}
    />
  );
}
