import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { Action } from '@/app/shared/currencyKinds';
import { gateways } from '@/lib/core/basics';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector, currenciesSelector } from '@/store/selectors';
import { useCurrencies } from '../currencies/useCurrencies';
import { type Fact, useStoredFact } from '../readings/facts';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { type Fees, feesOfWay, isOfferedAction, type Way } from './gatewayActions';

type ActionName = keyof typeof Action;

/** For screens that have nothing to show without the list. */
export function useGatewayList() {
  const all = useSelector((state: RootState) => state.gateways.allGatewaysData);
  return { all, ...useReadings(readings.gateways) };
}

/** Which ways of moving money are open to the customer. Nothing is until the list is there. */
export function useGateways() {
  const { all, state } = useGatewayList();
  const isEnabledGatewayAction = (gateway: string, action: ActionName): boolean =>
    all.some((entry) => entry.gateway === gateway && isOfferedAction(entry.actions, action));
  return {
    isEnabledGatewayAction,
    /** The list is there, and doesn't have it. */
    isClosed: (gateway: string, action: ActionName): boolean =>
      state === 'known' && !isEnabledGatewayAction(gateway, action),
    isSomeGatewayWithEnabledAction: (action: ActionName): boolean =>
      all.some((entry) => isOfferedAction(entry.actions, action)),
  };
}

/**
 * What a way of moving money takes. While nobody knows it, nobody can say what arrives either: without a value a screen shows
 * `<Missing {...reading} />`.
 */
export function useFees(way: Way): Fact<Fees> {
  const { t } = useTranslation();
  const fees = {
    ...useStoredFact(
      feesOfWay(way),
      [readings.gateways],
      t('send_super_input_search_unhandled_gateway_error'),
    ),
    about: way,
  };
  // It has the currency of the money, and the country's ways, which hold though it can't be read again.
  const account = useReadings(readings.account);
  return account.state === 'known' ? fees : { ...fees, value: undefined, reading: account };
}

/** Sending by payment handle moves money between balances, so it depends on that gateway. */
export function useTag() {
  const isTagEnabled = useGateways().isEnabledGatewayAction(gateways.BALANCE, Action.SEND);
  const { isCurrencyEnabledForGatewayAndAction } = useCurrencies();
  const currencies = useSelector(currenciesSelector);
  const { state } = useReadings(readings.gateways, readings.currencies);
  const isTagEnabledForCurrency = (currency: string): boolean =>
    isTagEnabled &&
    isCurrencyEnabledForGatewayAndAction({ currency, action: Action.SEND, gateway: gateways.BALANCE });
  return {
    isTagEnabled,
    isTagEnabledForCurrency,
    /** Of all currencies, or of one. Nothing while that isn't known. */
    isTagClosed: (currency?: string): boolean | undefined =>
      state === 'known'
        ? !currencies.some(
            ({ ticker }) => (!currency || ticker === currency) && isTagEnabledForCurrency(ticker),
          )
        : undefined,
    state,
  };
}

/** Whether the customer has an address by which people of other services can pay them. */
export const useUmaFeature = () => ({
  isUmaEnabled: useSelector((state: RootState) => Boolean(accountDataSelector(state)?.uma_handle)),
});
