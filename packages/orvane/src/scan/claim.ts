import { getPoapClaimStatus, getPoapClaimUrl } from '../core/addresses';
import { apiOrvane, RequestFailure } from '../core/clients';
import type { OrvaneNetwork } from '../core/networks';
import { detailOf } from '../core/outcome';
import { host } from '../host';

/** What the back end says of the code of a badge. */
export interface PoapClaimResult {
  claimed?: boolean;
  /** A word, or the number of a refusal. */
  status?: string | number;
  event?: { imageUrl?: string; name?: string };
  createdDate?: string;
  eventId?: number;
}

const UNKNOWN_YET = 'Claim status not found';

/** Pages at which a badge is claimed by hand. */
export const isClaimPage = (text: string): boolean => /kiosk|website/.test(text);

/** The last piece of a link, or the whole text; nothing for what would lead to another path. */
export function hashOf(text: string): string | undefined {
  const hash = text.split('/').at(-1) ?? '';
  return hash === '' || hash === '.' || hash === '..' ? undefined : hash;
}

const bodyOf = (failure: unknown): PoapClaimResult | undefined => {
  const data = failure instanceof RequestFailure ? failure.response?.data : undefined;
  return typeof data === 'object' && data ? data : undefined;
};

/** Claims a badge, unless somebody has. Nothing when it can't be told what has become of it. */
export async function claimPoap(network: OrvaneNetwork, hash: string): Promise<PoapClaimResult | undefined> {
  const { baseUrlAccounts } = network;
  try {
    const status = `${getPoapClaimStatus(baseUrlAccounts)}/${encodeURIComponent(hash)}`;
    return (await apiOrvane.get<PoapClaimResult>(status)).data;
  } catch (failure) {
    if (detailOf(failure) !== UNKNOWN_YET) return undefined;
  }
  try {
    return (await apiOrvane.post<PoapClaimResult>(getPoapClaimUrl(baseUrlAccounts), { qrHash: hash })).data;
  } catch (failure) {
    host.report('A badge was not given', 'badge claim');
    return bodyOf(failure);
  }
}

/** How it is told; `again` keeps the camera open. */
export function verdictOf(result: PoapClaimResult | undefined): {
  textKey: string;
  again?: true;
  isClaimed?: true;
} {
  if (result?.status === 422) return { textKey: 'orvane_mobile_poap_qr_not_processed', again: true };
  if (result?.claimed) return { textKey: 'orvane_mobile_poap_qr_claimed', isClaimed: true };
  if (result?.status === 'FINISH') return { textKey: 'orvane_mobile_poap_qr_already_claimed' };
  return { textKey: 'orvane_mobile_poap_qr_error' };
}
