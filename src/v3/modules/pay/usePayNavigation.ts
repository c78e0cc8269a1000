import { navigationService } from '@/app/shared/navigation';
import type { ReadPayment } from '@/store/slices/pay';
import { billOf } from './readPayment';
import { usePayBalances } from './usePayBalances';

/**
 * Opens the next screen after a payment was read: its amount, its confirmation, or the reason why it can't be
 * paid.
 */
export function usePayNavigation() {
  const { isBalanceEnough } = usePayBalances();
  return {
    navigateAfterRead(payment: ReadPayment) {
      const bill = billOf(payment);
      if (bill.amount === 0) navigationService.navigate('PayFromAmount', { bill });
      else if (isBalanceEnough(bill.amount, bill.currency))
        navigationService.navigate('PayConfirm', { bill });
      else navigationService.navigate('PayInsufficientBalance');
    },
  };
}
