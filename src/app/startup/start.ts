import { retryWithBackoff } from '@zelto/norvela';
import { consumeInitialLink } from '@/app/links/incomingLinks';
import { preloadRoute } from '@/app/navigation/registry';
import type { Destination } from '@/app/shared/navigation';
import { connectTranslations, loadTranslations } from '@/i18n/i18n';
import { plainStorage } from '@/platform/plainStorage';
import { setLogged } from '@/store/appActions';
import { persistor, store } from '@/store/store';
import { keepLoginAttemptUntil } from '@/v3/modules/auth/services/keepLoginAttemptUntil';
import { connectLayers } from './connectLayers';
import { chooseFirstRoute } from './firstRoute';

/** Returns the first route and, if a link started the application, the route that the link opens. */
async function loadFirstRoutes(): Promise<Destination[]> {
  const { damagedKeys } = await persistor.restored;
  const { app, login } = store.getState();
  // On a new phone, plain storage is restored from the old one. The login is lost, because its encryption key
  // stays in the old phone's keychain.
  const isLoginLost = app.logged && !login.stored;
  // If the stored PIN can't be read, the customer is logged out. Otherwise anybody could set a new PIN and
  // get into the open session.
  if (isLoginLost || damagedKeys.includes('persist:biometry')) store.dispatch(setLogged(false));
  const { linkCountsUntil } = login;
  if (linkCountsUntil) store.dispatch(keepLoginAttemptUntil(linkCountsUntil));
  const firstDestination = { name: store.dispatch(chooseFirstRoute()) };
  const linkDestination = await consumeInitialLink();
  const visibleRoute = linkDestination ?? firstDestination;
  await retryWithBackoff(() => preloadRoute(visibleRoute.name));
  return linkDestination ? [firstDestination, linkDestination] : [firstDestination];
}

/** Loads the built-in texts, then adds the back end's, which are part of the stored state. */
async function loadTexts(): Promise<void> {
  loadTranslations().catch(() => undefined);
  await persistor.restored;
  await retryWithBackoff(loadTranslations);
}

export interface FirstScreen {
  routes: Destination[];
  /** The theme that the customer has chosen, or undefined if it follows the device. */
  theme?: string;
}

async function start(): Promise<FirstScreen> {
  connectLayers();
  connectTranslations({ getStoredTranslations: () => store.getState().translates });
  const [routes, theme] = await Promise.all([
    loadFirstRoutes(),
    plainStorage.getItem('@selectedTheme').catch(() => null),
    loadTexts(),
  ]);
  return { routes, theme: theme ?? undefined };
}

/** Resolves with the first routes once the stored state, the texts and the first screen are loaded. */
export const started = start();
