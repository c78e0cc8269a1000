import { plainStorage } from '@/platform/plainStorage';
import { isSameAddress, ownerSelector } from '@/store/selectors';
import { store } from '@/store/store';

const LINK = 'wcUri';
const ORIGIN = 'wcUriOrigin';
const LIFETIME = 10 * 60_000;

interface Origin {
  owner?: string;
  /** Milliseconds since 1970. */
  at: number;
}

/** Keeps a link by which a site wants to be connected with the wallet of whoever this device belongs to now. */
export async function keepPairing(link: string): Promise<void> {
  const origin: Origin = { owner: ownerSelector(store.getState()), at: Date.now() };
  try {
    await plainStorage.setItem(ORIGIN, JSON.stringify(origin));
    await plainStorage.setItem(LINK, link);
  } catch {
    // It couldn't be stored: the customer can open the site's link again.
  }
}

/** For the wallet: the kept link, once. Nothing when it was another customer's, or is too old to be expected. */
export async function takePairing(): Promise<string | undefined> {
  const [link, origin] = await Promise.all([plainStorage.getItem(LINK), plainStorage.getItem(ORIGIN)]);
  if (link === null) return undefined;
  await Promise.all([LINK, ORIGIN].map((key) => plainStorage.removeItem(key)));
  const { owner, at }: Origin = JSON.parse(origin ?? '{"at":0}');
  const age = Date.now() - at;
  const isExpected = age >= 0 && age <= LIFETIME;
  return owner && isExpected && isSameAddress(owner, ownerSelector(store.getState())) ? link : undefined;
}
