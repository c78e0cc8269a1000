import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { changeBalances, tradeAccount } from '@/money/market/tradeAccount';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { useTradeAccount, useWebsocketTicket } from '@/money/market/useMarket';
import { WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { stateOfAll } from '@/money/readings/readingState';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import { useReadings } from '@/money/readings/useReadings';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { AppDispatch, AppThunk } from '@/store/store';
import { type BalanceNews, type BalanceTab, shownBalances, totalsIn, withNews } from './balancesModel';

/**
 * Applies an update to the balances in the store. Several updates can arrive before the screen renders the
 * first, so each starts from what the store holds by then.
 */
export const takeNews =
  (news: BalanceNews): AppThunk =>
  (dispatch, getState) => {
    dispatch(changeBalances((held) => withNews(held, news, referenceCurrencySelector(getState()))));
  };

/** Returns the balances of the trading account, kept up to date by the live feed. */
export function useZeltoTradeBalances() {
  const dispatch = useDispatch<AppDispatch>();
  const reference = useSelector(referenceCurrencySelector);
  const owner = useReadings(readings.account);
  const { balances, ...account } = useTradeAccount();
  const currencies = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currenciesInfoZeltoTrade);
  const hasFailed = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.haveBalancesFailed);
  const [refreshing, setRefreshing] = useState(false);
  const [tab, setTab] = useState<BalanceTab>('available');
  const [search, setSearch] = useState('');
  const [hidesEmpty, setHidesEmpty] = useState(true);

  const { socketTicket } = useWebsocketTicket();
  useLiveTopics({
    topics: socketTicket ? [WEBSOCKET_TOPICS.BALANCE] : [],
    ticket: socketTicket,
    onMessage: ({ body }) => {
      if (body) dispatch(takeNews(body));
    },
    onReturn: () => readAgain(tradeAccount, { isOutdated: true }),
  });

  return {
    reference,
    currencies,
    /** Waits for the customer's account too, because the totals need its currency. */
    state: stateOfAll([owner.state, account.state]),
    /** Whether the balances on the screen couldn't be loaded again. */
    hasFailed,
    retry: account.retry,
    refreshing,
    onRefresh: async () => {
      setRefreshing(true);
      await account.retry();
      setRefreshing(false);
    },
    filteredCurrencies: shownBalances(balances, { tab, search, hidesEmpty, reference }),
    ...totalsIn(balances, reference),
    tab,
    setTab,
    search,
    setSearch,
    hidesEmpty,
    setHidesEmpty,
  };
}
