import { accountCountrySelector, isAccountLoadedSelector } from '@/store/selectors';
import { HOME_INITIAL_STATE, type HomeLayout } from '@/store/slices/homeModules';
import { store } from '@/store/store';
import { fetchOrCacheData, getDataFromCache, saveData } from './encryptedCache';
import { endpoints } from './endpoints';
import { host } from './host';
import type { ApiFailure } from './request/answer';
import { createApi } from './request/createApi';
import { SessionManager } from './session/SessionManager';

/** The key of the request and of its cached response. */
export const REQUEST_HOME_MODULES = 'REQUEST_HOME_MODULES';
/**
 * The key of the last layout that the back end sent. That layout is kept after a logout, since it is nearly the
 * same for every customer in a country.
 */
export const KEY_HOME_MODULES_BACKUP = 'KEY_HOME_MODULES_BACKUP';

interface Backup {
  country?: string;
  layout: HomeLayout;
}

/**
 * Returns undefined until the account has been loaded, since the store contains a default country before
 * that.
 */
function getAccountCountry(): string | undefined {
  const state = store.getState();
  return isAccountLoadedSelector(state) ? accountCountrySelector(state) : undefined;
}

/** Resolves with null if there is no layout, or none that is known to be for this customer's country. */
export async function getLastLayout(): Promise<HomeLayout | null> {
  const backup = await getDataFromCache<Backup>({ key: KEY_HOME_MODULES_BACKUP, disabledExpiration: true });
  return backup?.country && backup.country === getAccountCountry() ? backup.layout : null;
}

/** Resolves with undefined if the session was refused. */
async function fetchLayout(): Promise<HomeLayout | undefined> {
  const api = await createApi(REQUEST_HOME_MODULES);
  const request = api.get<{ data: HomeLayout[] }>(endpoints.homeModules);
  const response = await request.catch((failure: ApiFailure) => {
    // The home screen keeps its last layout or offers a retry, so only a lost connection is shown.
    if (failure.status) failure.markHandled();
    throw failure;
  });
  if (!response) return undefined;
  const [layout] = response.data.data;
  if (!layout) throw new Error('The answer holds no layout');
  const backup: Backup = { country: getAccountCountry(), layout };
  saveData({ key: KEY_HOME_MODULES_BACKUP, data: backup });
  return layout;
}

/** Same as `fetchLayout`, but resolves with undefined only if the session was refused for good. */
async function fetchLayoutWithRetry(): Promise<HomeLayout | undefined> {
  const layout = await fetchLayout();
  if (layout) return layout;
  // If the session isn't over, it has been renewed: the new token is tried once.
  const isSessionOver = await SessionManager.getInstance().isOver();
  return isSessionOver ? undefined : fetchLayout();
}

/**
 * Loads the layout of the home screen. If that fails, resolves with the last known layout. Without one,
 * resolves with the initial layout if the session was refused, and otherwise with null.
 */
export async function getHomeModules(): Promise<HomeLayout | null> {
  let fallback: HomeLayout | null = null;
  const expirationMinutes = Number(host.getRemoteValue('home_cache_expiration_minutes') || 1);
  const layout = await fetchOrCacheData({
    key: REQUEST_HOME_MODULES,
    fetchFunction: async () => {
      const fetchedLayout = await fetchLayoutWithRetry();
      if (fetchedLayout) return fetchedLayout;
      // If the initial layout were returned here, it would be cached and still be shown after the next login.
      fallback = HOME_INITIAL_STATE;
      throw new Error('The session was refused');
    },
    // 0 switches the cache off, so only a value that isn't a number is replaced.
    options: { expirationMinutes: Number.isNaN(expirationMinutes) ? 1 : expirationMinutes },
  });
  return layout ?? (await getLastLayout()) ?? fallback;
}
