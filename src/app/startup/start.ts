import { hideAsync } from 'expo-splash-screen';
import { getToastNorvela } from '@/app/shared/toast';
import { connectTranslations, i18n, loadTranslations } from '@/i18n/i18n';
import { persistor, store } from '@/store/store';
import { connectRooms } from './connectRooms';
import { type FirstRoute, firstRoute } from './firstRoute';
import { loadFonts } from './loadFonts';

async function start(): Promise<FirstRoute> {
  loadFonts();
  connectRooms();
  connectTranslations({ readTranslates: () => store.getState().translates });
  const [{ damaged }] = await Promise.all([persistor.restored, loadTranslations()]);
  if (damaged.length > 0) {
    store.dispatch(getToastNorvela(store.dispatch, { textToast: i18n.t('stored_data_damaged') }));
  }
  hideAsync().catch(() => undefined);
  return store.dispatch(firstRoute());
}

/** Settles with the first route, once the last run's state and the texts are there: no screen corrects itself. */
export const started = start();
