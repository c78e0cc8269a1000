import { cleanup, render } from '@testing-library/react-native';
import { getAccountData } from '@/api/actions/accountActions';
import { AppNavigator } from '@/app/AppNavigator';
import type { KnownDestination } from '@/app/shared/navigation';
import { hideToastNorvela } from '@/app/shared/toast';
import { connectLayers } from '@/app/startup/connectLayers';
import { changeLanguage } from '@/i18n/i18n';
import { setLogged } from '@/store/appActions';
import { APP_INITIALIZED } from '@/store/sessionStart';
import { store } from '@/store/store';
import { logout } from '@/v3/modules/auth/services/logout';
import { wait } from './phone';
import { readTexts } from './readTexts';
import { AppProviders } from './renderScreen';

// Preloading would load some twenty more screens.
jest.mock('@/app/navigation/preload', () => ({
  preloadHome: async () => undefined,
  preloadNextScreens: () => undefined,
}));
// Analytics, push messages and other services that no screen waits for.
jest.mock('@/app/services/startServices', () => ({ startServices: jest.fn(), stopServices: jest.fn() }));

beforeAll(connectLayers);
/**
 * Logs out and deletes what the application has stored, such as the layout of the home screen. Lets its last
 * toasts and timers end, so that what follows starts clean.
 */
export async function closeApplication(): Promise<void> {
  await cleanup();
  const loggedOut = store.dispatch(logout());
  await wait(10_000);
  await loggedOut;
  store.dispatch(hideToastNorvela());
}
afterEach(closeApplication);

/**
 * Opens a route in the real application for the customer whom `sandbox.signIn` has logged in. From there the test
 * can go on to every other screen. Returns the texts of the screen.
 */
export async function renderRoute(
  route: KnownDestination,
  language: 'en' | 'es' | 'pt' = 'en',
): Promise<string[]> {
  await cleanup();
  await store.dispatch(getAccountData(true));
  await changeLanguage(language, store.getState().account.data.country ?? undefined);
  store.dispatch(setLogged(true));
  store.dispatch({ type: APP_INITIALIZED });
  await render(<AppNavigator firstRoutes={[route]} />, { wrapper: AppProviders });
  return readTexts();
}
