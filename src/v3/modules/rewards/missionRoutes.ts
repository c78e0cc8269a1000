import { setData, setOperationType } from '@/api/actions/opsActions';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { type Destination, openRoute, openScreen } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { getFirstScreen } from '@/app/shared/operations';
import { operations } from '@/lib/core/transactions';
import { store } from '@/store/store';

const { BUY, SELL } = operations;

const tradeOperations: Readonly<Record<string, string>> = {
  first_buy: BUY,
  first_buy_m: BUY,
  '2_samples': BUY,
  '5_samples': BUY,
  first_sell: SELL,
};

const destinations: Readonly<Record<string, Destination>> = {
  first_swap: { name: 'Swap' },
  first_ref: { name: 'Referrals' },
  first_earn: { name: 'Defi' },
  full_valid: { name: 'AccountState' },
  holders: { name: 'Wallet' },
};

function getDestination(key: string): Destination | undefined {
  const operation = tradeOperations[key];
  if (!operation) return destinations[key];

  const isGlobal = Boolean(store.getState().account.isGlobal);
  const { name, params } = getFirstScreen(operation, { isGlobal, hasZqd: false });
  return { name, params: { currency: SpecialCoins.BTC, ...params } };
}

/** Whether there is a screen on which the mission can be done. */
export const hasMissionScreen = (key: string): boolean => isScreenAvailable(getDestination(key)?.name ?? '');

/** Opens the screen on which a mission is done. Does nothing for missions that are done elsewhere. */
export function navigateTo(key: string): void {
  const destination = getDestination(key);
  if (!destination || !hasMissionScreen(key)) return;

  const { name, params } = destination;
  const operation = tradeOperations[key];
  if (operation) {
    store.dispatch(setOperationType(operation));
    store.dispatch(setData({ ticker: SpecialCoins.BTC, name: SpecialCoins.BTC, action: operation }));
  }
  if (name === 'Wallet') openScreen(name);
  else openRoute({ name, params });
}
