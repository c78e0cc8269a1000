import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getAllGateways } from '@/api/actions/gatewaysActions';
import { Action } from '@/app/shared/currencyKinds';
import { gateways } from '@/lib/core/basics';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { useCurrencies } from '../currencies/useCurrencies';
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

/** For screens that have nothing to show without the list: whoever opens one tries again what has failed before. */
export function useGatewayList() {
  const dispatch = useDispatch<AppDispatch>();
  const { allGatewaysData: all, fetched, isLoading } = useSelector((state: RootState) => state.gateways);
  const isKnown = fetched || all.length > 0;
  const [hasTried, setTried] = useState(false);
  const hasBegun = useRef(false);
  const load = async () => {
    hasBegun.current = true;
    await dispatch(getAllGateways());
    setTried(true);
  };
  const tryOnce = useEffectEvent(() => {
    if (!isKnown && !isLoading && !hasBegun.current) load();
  });
  // A request that was already running when the screen opened may fail too: then it is tried once more.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the end of a reading is what it waits for
  useEffect(() => tryOnce(), [isLoading]);
  return { all, isKnown, hasFailed: hasTried && !isKnown && !isLoading, load };
}

/** What a gateway takes of an operation, in percent. While nobody knows it, nobody can say what arrives either. */
export function useGatewayFee(gateway: string, action: ActionName) {
  const { all, isKnown, hasFailed, load } = useGatewayList();
  const fee = findGatewayAction(all, gateway, action)?.fee;
  return {
    percentage: fee === undefined ? undefined : Number(fee),
    /** The fee isn't there, and nothing is loading it. */
    isMissing: fee === undefined && (isKnown || hasFailed),
    load,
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
