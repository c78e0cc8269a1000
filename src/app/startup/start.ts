import { fetchPatiently } from '@zelto/norvela';
import { takeInitialLink } from '@/app/links/incomingLinks';
import { preloadRoute } from '@/app/navigation/registry';
import type { Destination } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { connectTranslations, i18n, loadTranslations } from '@/i18n/i18n';
import { plainStorage } from '@/platform/plainStorage';
import { setLogged } from '@/store/appActions';
import { persistor, store } from '@/store/store';
import { awaitLink } from '@/v3/modules/auth/services/awaitLink';
import { connectRooms } from './connectRooms';
import { firstRoute } from './firstRoute';

/** The first route and, over it, what the link that started the application opens at once. */
async function chooseFirstRoutes(): Promise<Destination[]> {
  const { damaged } = await persistor.restored;
  const { app, login } = store.getState();
  // A new phone gets what lay open on the old one, and nothing of what its keychain has locked.
  const isLoginLost = app.logged && !login.stored;
  // The stored PIN can't be read. Without a logout anybody could set a new one and get into the open session.
  if (isLoginLost || damaged.includes('persist:biometry')) store.dispatch(setLogged(false));
  const { linkCountsUntil } = login;
  if (linkCountsUntil) store.dispatch(awaitLink(linkCountsUntil));
  const first = { name: store.dispatch(firstRoute()) };
  const linked = await takeInitialLink();
  const routes = linked ? [first, linked] : [first];
  await fetchPatiently(() => preloadRoute((linked ?? first).name));
  return routes;
}

/** The server's texts lie in what the last run has left. The built-in ones come meanwhile. */
async function readTexts(): Promise<void> {
  loadTranslations().catch(() => undefined);
  await persistor.restored;
  await fetchPatiently(loadTranslations);
}

export interface FirstScreen {
  routes: Destination[];
  /** The customer's choice; undefined when the theme follows the device. */
  theme?: string;
}

async function start(): Promise<FirstScreen> {
  connectRooms();
  connectTranslations({ readTranslates: () => store.getState().translates });
  const [routes, theme] = await Promise.all([
    chooseFirstRoutes(),
    plainStorage.getItem('@selectedTheme').catch(() => null),
    readTexts(),
  ]);
  const { damaged } = await persistor.restored;
  if (damaged.length > 0) showToast(i18n.t('stored_data_damaged'));
  return { routes, theme: theme ?? undefined };
}

/** Settles with the first routes, once the last run's state, the texts and the screen are there. */
export const started = start();
