import { createBackoff, elapsedSince } from '@zelto/core-library';
import { recentResponseMs } from '@/api/timeLimit';
import { getUserEpoch } from '@/api/userEpoch';
import { refreshAllQueries } from '@/app/shared/queryClient';
import { discardData } from '@/store/slice';
import { store } from '@/store/store';
import type { Resource } from './resources';

interface Subscriber {
  resources: readonly Resource[];
  isFocused(): boolean;
  /** The customer is about to agree to something on this screen, so a timer refreshes its data. */
  isLive?: boolean;
}

const subscribers = new Set<Subscriber>();

/** The progress of loading one resource, for the current customer. */
interface LoadProgress {
  /** When the request for the current data was sent. */
  readAt?: number;
  /** The running request. */
  running?: { requestedAt: number; promise: Promise<boolean> };
  /** The customer has changed the data since it was read. */
  isChanged?: boolean;
  backoff: ReturnType<typeof createBackoff>;
}
const progressByResource = new Map<Resource, LoadProgress>();
let userEpoch = getUserEpoch();

function progressOf(resource: Resource): LoadProgress {
  if (userEpoch !== getUserEpoch()) progressByResource.clear();
  userEpoch = getUserEpoch();
  const progress = progressByResource.get(resource) ?? { backoff: createBackoff() };
  progressByResource.set(resource, progress);
  return progress;
}

const getResourceState = (resource: Resource) => resource.selectState(store.getState());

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
  if (needs && getResourceState(needs) !== 'success') await loadIfStale(needs);
  const isPossible = !needs || getResourceState(needs) === 'success';
  return isPossible && store.dispatch(resource.read());
}

/** Loads the resources that have failed only because this one was missing. */
function readWaiting(needed: Resource): void {
  for (const resource of progressByResource.keys())
    if (resource.needs === needed && getResourceState(resource) !== 'success') loadIfStale(resource);
}

/**
 * Loads a resource if its data is too old, and resolves to whether it is current now. Calls at the same time
 * share one request.
 */
export function loadIfStale(resource: Resource, options: LoadOptions = {}): Promise<boolean> {
  const { maxAgeMs = resource.staleTime, joinedFor = Number.POSITIVE_INFINITY, isOutdated = false } = options;
  const progress = progressOf(resource);
  if (!isOutdated) {
    // This comes first, so that data that is recent enough doesn't wait for a running request.
    if (getResourceState(resource) === 'success' && elapsedSince(progress.readAt ?? 0) < maxAgeMs)
      return Promise.resolve(true);
    if (progress.running && elapsedSince(progress.running.requestedAt) < joinedFor)
      return progress.running.promise;
  }
  const requestedAt = Date.now();
  const wasMissing = getResourceState(resource) !== 'success';
  const promise = read(resource).then((isSuccess) => {
    if (progress.running?.promise !== promise || progressByResource.get(resource) !== progress)
      return isSuccess;
    progress.running = undefined;
    if (isSuccess) {
      progress.backoff.end();
      progress.readAt = requestedAt;
      progress.isChanged = false;
      if (wasMissing && getResourceState(resource) === 'success') readWaiting(resource);
    } else {
      progress.backoff.begin();
      if (progress.isChanged) forgetKnown(resource);
    }
    return isSuccess;
  });
  progress.running = { requestedAt, promise };
  return promise;
}

/** Returns the milliseconds until a resource that failed to load may be loaded again automatically. */
export const remainingBackoff = (resource: Resource): number => progressOf(resource).backoff.left();

const getFocusedSubscribers = () => [...subscribers].filter((subscriber) => subscriber.isFocused());
const getFocusedResources = () => new Set(getFocusedSubscribers().flatMap(({ resources }) => resources));

/** Keeps the resources current while their screen is in front. Returns the function that ends this. */
export function subscribe(subscriber: Subscriber): () => void {
  const followed = getFocusedResources();
  subscribers.add(subscriber);
  for (const resource of subscriber.resources) {
    // Data on a covered screen is read when the customer comes back to that screen.
    const isPart = followed.has(resource) || !subscriber.isFocused();
    // A component that is mounted because a resource has failed doesn't load it again, or this would never
    // end.
    if (getResourceState(resource) === 'error' ? isPart : progressOf(resource).backoff.isPaused()) continue;
    loadIfStale(resource, { joinedFor: isPart ? undefined : hangsAfter() });
  }
  return () => subscribers.delete(subscriber);
}

/**
 * Called when the customer comes to a screen: loads old data again, and also what has failed, even if its
 * retry delay isn't over.
 */
export function refresh(): void {
  for (const resource of getFocusedResources()) {
    if (getResourceState(resource) !== 'error' && progressOf(resource).backoff.isPaused()) continue;
    loadIfStale(resource, { joinedFor: hangsAfter() });
  }
}

/**
 * Called by a timer: loads old data again if the customer is about to agree to something. Failed resources
 * aren't loaded again, so that their error doesn't flicker, and slow requests go on.
 */
export function refreshLive(): void {
  if (!getFocusedSubscribers().some(({ isLive }) => isLive)) return;
  for (const resource of getFocusedResources())
    if (getResourceState(resource) !== 'error' && !progressOf(resource).backoff.isPaused())
      loadIfStale(resource);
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
  const missing = [...getFocusedResources()].filter((resource) => getResourceState(resource) === 'error');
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
