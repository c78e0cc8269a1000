import { createBackoff, elapsedSince } from '@zelto/core-library';
import { recentResponseMs } from '@/api/timeLimit';
import { currentUserEpoch } from '@/api/userEpoch';
import { refreshAllQueries } from '@/app/shared/queryClient';
import { discardData } from '@/store/slice';
import { store } from '@/store/store';
import type { Resource } from './resources';

interface Follower {
  resources: readonly Resource[];
  isInFront(): boolean;
  /** The customer is about to agree to something on this screen, so a timer refreshes its data. */
  isLive?: boolean;
}

const followers = new Set<Follower>();

/** The progress of loading one resource, for the current customer. */
interface LoadProgress {
  /** When the request for the current data was sent. */
  readAt?: number;
  /** The running request. */
  running?: { askedAt: number; ended: Promise<boolean> };
  /** The customer has changed the data since it was read. */
  isChanged?: boolean;
  backoff: ReturnType<typeof createBackoff>;
}
const progressByResource = new Map<Resource, LoadProgress>();
let userEpoch = currentUserEpoch();

function progressOf(resource: Resource): LoadProgress {
  if (userEpoch !== currentUserEpoch()) progressByResource.clear();
  userEpoch = currentUserEpoch();
  const progress = progressByResource.get(resource) ?? { backoff: createBackoff() };
  progressByResource.set(resource, progress);
  return progress;
}

const stateOf = (resource: Resource) => resource.stateOf(store.getState());

function forgetKnown({ failures = [] }: Resource): void {
  for (const failure of failures) store.dispatch(discardData(failure));
}

/**
 * Returns the milliseconds after which a running request is replaced by a new one when the customer opens a
 * screen. After a change of networks, the old request may never get a response.
 */
const hangsAfter = () => Math.max(10_000, 3 * recentResponseMs());

interface LoadOptions {
  /** How old data may be to be used without a new request, in milliseconds. */
  maxAgeMs?: number;
  /** How old a running request may be to be used instead of a new one, in milliseconds. */
  joinedFor?: number;
  /** The data may have changed since the last request, so a new one is always sent. */
  isOutdated?: boolean;
}

/**
 * Loads a resource, and before it the one in `needs`. If `needs` can't be loaded, the resource fails as well,
 * so that both wait before the next attempt. Otherwise `needs` would be requested for ever.
 */
async function read(resource: Resource): Promise<boolean> {
  const { needs } = resource;
  if (needs && stateOf(needs) !== 'known') await loadIfStale(needs);
  const isPossible = !needs || stateOf(needs) === 'known';
  return isPossible && store.dispatch(resource.read());
}

/** Loads the resources that have failed only because this one was missing. */
function readWaiting(needed: Resource): void {
  for (const resource of progressByResource.keys())
    if (resource.needs === needed && stateOf(resource) !== 'known') loadIfStale(resource);
}

/**
 * Loads a resource if its data is too old, and resolves to whether it is current now. Calls at the same time
 * share one request.
 */
export function loadIfStale(resource: Resource, options: LoadOptions = {}): Promise<boolean> {
  const { maxAgeMs = resource.freshFor, joinedFor = Number.POSITIVE_INFINITY, isOutdated = false } = options;
  const progress = progressOf(resource);
  if (!isOutdated) {
    // This comes first, so that data that is recent enough doesn't wait for a running request.
    if (stateOf(resource) === 'known' && elapsedSince(progress.readAt ?? 0) < maxAgeMs)
      return Promise.resolve(true);
    if (progress.running && elapsedSince(progress.running.askedAt) < joinedFor) return progress.running.ended;
  }
  const askedAt = Date.now();
  const wasMissing = stateOf(resource) !== 'known';
  const ended = read(resource).then((isRead) => {
    if (progress.running?.ended !== ended || progressByResource.get(resource) !== progress) return isRead;
    progress.running = undefined;
    if (isRead) {
      progress.backoff.end();
      progress.readAt = askedAt;
      progress.isChanged = false;
      if (wasMissing && stateOf(resource) === 'known') readWaiting(resource);
    } else {
      progress.backoff.begin();
      if (progress.isChanged) forgetKnown(resource);
    }
    return isRead;
  });
  progress.running = { askedAt, ended };
  return ended;
}

