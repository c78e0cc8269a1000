import { createBackoff, elapsedSince } from '@zelto/core-library';
import { getRecentResponseMs } from '@/api/timeLimit';
import { getUserEpoch } from '@/api/userEpoch';
import { refreshAllQueries } from '@/app/shared/queryClient';
import { type AppAction, discardData } from '@/store/slice';
import { store } from '@/store/store';
import type { Resource } from './resources';

interface Subscriber {
  resources: readonly Resource[];
  /** Whether the subscriber's screen is in front. */
  isFocused(): boolean;
  /** Whether a timer refreshes the screen's data, because the customer is about to agree to something. */
  isPolled?: boolean;
}

const subscribers = new Set<Subscriber>();

/** The progress of loading one resource, for the current customer. */
interface LoadProgress {
  /** When the request for the stored data was sent. */
  dataRequestedAt?: number;
  running?: { requestedAt: number; promise: Promise<boolean> };
  /** Whether the customer has changed the data since it was loaded. */
  isChanged?: boolean;
  /** Whether the data may have changed since it was loaded, so that the back end's cache may be outdated too. */
  isExpired?: boolean;
  backoff: ReturnType<typeof createBackoff>;
}

const progressByResource = new Map<Resource, LoadProgress>();
let userEpoch = getUserEpoch();

function getProgress(resource: Resource): LoadProgress {
  if (userEpoch !== getUserEpoch()) progressByResource.clear();
  userEpoch = getUserEpoch();
  const progress = progressByResource.get(resource) ?? { backoff: createBackoff() };
  progressByResource.set(resource, progress);
  return progress;
}

const getResourceState = (resource: Resource) => resource.selectState(store.getState());

function discardStoredData({ failures = [] }: Resource): void {
  for (const failure of failures) store.dispatch(discardData(failure) as AppAction);
}

/**
 * Returns the milliseconds after which a running request is replaced by a new one when the customer opens a
 * screen. After a change of networks, the old request may never get a response.
 */
const getHangTimeout = () => Math.max(10_000, 3 * getRecentResponseMs());

interface LoadOptions {
  /** How old stored data may be to be used without a new request, in milliseconds. */
  maxAgeMs?: number;
  /** How old a running request may be to be used instead of a new one, in milliseconds. */
  maxRequestAgeMs?: number;
  /** Whether the data may have changed since the last request. A new request is then always sent. */
  isOutdated?: boolean;
  /** Whether the back end must not answer from its cache. */
  forceReload?: boolean;
}

/**
 * Loads a resource, and before it the one in `needs`. If `needs` can't be loaded, the resource fails as well,
 * so that the retries of both are delayed. Otherwise `needs` would be requested for ever.
 */
async function loadWithDependency(resource: Resource, forceReload?: boolean): Promise<boolean> {
  const { needs } = resource;
  if (needs && getResourceState(needs) !== 'success') await loadIfStale(needs);
  const canLoad = !needs || getResourceState(needs) === 'success';
  return canLoad && store.dispatch(resource.read(forceReload));
}

/** Loads the resources that are missing only because this dependency was missing. */
function loadDependents(dependency: Resource): void {
  for (const resource of progressByResource.keys())
    if (resource.needs === dependency && getResourceState(resource) !== 'success') loadIfStale(resource);
}

/**
 * Loads a resource if its data is stale, and resolves to whether the data is fresh now. Simultaneous calls
 * share one request.
 */
export function loadIfStale(resource: Resource, options: LoadOptions = {}): Promise<boolean> {
  const progress = getProgress(resource);
  const {
    maxAgeMs = resource.staleTime,
    maxRequestAgeMs = Number.POSITIVE_INFINITY,
    isOutdated = false,
    forceReload = progress.isExpired,
  } = options;
  if (!isOutdated) {
    // Checked first, so that a caller for whom the data is fresh doesn't wait for a running request.
    const isFresh =
      getResourceState(resource) === 'success' && elapsedSince(progress.dataRequestedAt ?? 0) < maxAgeMs;
    if (isFresh) return Promise.resolve(true);
    if (progress.running && elapsedSince(progress.running.requestedAt) < maxRequestAgeMs)
      return progress.running.promise;
  }

  const requestedAt = Date.now();
  const wasMissing = getResourceState(resource) !== 'success';
  const promise = loadWithDependency(resource, forceReload).then((isSuccess) => {
    // A newer request is running, the data has expired meanwhile, or the customer has logged out.
    const isStaleResponse =
      progress.running?.promise !== promise || progressByResource.get(resource) !== progress;
    if (isStaleResponse) return isSuccess;

    progress.running = undefined;
    if (isSuccess) {
      progress.backoff.end();
      progress.dataRequestedAt = requestedAt;
      progress.isChanged = false;
      progress.isExpired = false;
      if (wasMissing && getResourceState(resource) === 'success') loadDependents(resource);
    } else {
      progress.backoff.begin();
      if (progress.isChanged) discardStoredData(resource);
    }
    return isSuccess;
  });
  progress.running = { requestedAt, promise };
  return promise;
}

