import { HOME_INITIAL_STATE, type HomeLayout } from '@/store/slices/homeModules';
import { fetchOrCacheData, getDataFromCache, saveData } from './encryptedCache';
import { endpoints } from './endpoints';
import { host } from './host';
import { createApi } from './request/createApi';

/** The key of the request and of its kept answer. */
export const REQUEST_HOME_MODULES = 'REQUEST_HOME_MODULES';
/** The last layout that the server sent. It survives the logout: it is the same for everybody. */
export const KEY_HOME_MODULES_BACKUP = 'KEY_HOME_MODULES_BACKUP';

const backup = () => getDataFromCache<HomeLayout>({ key: KEY_HOME_MODULES_BACKUP, disabledExpiration: true });

async function fetchLayout(): Promise<HomeLayout> {
  const api = await createApi(REQUEST_HOME_MODULES);
  const answer = await api.get<{ data: HomeLayout[] }>(endpoints.homeModules);
  if (!answer) return (await backup()) ?? HOME_INITIAL_STATE;
  const [layout] = answer.data.data;
  if (!layout) throw new Error('The answer holds no layout');
  saveData({ key: KEY_HOME_MODULES_BACKUP, data: layout });
  return layout;
}

/** The home as the server lays it out; the last known layout when it can't be asked, null when there is none. */
export async function getHomeModules(): Promise<HomeLayout | null> {
  const layout = await fetchOrCacheData({
    key: REQUEST_HOME_MODULES,
    fetchFunction: fetchLayout,
    options: { expirationMinutes: Number(host.getRemoteValue('home_cache_expiration_minutes') || 1) },
  });
  return layout ?? backup();
}
