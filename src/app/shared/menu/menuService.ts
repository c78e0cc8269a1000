import { Platform } from 'react-native';
import { fetchOrCacheData } from '@/api/encryptedCache';
import { endpoints } from '@/api/endpoints';
import { host } from '@/api/host';
import { MenuABType } from '@/api/menu';
import { createApi } from '@/api/request/createApi';
import { getRemoteValueByDefault } from '@/platform/remoteConfiguration';
import { type MenuState, setMenuInfo } from '@/store/slices/menu';
import { store } from '@/store/store';
import { convertSnakeToCamelCase } from '../convertSnakeToCamelCase';

const REQUEST_MENU_SERVICE = 'REQUEST_MENU_SERVICE';
const EXPIRATION_MINUTES = 10;

/** The server's name of each variant's navigation. The variant "current" has none. */
const NAVIGATION_NAMES: Readonly<Record<string, string>> = {
  [MenuABType.burger]: 'homeAB',
  [MenuABType.zeltoButton]: 'home',
};

interface NavigationResponse {
  home?: Pick<MenuState, 'menu' | 'navbar'>;
  features?: MenuState['features'];
}

/** Returns the variant of the menu that the remote configuration sets at the moment. */
export const currentMenuABType = (): string => getRemoteValueByDefault('menu_ab', MenuABType.current);

/** Loads the back end's menu and bottom bar. Undefined if the variant has none or the request fails. */
async function getMainHome(variant: string): Promise<NavigationResponse | undefined> {
  const name = NAVIGATION_NAMES[variant];
  if (!name) return undefined;
  const navigation = await fetchOrCacheData({
    key: variant,
    fetchFunction: async () => {
      // The menu stays as it is, so only a lost connection is shown: customers who return from the page of a
      // payment service would take a server error for a failed payment.
      const api = await createApi(REQUEST_MENU_SERVICE, false, undefined, false);
      const response = await api.get<{ data: unknown }>(endpoints.menu(name));
      if (!response?.data.data) throw new Error('The answer holds no navigation');
      return response.data.data;
    },
    options: { expirationMinutes: EXPIRATION_MINUTES },
  });
  return navigation === null ? undefined : convertSnakeToCamelCase<NavigationResponse>(navigation);
}

/** Loads the back end's menu and bottom bar into the store. If the request fails, both stay as they are. */
export async function getHomeMenu(): Promise<void> {
  const variant = currentMenuABType();
  const userId = store.getState().user.data?.user_uuid;
  const testName = Platform.OS === 'ios' ? 'Menu iOS' : 'Menu Android';
  if (userId) host.identify(userId, { test_name: testName, test_group: variant });
  const response = await getMainHome(variant);
  if (!response?.home) return;
  const { menu, navbar } = response.home;
  store.dispatch(setMenuInfo({ menu, navbar, features: response.features }));
}