/** Returns the milliseconds until a resource that failed to load may be loaded again automatically. */
export const getRemainingBackoff = (resource: Resource): number => getProgress(resource).backoff.left();

const getFocusedSubscribers = () => [...subscribers].filter((subscriber) => subscriber.isFocused());
const getFocusedResources = () => new Set(getFocusedSubscribers().flatMap(({ resources }) => resources));

/** Keeps the resources fresh while their screen is in front. Returns the function that unsubscribes. */
export function subscribe(subscriber: Subscriber): () => void {
  const resourcesOnScreen = getFocusedResources();
  subscribers.add(subscriber);
  for (const resource of subscriber.resources) {
    // The data of a covered screen is refreshed when the customer comes back to that screen.
    const isNewOnScreen = subscriber.isFocused() && !resourcesOnScreen.has(resource);
    const isError = getResourceState(resource) === 'error';
    // A component that is mounted because a resource has failed must not load it again: the next failure
    // would mount the component anew, and so on for ever.
    const canLoad = isError ? isNewOnScreen : !getProgress(resource).backoff.isPaused();
    if (canLoad) loadIfStale(resource, { maxRequestAgeMs: isNewOnScreen ? getHangTimeout() : undefined });
  }
  return () => subscribers.delete(subscriber);
}

/**
 * Called when the customer comes to a screen, and every few minutes: refreshes stale data, and retries what has
 * failed, even if its retry delay isn't over.
 */
export function refresh(): void {
  for (const resource of getFocusedResources()) {
    if (getResourceState(resource) !== 'error' && getProgress(resource).backoff.isPaused()) continue;
    loadIfStale(resource, { maxRequestAgeMs: getHangTimeout() });
  }
}

/**
 * Called by a timer: refreshes stale data if the customer is about to agree to something. Failed resources
 * aren't retried, so that their error doesn't flicker, and slow requests go on.
 */
export function pollResources(): void {
  if (!getFocusedSubscribers().some(({ isPolled }) => isPolled)) return;
  for (const resource of getFocusedResources())
    if (getResourceState(resource) !== 'error' && !getProgress(resource).backoff.isPaused())
      loadIfStale(resource);
}

/** Ends all retry delays. Called when the customer or the network is back, as requests may succeed now. */
export function resetBackoff(): void {
  for (const { backoff } of progressByResource.values()) backoff.end();
}

/** Called by a press on a retry button: also loads everything else on the screen that has failed. */
export function retry(resources: readonly Resource[]): Promise<boolean[]> {
  const failed = [...getFocusedResources()].filter((resource) => getResourceState(resource) === 'error');
  const uniqueResources = new Set([...resources, ...failed]);
  return Promise.all(
    [...uniqueResources].map((resource) => loadIfStale(resource, { isOutdated: true, forceReload: true })),
  );
}

/** Makes the next load send a new request, even if the data is fresh or a request is running. */
function expire(progress: LoadProgress): void {
  progress.dataRequestedAt = undefined;
  progress.running = undefined;
  progress.isExpired = true;
  progress.backoff.end();
}

/**
 * Loads all data on the screen again, even if it is fresh. Called when the data may be outdated, such as
 * after a push message or a refused payment.
 */
export function refreshAll(): void {
  for (const progress of progressByResource.values()) expire(progress);
  refresh();
  refreshAllQueries();
}

/**
 * Loads data again that the customer has changed. The old data stays until the response arrives, and is
 * discarded if the request fails.
 */
export async function reloadChanged(...resources: Resource[]): Promise<boolean> {
  markChanged(resources);
  const results = await Promise.all(resources.map((resource) => loadIfStale(resource)));
  return !results.includes(false);
}

/**
 * Discards data at once and loads it again. For when it is unknown whether the data has changed, such as
 * after a payment without a response.
 */
export function discardAndReload(...resources: Resource[]): Promise<boolean> {
  for (const resource of resources) discardStoredData(resource);
  return reloadChanged(...resources);
}

function markChanged(resources: readonly Resource[]): void {
  for (const resource of resources) {
    const progress = getProgress(resource);
    expire(progress);
    progress.isChanged = true;
  }
}

/** Called when the customer has moved money. Data that changes with payments is loaded again on next use. */
export function markMovedMoney(): void {
  markChanged([...progressByResource.keys()].filter(({ changesWithPayments }) => changesWithPayments));
}

/**
 * Called when a payment has been settled. Data that changes with payments, and was requested before this time, is
 * loaded again on next use. If that fails, the old data stays.
 */
export function expireMoneyData(requestedBefore: number): void {
  for (const [{ changesWithPayments }, progress] of progressByResource) {
    const isOutdated = (progress.dataRequestedAt ?? 0) < requestedBefore;
    // A request that is still running delivers the first data since the payment. A second one that is refused would
    // discard it.
    if (changesWithPayments && isOutdated && !progress.running) expire(progress);
  }
}
