import { navigationService } from '@/app/shared/navigation';
import type { PaymentDetails } from '@/store/slices/pay';
import { createBill } from './readPayment';
import { usePayBalances } from './usePayBalances';

/**
 * Returns a function that opens the next screen after a payment was read: the one for its amount, its
 * confirmation, or the message that no balance is enough.
 */
export function usePayNavigation() {
  const { isBalanceEnough } = usePayBalances();
  return {
    navigateAfterRead(payment: PaymentDetails) {
      const bill = createBill(payment);
      if (bill.amount === 0) navigationService.navigate('PayFromAmount', { bill });
      else if (isBalanceEnough(bill.amount, bill.currency))
        navigationService.navigate('PayConfirm', { bill });
      else navigationService.navigate('PayInsufficientBalance');
    },
  };
}
