import type { ApiResponse } from '@/api/request/answer';
import { cleanName } from '@/lib/core/strings';
import type { ReadPayment } from '@/store/slices/pay';
import type { Bill } from './routes';

/** Returns the payment that a QR code or payment id stands for, or undefined if the response has none. */
export function parsePayment(response: ApiResponse<ReadPayment>): ReadPayment | undefined {
  const { gateway, payment_data: payment } = response.data?.data ?? {};
  if (!gateway || !payment) return undefined;
  // Static QR codes, such as one on a shop's counter, have no amount.
  return { data: { gateway, payment_data: { ...payment, amount: Number(payment.amount) || 0 } } };
}

export const billOf = ({ data: { gateway, payment_data: payment } }: ReadPayment): Bill => ({
  gateway,
  amount: Number(payment.amount),
  currency: payment.currency,
  merchant: cleanName(payment.merchant),
  destinationPaymentId: payment.destination_payment_id,
});
