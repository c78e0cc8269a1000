import { addressConstants } from './addressConstants';

/** The check uses the request key of the address requests, so that its failures show no alert either. */
export const needOTPConstants = { NEED_OTP_REQUEST: addressConstants.ADDRESS_REQUEST } as const;
