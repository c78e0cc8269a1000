import { useSelector } from 'react-redux';
import { Action } from '@/app/shared/currencyKinds';
import { gateways } from '@/lib/core/basics';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import { useCurrencies } from '../currencies/useCurrencies';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { findGatewayAction, isOfferedAction } from './gatewayActions';

type ActionName = keyof typeof Action;

/** Which ways of moving money are open to the customer. Nothing is until the list is there. */
export function useGateways() {
  const all = useSelector((state: RootState) => state.gateways.allGatewaysData);
  return {
    isEnabledGatewayAction: (gateway: string, action: ActionName): boolean =>
      all.some((entry) => entry.gateway === gateway && isOfferedAction(entry.actions, action)),
    isSomeGatewayWithEnabledAction: (action: ActionName): boolean =>
      all.some((entry) => isOfferedAction(entry.actions, action)),
  };
}

/** For screens that have nothing to show without the list. */
export function useGatewayList() {
  const all = useSelector((state: RootState) => state.gateways.allGatewaysData);
  return { all, ...useReadings(readings.gateways) };
}

/** What a gateway takes of an operation, in percent. While nobody knows it, nobody can say what arrives either. */
export function useGatewayFee(gateway: string, action: ActionName) {
  const { all, state, retry } = useGatewayList();
  const fee = findGatewayAction(all, gateway, action)?.fee;
  const isGone = state === 'known' && fee === undefined;
  return {
    percentage: fee === undefined ? undefined : Number(fee),
    state: isGone ? ('failed' as const) : state,
    retry,
  };
}

/** Sending by payment handle moves money between balances, so it depends on that gateway. */
export function useTag() {
  const isTagEnabled = useGateways().isEnabledGatewayAction(gateways.BALANCE, Action.SEND);
  const { isCurrencyEnabledForGatewayAndAction } = useCurrencies();
  return {
    isTagEnabled,
    isTagEnabledForCurrency: (currency: string): boolean =>
      isTagEnabled &&
      isCurrencyEnabledForGatewayAndAction({ currency, action: Action.SEND, gateway: gateways.BALANCE }),
  };
}

/** Whether the customer has an address by which people of other services can pay them. */
export const useUmaFeature = () => ({
  isUmaEnabled: useSelector((state: RootState) => Boolean(accountDataSelector(state)?.uma_handle)),
});
