import { navigationService, openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import type { Transaction } from '@/store/slices/transactions';

/**
 * Opens the web page on which a transaction is paid. Browsers block the page if creating the transaction took
 * long, so the transaction's details open as well: they have the link, and not the button that would order
 * again.
 */
export function payOutside({ id, redirect }: Pick<Transaction, 'id' | 'redirect'>): void {
  openURL(redirect).catch(() => openURL(settings.pages.mercadoPago).catch(() => undefined));
  navigationService.navigateAndReset('BottomTabNavigator');
  if (isOffered('ActivityClass')) openRoute({ name: 'ActivityClass', params: { id } });
}
