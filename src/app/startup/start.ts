import { hideAsync } from 'expo-splash-screen';
import { preloadRoute } from '@/app/navigation/registry';
import { getToastNorvela } from '@/app/shared/toast';
import { connectTranslations, i18n, loadTranslations } from '@/i18n/i18n';
import { persistor, store } from '@/store/store';
import { connectRooms } from './connectRooms';
import { type FirstRoute, firstRoute } from './firstRoute';
import { loadFonts } from './loadFonts';

async function chooseFirstRoute(): Promise<FirstRoute> {
  const { damaged } = await persistor.restored;
  const route = store.dispatch(firstRoute());
  await preloadRoute(route);
  if (damaged.length > 0) {
    store.dispatch(getToastNorvela(store.dispatch, { textToast: i18n.t('stored_data_damaged') }));
  }
  return route;
}

async function start(): Promise<FirstRoute> {
  connectRooms();
  connectTranslations({ readTranslates: () => store.getState().translates });
  loadFonts();
  const [route] = await Promise.all([chooseFirstRoute(), loadTranslations()]);
  hideAsync().catch(() => undefined);
  return route;
}

/** Settles with the first route, once the last run's state, the texts and the screen are there. */
export const started = start();
