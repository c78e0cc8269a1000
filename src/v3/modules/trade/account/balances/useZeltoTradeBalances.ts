import { useState } from 'react';
import { useSelector } from 'react-redux';
import { applyBalanceChange, tradeAccountResource } from '@/money/market/tradeAccount';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { useTradeAccount, useWebsocketTicket } from '@/money/market/useMarket';
import { WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { loadIfStale } from '@/money/resources/refresh';
import { combineStates } from '@/money/resources/resourceState';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import {
  type BalanceTab,
  type BalanceUpdate,
  calculateTotals,
  getVisibleBalances,
  mergeBalanceUpdate,
} from './balancesModel';

/**
 * Applies an update to the balances in the store. Several updates can arrive before the screen renders again,
 * so each one changes the store's current balances, not the rendered ones.
 */
export const applyBalanceUpdate =
  (update: BalanceUpdate): AppThunk =>
  (dispatch, getState) => {
    dispatch(
      applyBalanceChange((balances) =>
        mergeBalanceUpdate(balances, update, referenceCurrencySelector(getState())),
      ),
    );
  };

/** Returns the balances of the trading account, kept up to date by the live feed. */
export function useZeltoTradeBalances() {
  const dispatch = useAppDispatch();
  const reference = useSelector(referenceCurrencySelector);
  const customer = useResources(resources.account);
  const { balances, ...account } = useTradeAccount();
  const currencies = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currenciesInfoZeltoTrade);
  const isError = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.haveBalancesFailed);
  const [refreshing, setRefreshing] = useState(false);
  const [tab, setTab] = useState<BalanceTab>('available');
  const [search, setSearch] = useState('');
  const [shouldHideEmpty, setShouldHideEmpty] = useState(true);

  const { socketTicket } = useWebsocketTicket();
  useLiveTopics({
    topics: socketTicket ? [WEBSOCKET_TOPICS.BALANCE] : [],
    ticket: socketTicket,
    onMessage: ({ body }) => {
      if (body) dispatch(applyBalanceUpdate(body));
    },
    onReconnect: () => loadIfStale(tradeAccountResource, { isOutdated: true }),
  });

  return {
    reference,
    currencies,
    /** Waits for the customer's account too, because the totals need its currency. */
    state: combineStates([customer.state, account.state]),
    /** Whether the last reload failed, so that the balances on the screen may be outdated. */
    isError,
    retry: account.retry,
    refreshing,
    onRefresh: async () => {
      setRefreshing(true);
      await account.retry();
      setRefreshing(false);
    },
    filteredCurrencies: getVisibleBalances(balances, { tab, search, shouldHideEmpty, reference }),
    ...calculateTotals(balances, reference),
    tab,
    setTab,
    search,
    setSearch,
    shouldHideEmpty,
    setShouldHideEmpty,
  };
}
