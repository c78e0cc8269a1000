import { setData, setOperationType } from '@/api/actions/opsActions';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { type Destination, openRoute, openScreen } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { operations } from '@/lib/core/basics';
import { operationScreens } from '@/store/constants/operations';
import { store } from '@/store/store';

const { BUY, SELL } = operations;

const trade = (operation: string): Destination => ({
  name: operationScreens.screens[operation] ?? '',
  params: { currency: SpecialCoins.BTC },
});

const destinations: Readonly<Record<string, Destination & { operation?: string }>> = {
  first_buy: { ...trade(BUY), operation: BUY },
  first_buy_m: { ...trade(BUY), operation: BUY },
  '2_samples': { ...trade(BUY), operation: BUY },
  '5_samples': { ...trade(BUY), operation: BUY },
  first_sell: { ...trade(SELL), operation: SELL },
  first_swap: { name: 'Swap' },
  first_ref: { name: 'Referrals' },
  first_earn: { name: 'Defi' },
  full_valid: { name: 'AccountState' },
  holders: { name: 'Wallet' },
};

/** Whether there is a screen on which the mission can be done. */
export const leadsSomewhere = (key: string): boolean => isOffered(destinations[key]?.name ?? '');

/** Opens the screen on which a mission is done; nothing for those that are done elsewhere. */
export function navigateTo(key: string): void {
  const destination = destinations[key];
  if (!destination || !leadsSomewhere(key)) return;
  const { name, params, operation } = destination;
  if (operation) {
    store.dispatch(setOperationType(operation));
    store.dispatch(setData({ ticker: SpecialCoins.BTC, name: SpecialCoins.BTC, action: operation }));
  }
  if (name === 'Wallet') openScreen(name);
  else openRoute({ name, params });
}
