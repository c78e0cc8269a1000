import { navigationService, openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import type { Transaction } from '@/store/slices/transactions';

/**
 * Leads to the page on which a movement is paid. A browser opens none for an order that took long: below it lies the movement
 * itself, whose details have the link, and not the button that would order once more.
 */
export function payOutside({ id, redirect }: Pick<Transaction, 'id' | 'redirect'>): void {
  openURL(redirect).catch(() => openURL(settings.pages.mercadoPago).catch(() => undefined));
  navigationService.navigateAndReset('BottomTabNavigator');
  if (isOffered('ActivityClass')) openRoute({ name: 'ActivityClass', params: { id } });
}
