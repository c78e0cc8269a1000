import type { ApiResponse } from '@/api/request/answer';
import { cleanName } from '@/lib/core/strings';
import type { PaymentDetails } from '@/store/slices/pay';
import type { Bill } from './routes';

/** Returns the payment that a QR code or payment id stands for, or undefined if the response has none. */
export function parsePayment(response: ApiResponse<PaymentDetails>): PaymentDetails | undefined {
  const { gateway, payment_data } = response.data?.data ?? {};
  if (!gateway || !payment_data) return undefined;
  // Static QR codes, such as one on a shop's counter, have no amount.
  const amount = Number(payment_data.amount) || 0;
  return { data: { gateway, payment_data: { ...payment_data, amount } } };
}

export const createBill = ({ data: { gateway, payment_data } }: PaymentDetails): Bill => ({
  gateway,
  amount: Number(payment_data.amount),
  currency: payment_data.currency,
  merchant: cleanName(payment_data.merchant),
  destinationPaymentId: payment_data.destination_payment_id,
});
