import { addressConstants } from './addressConstants';

/** The check goes under the key of the address requests, so its failures stay as silent as theirs. */
export const needOTPConstants = { NEED_OTP_REQUEST: addressConstants.ADDRESS_REQUEST } as const;
