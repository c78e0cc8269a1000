import { addressConstants } from './addressConstants';

/**
 * The request that asks whether a payment needs a one-time code. It shares the key of the address requests,
 * so that its failures show no alert either.
 */
export const needOTPConstants = { NEED_OTP_REQUEST: addressConstants.ADDRESS_REQUEST } as const;
