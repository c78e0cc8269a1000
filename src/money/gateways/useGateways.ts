import { useSelector } from 'react-redux';
import { Action } from '@/app/shared/currencyKinds';
import { gateways } from '@/lib/core/basics';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import { useCurrencies } from '../currencies/useCurrencies';
import { isOfferedAction } from './gatewayActions';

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

/** The payment handle moves money from one balance to another: it works where that does. */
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
