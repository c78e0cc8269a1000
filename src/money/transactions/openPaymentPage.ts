import { navigationService, openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import type { Transaction } from '@/store/slices/transactions';

/**
 * Opens the web page on which a transaction is paid. Browsers block the page if creating the transaction took
 * long, so the transaction's details are opened as well. They have a link to the page, but no button that
 * would create the transaction again.
 */
export function openPaymentPage({ id, redirect }: Pick<Transaction, 'id' | 'redirect'>): void {
  openURL(redirect).catch(() => openURL(settings.pages.mercadoPago).catch(() => undefined));
  navigationService.navigateAndReset('BottomTabNavigator');
  if (isScreenAvailable('ActivityClass')) openRoute({ name: 'ActivityClass', params: { id } });
}
