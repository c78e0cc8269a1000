import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { createApi } from '@/api/request/createApi';
import { addressConstants } from '@/store/constants/addressConstants';
import { isLightningNetwork } from '@/store/constants/networks';
import { type Answer, ask } from './networks';

/** What the back end says of a destination. */
export interface AddressVerification {
  is_valid?: boolean;
  /** What an invoice asks for. */
  invoice_data?: { amount?: string | number | null; description?: string | null } | null;
}

const EMAIL_LIKE = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** Lightning addresses and LNURL codes, which have a check of their own. */
export const validateString = (text: string): boolean => EMAIL_LIKE.test(text) || text.includes('LNURL');

interface Destination {
  address: string;
  /** The network's code. */
  network: string;
}

export const verifyAddress = (destination: Destination) =>
  ask<AddressVerification>(async () => {
    const api = await createApi(addressConstants.ADDRESS_REQUEST, true);
    return api.post(endpoints.verifyAddress, destination);
  });

export const verifyAddressLN = ({ address }: Pick<Destination, 'address'>) =>
  ask<AddressVerification>(async () => {
    const api = await createApi(addressConstants.ADDRESS_REQUEST, true);
    return api.get(endpoints.verifyAddressLN(pathSegment(address, 'text')));
  });

/** Nobody has said what is wrong, nor that anything is. */
export const UNRECOGNIZED = 'unrecognized_error';

/** "An error occurred, please try again." */
export const UNCHECKED = 'adr_0404';

/** Why nothing can be sent to a destination: the keys of a text, the first of which there may be none. */
export const refusalKeys = (code: string): string[] =>
  [code, UNRECOGNIZED].map((reason) => `invoice_decode_err_${reason}`);

/** The code of the first thing that is wrong: `{ address: [{ code: 'ADR_0405' }] }`. */
function refusalCode(data: unknown): string {
  if (typeof data !== 'object' || data === null) return UNRECOGNIZED;
  const [first] = Object.values(data).filter(Array.isArray);
  const code: unknown = first?.[0]?.code;
  return typeof code === 'string' && code ? code.toLowerCase() : UNRECOGNIZED;
}

export type Verdict =
  | { isValid: true; verification: AddressVerification }
  /** `isLost`: nobody has checked it. */
  | { isValid: false; code: string; isLost?: boolean };

function judge(answer: Answer<AddressVerification>): Verdict {
  if (answer.status === 'error')
    return { isValid: false, code: refusalCode(answer.data), isLost: answer.isLost };
  return (answer.data?.is_valid ?? true)
    ? { isValid: true, verification: answer.data ?? {} }
    : { isValid: false, code: refusalCode(answer.data) };
}

/** Whether coins can be sent there, by whichever check is the right one. */
export const checkDestination = async (destination: Destination): Promise<Verdict> =>
  judge(
    await (isLightningNetwork(destination.network) && validateString(destination.address)
      ? verifyAddressLN(destination)
      : verifyAddress(destination)),
  );
