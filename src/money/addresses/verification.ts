import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { createApi } from '@/api/request/createApi';
import { addressConstants } from '@/store/constants/addressConstants';
import { isLightningNetwork } from '@/store/constants/networks';
import { requestEnvelope } from './networks';

/** The back end's response to the check of a destination. */
export interface AddressVerification {
  is_valid?: boolean;
  /** The amount and description of the invoice, if the destination is one. */
  invoice_data?: { amount?: string | number | null; description?: string | null } | null;
}

const EMAIL_LIKE = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** Whether a text is a Lightning address or an LNURL code, for which the back end has a separate check. */
export const isLightningAddress = (text: string): boolean => EMAIL_LIKE.test(text) || text.includes('LNURL');

export const validateString = isLightningAddress;

interface Destination {
  address: string;
  /** The network's code. */
  network: string;
}

export const verifyAddress = (destination: Destination) =>
  requestEnvelope<AddressVerification>(async () => {
    const api = await createApi(addressConstants.ADDRESS_REQUEST, true);
    return api.post(endpoints.verifyAddress, destination);
  });

export const verifyAddressLN = ({ address }: Pick<Destination, 'address'>) =>
  requestEnvelope<AddressVerification>(async () => {
    const api = await createApi(addressConstants.ADDRESS_REQUEST, true);
    return api.get(endpoints.verifyAddressLN(pathSegment(address, 'text')));
  });

/** The error code if the back end gives no reason, or hasn't checked the destination at all. */
export const UNRECOGNIZED_ERROR = 'unrecognized_error';

/** The error code whose text is "An error occurred, please try again". */
export const TRY_AGAIN_ERROR = 'adr_0404';

/** Returns translation keys for a refusal. If the first has no text, the second is used. */
export const getRefusalKeys = (code: string): string[] =>
  [code, UNRECOGNIZED_ERROR].map((errorCode) => `invoice_decode_err_${errorCode}`);

/** Returns the code of the first error in `{ address: [{ code: 'ADR_0405' }] }`, in lower case. */
function getErrorCode(data: unknown): string {
  if (typeof data !== 'object' || data === null) return UNRECOGNIZED_ERROR;
  const [fieldErrors] = Object.values(data).filter(Array.isArray);
  const code: unknown = fieldErrors?.[0]?.code;
  return typeof code === 'string' && code ? code.toLowerCase() : UNRECOGNIZED_ERROR;
}

export type VerificationResult =
  | { isValid: true; verification: AddressVerification }
  /** `isResponseLost`: the destination hasn't been checked. */
  | { isValid: false; code: string; isResponseLost?: boolean };

/**
 * Checks whether coins can be sent to a destination, with the request that fits the kind of destination. If
 * the connection is lost, the customer also sees a toast.
 */
export async function checkDestination(destination: Destination): Promise<VerificationResult> {
  const { address, network } = destination;
  const verify = isLightningNetwork(network) && isLightningAddress(address) ? verifyAddressLN : verifyAddress;
  const response = await verify(destination);
  if (response.status === 'error')
    return { isValid: false, code: getErrorCode(response.data), isResponseLost: response.isResponseLost };
  // A response without `is_valid` is an approval.
  const isValid = response.data?.is_valid ?? true;
  return isValid
    ? { isValid: true, verification: response.data ?? {} }
    : { isValid: false, code: getErrorCode(response.data) };
}
