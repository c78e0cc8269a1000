import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getCryptoWalletInfo } from '@/money/market/market';
import { getCurrenciesAmount } from '@/money/market/tradeActions';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { useGetCurrencyData, useWebsocketTicket } from '@/money/market/useMarket';
import { WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { AppDispatch, AppThunk } from '@/store/store';
import { type BalanceNews, type BalanceTab, shownBalances, totalsIn, withNews } from './balancesModel';

/** Several news can come before the screen has drawn the first: each changes what the store holds by then. */
export const takeNews =
  (news: BalanceNews): AppThunk =>
  (dispatch, getState) => {
    const { currenciesAmount, loadingBalances } = getState().zeltoTrade;
    // Before the first list there is nothing that they could change.
    if (loadingBalances) return;
    dispatch(getCurrenciesAmount(withNews(currenciesAmount, news, referenceCurrencySelector(getState()))));
  };

/** What the customer holds on the trading account, live. */
export function useZeltoTradeBalances() {
  const dispatch = useDispatch<AppDispatch>();
  const reference = useSelector(referenceCurrencySelector);
  const owner = useReadings(readings.account);
  const { currenciesInfoZeltoTrade: currencies } = useGetCurrencyData();
  const balances = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currenciesAmount);
  const areUnread = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.loadingBalances);
  const [hasFailed, setFailed] = useState(false);
  const [refreshing, setRefreshing] = useState(false);
  const [tab, setTab] = useState<BalanceTab>('available');
  const [search, setSearch] = useState('');
  const [hidesEmpty, setHidesEmpty] = useState(true);

  const load = async () => {
    if (owner.state === 'failed') owner.retry();
    setFailed(false);
    if (!(await dispatch(getCryptoWalletInfo()))) setFailed(true);
  };
  const loadOnFocus = useEffectEvent(() => {
    load();
  });
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) loadOnFocus();
  }, [isFocused]);

  const { socketTicket } = useWebsocketTicket();
  useLiveTopics({
    topics: socketTicket ? [WEBSOCKET_TOPICS.BALANCE] : [],
    ticket: socketTicket,
    onMessage: ({ body }) => {
      if (body) dispatch(takeNews(body));
    },
    onReturn: load,
  });

  // Without the account's currency nothing could be added up.
  const isMissing = areUnread || !currencies || owner.state !== 'known';
  const isUnloaded = isMissing && (hasFailed || owner.state === 'failed');
  return {
    reference,
    currencies,
    isLoading: isMissing && !isUnloaded,
    /** There is nothing to show, because nothing could be read. */
    isUnloaded,
    hasFailed,
    retry: load,
    refreshing,
    onRefresh: async () => {
      setRefreshing(true);
      await load();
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