/** Returns the milliseconds until a resource that failed to load may be loaded again automatically. */
export const remainingBackoff = (resource: Resource): number => progressOf(resource).backoff.left();

const followersInFront = () => [...followers].filter((follower) => follower.isInFront());
const inFront = () => new Set(followersInFront().flatMap(({ resources }) => resources));

/** Keeps the resources current while their screen is in front. Returns the function that ends this. */
export function follow(follower: Follower): () => void {
  const followed = inFront();
  followers.add(follower);
  for (const resource of follower.resources) {
    // Data on a covered screen is read when the customer comes back to that screen.
    const isPart = followed.has(resource) || !follower.isInFront();
    // A component that is mounted because a resource has failed doesn't load it again, or this would never
    // end.
    if (stateOf(resource) === 'failed' ? isPart : progressOf(resource).backoff.isResting()) continue;
    loadIfStale(resource, { joinedFor: isPart ? undefined : hangsAfter() });
  }
  return () => followers.delete(follower);
}

/**
 * Called when the customer comes to a screen: loads old data again, and also what has failed, even if its
 * retry delay isn't over.
 */
export function refresh(): void {
  for (const resource of inFront()) {
    if (stateOf(resource) !== 'failed' && progressOf(resource).backoff.isResting()) continue;
    loadIfStale(resource, { joinedFor: hangsAfter() });
  }
}

/**
 * Called by a timer: loads old data again if the customer is about to agree to something. Failed resources
 * aren't loaded again, so that their error doesn't flicker, and slow requests go on.
 */
export function refreshLive(): void {
  if (!followersInFront().some(({ isLive }) => isLive)) return;
  for (const resource of inFront())
    if (stateOf(resource) !== 'failed' && !progressOf(resource).backoff.isResting()) loadIfStale(resource);
}

/**
 * Called when the customer or the network is back. Ends all retry delays, because the requests may succeed
 * now.
 */
export function resetBackoff(): void {
  for (const { backoff } of progressByResource.values()) backoff.end();
}

/** Called by a press on a retry button: also reads everything else on the screen that has failed. */
export function retry(resources: readonly Resource[]): Promise<boolean[]> {
  const missing = [...inFront()].filter((resource) => stateOf(resource) === 'failed');
  const wanted = new Set([...resources, ...missing]);
  return Promise.all([...wanted].map((resource) => loadIfStale(resource, { isOutdated: true })));
}

/** Makes the next read send a new request, even if the data is recent or a request is running. */
function expire(progress: LoadProgress): void {
  progress.readAt = undefined;
  progress.running = undefined;
  progress.backoff.end();
}

/**
 * Reads all data on the screen again, even if it is recent. Called when the data may be outdated, such as
 * after a push message or a refused payment.
 */
export function refreshAll(): void {
  for (const progress of progressByResource.values()) expire(progress);
  refresh();
  refreshAllQueries();
}

/**
 * Reads data again that the customer has changed. The old data stays until there is a response, and is
 * removed if the request fails.
 */
export async function reloadChanged(...changed: Resource[]): Promise<boolean> {
  markChanged(changed);
  const results = await Promise.all(changed.map((resource) => loadIfStale(resource)));
  return !results.includes(false);
}

/**
 * Removes data at once and reads it again. For when it is unknown whether the data has changed, such as after
 * a payment without a response.
 */
export function discardAndReload(...doubtful: Resource[]): Promise<boolean> {
  for (const resource of doubtful) forgetKnown(resource);
  return reloadChanged(...doubtful);
}

function markChanged(resources: readonly Resource[]): void {
  for (const resource of resources) {
    const progress = progressOf(resource);
    expire(progress);
    progress.isChanged = true;
  }
}

/**
 * Called when the customer has moved money: the data that this changes is read again when it is next needed.
 */
export function markMovedMoney(): void {
  markChanged([...progressByResource.keys()].filter(({ changesWithPayments }) => changesWithPayments));
}
