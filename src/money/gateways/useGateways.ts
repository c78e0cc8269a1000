import { useSelector } from 'react-redux';
import { Action } from '@/app/shared/currencyKinds';
import { gateways } from '@/lib/core/basics';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import type { Gateway, GatewayAction } from '@/store/slices/gateways';
import { useCurrencies } from '../currencies/useCurrencies';

type ActionName = keyof typeof Action;

const offers = ({ actions }: Gateway, wanted: ActionName) =>
  actions.some(({ action, enabled }) => enabled && action === wanted);

/** Which ways of moving money are open to the customer. Nothing is until the list is there. */
export function useGateways() {
  const all = useSelector((state: RootState) => state.gateways.allGatewaysData);
  return {
    isEnabledGatewayAction: (gateway: string, action: ActionName): boolean =>
      all.some((entry) => entry.gateway === gateway && offers(entry, action)),
    isSomeGatewayWithEnabledAction: (action: ActionName): boolean =>
      all.some((entry) => offers(entry, action)),
  };
}

/** What a gateway takes for an operation with a pair, in percent of the amount. Nothing until that is known. */
export const useGatewayFees = (
  gateway: string,
  operation: ActionName,
  pair: string,
): Pick<GatewayAction, 'fee' | 'alt_fee'> | undefined =>
  useSelector((state: RootState) => {
    const actions = state.gateways.allGatewaysData.find((entry) => entry.gateway === gateway)?.actions;
    const offered = actions?.find(({ action }) => action === operation);
    return offered?.custom_fee_currencies?.[pair] ?? offered;
  });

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
