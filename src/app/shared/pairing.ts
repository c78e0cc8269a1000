import { plainStorage } from '@/platform/plainStorage';
import { customerEmailSelector, isSameEmail } from '@/store/selectors';
import { store } from '@/store/store';

const LINK = 'wcUri';
const ORIGIN = 'wcUriOrigin';
const LIFETIME_MS = 10 * 60_000;

interface Origin {
  owner?: string;
  /** Milliseconds since 1970. */
  at: number;
}

/** Stores a link by which a site asks to be connected with the wallet of this device's customer. */
export async function storePairing(link: string): Promise<void> {
  const origin: Origin = { owner: customerEmailSelector(store.getState()), at: Date.now() };
  try {
    await plainStorage.setItem(ORIGIN, JSON.stringify(origin));
    await plainStorage.setItem(LINK, link);
  } catch {
    // If the link can't be stored, the customer can open it again on the site.
  }
}

/**
 * Returns and removes the stored link, so that the wallet uses it only once. Returns undefined if the link
 * was stored more than 10 minutes ago, or while this customer wasn't logged in.
 */
export async function consumePairing(): Promise<string | undefined> {
  const [link, origin] = await Promise.all([plainStorage.getItem(LINK), plainStorage.getItem(ORIGIN)]);
  if (link === null) return undefined;
  await Promise.all([LINK, ORIGIN].map((key) => plainStorage.removeItem(key)));
  // A link without an origin counts as too old.
  const { owner, at }: Origin = JSON.parse(origin ?? '{"at":0}');
  const age = Date.now() - at;
  const isFresh = age >= 0 && age <= LIFETIME_MS;
  const isOwnLink = owner && isSameEmail(owner, customerEmailSelector(store.getState()));
  return isFresh && isOwnLink ? link : undefined;
}
