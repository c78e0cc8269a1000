import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { Action } from '@/app/shared/currencyKinds';
import { gateways } from '@/lib/core/transactions';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector, currenciesSelector } from '@/store/selectors';
import { useCurrencies } from '../currencies/useCurrencies';
import { type ConfirmationValue, useStoreValue } from '../resources/confirmationValues';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';
import { type Fees, type GatewayActionKey, isOfferedAction, selectFees } from './gatewayActions';

type ActionName = keyof typeof Action;

/** The gateways with their loading state, for screens that have nothing to show without them. */
export function useGatewayList() {
  const all = useSelector((state: RootState) => state.gateways.allGatewaysData);
  return { all, ...useResources(resources.gateways) };
}

/** Tells which gateways are open to the customer. Until the list has loaded, none counts as open. */
export function useGateways() {
  const { all, state } = useGatewayList();
  const isEnabledGatewayAction = (gateway: string, action: ActionName): boolean =>
    all.some((entry) => entry.gateway === gateway && isOfferedAction(entry.actions, action));
  return {
    isEnabledGatewayAction,
    /** Whether the list has loaded and doesn't offer the operation. */
    isClosed: (gateway: string, action: ActionName): boolean =>
      state === 'success' && !isEnabledGatewayAction(gateway, action),
    isSomeGatewayWithEnabledAction: (action: ActionName): boolean =>
      all.some((entry) => isOfferedAction(entry.actions, action)),
  };
}

/**
 * The fees of an operation. While they aren't known, the amount that arrives isn't known either, so a screen
 * without a value shows `<LoadingOrError {...loadState} />`.
 */
export function useFees(key: GatewayActionKey): ConfirmationValue<Fees> {
  const { t } = useTranslation();
  const fees = {
    ...useStoreValue(
      selectFees(key),
      [resources.gateways],
      t('send_super_input_search_unhandled_gateway_error'),
    ),
    about: key,
  };
  // The fees depend on the account's currency and country, which stay valid once they have been loaded.
  const account = useResources(resources.account);
  return account.state === 'success' ? fees : { ...fees, value: undefined, loadState: account };
}

/**
 * Whether money can be sent to payment handles, in general and in a currency. It moves between balances, so
 * this depends on the gateway "balance".
 */
export function useTag() {
  const isTagEnabled = useGateways().isEnabledGatewayAction(gateways.BALANCE, Action.SEND);
  const { isCurrencyEnabledForGatewayAndAction } = useCurrencies();
  const currencies = useSelector(currenciesSelector);
  const { state } = useResources(resources.gateways, resources.currencies);
  const isTagEnabledForCurrency = (currency: string): boolean =>
    isTagEnabled &&
    isCurrencyEnabledForGatewayAndAction({ currency, action: Action.SEND, gateway: gateways.BALANCE });
  /** Whether sending to handles is closed, in one currency or in all; undefined while this isn't known. */
  const isTagUnavailable = (currency?: string): boolean | undefined => {
    if (state !== 'success') return undefined;
    return !currencies.some(
      ({ ticker }) => (!currency || ticker === currency) && isTagEnabledForCurrency(ticker),
    );
  };
  return { isTagEnabled, isTagEnabledForCurrency, isTagUnavailable, state };
}

/** Whether the customer has a UMA address, at which users of other services can pay them. */
export const useUmaFeature = () => ({
  isUmaEnabled: useSelector((state: RootState) => Boolean(accountDataSelector(state)?.uma_handle)),
});
