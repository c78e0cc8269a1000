import { hideAsync } from 'expo-splash-screen';
import { takeInitialLink } from '@/app/links/incomingLinks';
import { preloadRoute } from '@/app/navigation/registry';
import type { Destination } from '@/app/shared/navigation';
import { getToastNorvela } from '@/app/shared/toast';
import { connectTranslations, i18n, loadTranslations } from '@/i18n/i18n';
import { persistor, store } from '@/store/store';
import { connectRooms } from './connectRooms';
import { firstRoute } from './firstRoute';

/** The first route and, over it, what the link that started the application opens at once. */
async function chooseFirstRoutes(): Promise<Destination[]> {
  const { damaged } = await persistor.restored;
  const first = { name: store.dispatch(firstRoute()) };
  const linked = await takeInitialLink();
  const routes = linked ? [first, linked] : [first];
  await preloadRoute((linked ?? first).name);
  if (damaged.length > 0) {
    store.dispatch(getToastNorvela(store.dispatch, { textToast: i18n.t('stored_data_damaged') }));
  }
  return routes;
}

async function start(): Promise<Destination[]> {
  connectRooms();
  connectTranslations({ readTranslates: () => store.getState().translates });
  const [routes] = await Promise.all([chooseFirstRoutes(), loadTranslations()]);
  hideAsync().catch(() => undefined);
  return routes;
}

/** Settles with the first routes, once the last run's state, the texts and the screen are there. */
export const started = start();
