import { getPoapClaimStatus, getPoapClaimUrl } from '../core/addresses';
import { apiOrvane, RequestFailure } from '../core/clients';
import type { OrvaneNetwork } from '../core/networks';
import { attempt, getErrorDetail, wasRefused } from '../core/outcome';
import { host } from '../host';

/** The back end's response to a claim, or to a request for the status of one. */
export interface PoapClaimResult {
  claimed?: boolean;
  /** A word such as "FINISH", or the HTTP status of a refusal, such as 422. */
  status?: string | number;
  event?: { imageUrl?: string; name?: string };
  createdDate?: string;
  eventId?: number;
}

/** The web page on which the customer claims the badge, or the hash with which the back end claims it. */
type BadgeCode = { page: string } | { hash: string };

/**
 * Parses the text of a scanned code. Returns undefined for a page whose address isn't HTTP or HTTPS, and for
 * a hash such as "..", which would change the request's path.
 */
export function parseCode(text: string): BadgeCode | undefined {
  if (/kiosk|website/.test(text)) return /^https?:\/\//i.test(text) ? { page: text } : undefined;
  const hash = text.split('/').at(-1) ?? '';
  return ['.', '..'].includes(hash) ? undefined : { hash };
}

/** The back end's message for a badge that was never claimed. */
const NEVER_CLAIMED_DETAIL = 'Claim status not found';

const getResponseBody = (failure: unknown): PoapClaimResult | undefined => {
  const data = failure instanceof RequestFailure ? failure.response?.data : undefined;
  return typeof data === 'object' && data ? data : undefined;
};

/**
 * Claims a badge, or returns the status of an earlier claim. Undefined if that failed without an explanation,
 * "unknown" if a response was lost and the badge may have been claimed.
 */
export async function claimPoap(
  { baseUrlAccounts }: Pick<OrvaneNetwork, 'baseUrlAccounts'>,
  hash: string,
): Promise<PoapClaimResult | 'unknown' | undefined> {
  const fetchStatus = () =>
    apiOrvane.get<PoapClaimResult>(`${getPoapClaimStatus(baseUrlAccounts)}/${encodeURIComponent(hash)}`);
  try {
    return (await fetchStatus()).data;
  } catch (failure) {
    if (getErrorDetail(failure) !== NEVER_CLAIMED_DETAIL) return undefined;
  }
  try {
    return (await apiOrvane.post<PoapClaimResult>(getPoapClaimUrl(baseUrlAccounts), { qrHash: hash })).data;
  } catch (failure) {
    host.report('A badge was not given', 'badge claim');
    if (wasRefused(failure)) return getResponseBody(failure);
  }
  // The response was lost, but the badge may have been claimed.
  const outcome = await attempt(fetchStatus);
  if (outcome.status === 'done') return { ...outcome.data, claimed: true };
  return outcome.status === 'unknown' ? 'unknown' : undefined;
}

interface ClaimMessage {
  textKey: string;
  /** Whether the camera opens again for another code. */
  again?: true;
  isClaimed?: true;
}

/** Returns what the customer is told about the result of a claim. */
export function getClaimMessage(result: PoapClaimResult | 'unknown' | undefined): ClaimMessage {
  if (result === 'unknown') return { textKey: 'bad_connection_description' };
  if (result?.status === 422) return { textKey: 'orvane_mobile_poap_qr_not_processed', again: true };
  if (result?.claimed) return { textKey: 'orvane_mobile_poap_qr_claimed', isClaimed: true };
  if (result?.status === 'FINISH') return { textKey: 'orvane_mobile_poap_qr_already_claimed' };
  return { textKey: 'orvane_mobile_poap_qr_error' };
}
