import { homeModulesConstants } from '@/store/constants/homeModulesConstants';
import { accountCountrySelector, isAccountKnownSelector } from '@/store/selectors';
import { HOME_INITIAL_STATE, type HomeLayout } from '@/store/slices/homeModules';
import { store } from '@/store/store';
import { fetchOrCacheData, getDataFromCache, saveData } from './encryptedCache';
import { endpoints } from './endpoints';
import { host } from './host';
import { createApi } from './request/createApi';
import { SessionManager } from './session/SessionManager';

/** The key of the request and of its kept answer. */
export const { REQUEST_HOME_MODULES } = homeModulesConstants;
/** The last layout that the server sent. It survives the logout: it is the same for everybody in a country. */
export const KEY_HOME_MODULES_BACKUP = 'KEY_HOME_MODULES_BACKUP';

interface Backup {
  country?: string;
  layout: HomeLayout;
}

/** Nothing before the account was read: until then another country stands there. */
function ownCountry(): string | undefined {
  const state = store.getState();
  return isAccountKnownSelector(state) ? accountCountrySelector(state) : undefined;
}

/** Null when there is none, or none that is known to be for this customer's country. */
export async function getLastLayout(): Promise<HomeLayout | null> {
  const backup = await getDataFromCache<Backup>({ key: KEY_HOME_MODULES_BACKUP, disabledExpiration: true });
  return backup?.country && backup.country === ownCountry() ? backup.layout : null;
}

/** Nothing when the session was refused. */
async function fetchLayout(): Promise<HomeLayout | undefined> {
  const api = await createApi(REQUEST_HOME_MODULES);
  const answer = await api.get<{ data: HomeLayout[] }>(endpoints.homeModules);
  if (!answer) return undefined;
  const [layout] = answer.data.data;
  if (!layout) throw new Error('The answer holds no layout');
  const backup: Backup = { country: ownCountry(), layout };
  saveData({ key: KEY_HOME_MODULES_BACKUP, data: backup });
  return layout;
}

/** The home as the server lays it out; the last known layout when it can't be asked, null when there is none. */
export async function getHomeModules(): Promise<HomeLayout | null> {
  let standIn: HomeLayout | null = null;
  const layout = await fetchOrCacheData({
    key: REQUEST_HOME_MODULES,
    fetchFunction: async () => {
      const first = await fetchLayout();
      // Refused with a token that was renewed since: the new one is good for it.
      const answer =
        first ?? ((await SessionManager.getInstance().isOver()) ? undefined : await fetchLayout());
      if (answer) return answer;
      // Kept as an answer, it would still stand there after the login that follows.
      standIn = HOME_INITIAL_STATE;
      throw new Error('The session was refused');
    },
    options: { expirationMinutes: Number(host.getRemoteValue('home_cache_expiration_minutes')) || 1 },
  });
  return layout ?? (await getLastLayout()) ?? standIn;
}
