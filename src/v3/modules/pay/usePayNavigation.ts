import { navigationService } from '@/app/shared/navigation';
import type { ReadPayment } from '@/store/slices/pay';
import { usePayBalances } from './usePayBalances';

/** Leads on from a payment that was read: to its amount, to its confirmation, or to why it can't be paid. */
export function usePayNavigation() {
  const { isBalanceEnough } = usePayBalances();
  return {
    navigateAfterRead({ data: { payment_data: payment } }: ReadPayment) {
      const amount = Number(payment.amount);
      if (amount === 0) navigationService.navigate('PayFromAmount');
      else if (isBalanceEnough(amount, payment.currency)) navigationService.navigate('PayConfirm');
      else navigationService.navigate('PayInsufficientBalance');
    },
  };
}
