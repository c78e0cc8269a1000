import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { createApi } from '@/api/request/createApi';
import { needOTPConstants } from '@/store/constants/needOTPConstants';

/** A payment for which the back end may require a one-time code. */
export interface NeedOtpRequest {
  currency: string;
  amount: string | number;
  /** "crypto" or "balance". */
  gateway: string;
  txnType: string;
}

/** Asks the back end whether a payment requires a one-time code (`data.needotp`). */
export async function validateNeedOTP({ txnType, ...movement }: NeedOtpRequest) {
  const outcome = await attempt(async () => {
    const api = await createApi(needOTPConstants.NEED_OTP_REQUEST);
    return api.post<{ needotp?: boolean }>(endpoints.verifyNeedOtp, { ...movement, txn_type: txnType });
  });
  if (outcome.status === 'done') {
    const data = { needotp: Boolean(outcome.data.data.needotp) };
    return { status: 'success' as const, data, code: '', detail: '' };
  }
  if (outcome.status === 'skipped') return { status: 'skipped' as const };
  const { code, data, detail } = outcome.failure.data;
  return { status: 'error' as const, data, code, detail };
}
