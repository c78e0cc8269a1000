import { useQuery } from '@tanstack/react-query';
import { HeaderButton, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { openRoute } from '@/app/shared/navigation';
import { LoadError } from '@/components/LoadError';
import { SingleLineText } from '@/components/SingleLineText';
import { SkeletonRows } from '@/components/SkeletonRows';
import { createThrottledLoader } from '@/money/market/createThrottledLoader';
import { formatWithDecimals, getFormatDate } from '@/money/market/formats';
import { fetchExecutedTrades } from '@/money/market/market';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { useProfileTrade, useWebsocketTicket } from '@/money/market/useMarket';
import { WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { combineStates, getQueryState } from '@/money/resources/resourceState';
import { OrdersSideEnum } from '@/store/constants/tradeOrders';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { useChangeColors } from '@/styles/useChangeColors';
import { type ExecutedRow, parseExecutedOrder, toExecutedRow } from './executedModel';
import { NoOrders } from './NoOrders';

interface ExecutedOrdersListProps {
  currentPair: PairSummary;
  /** Whether to show only the customer's own trades. */
  filterUser?: boolean;
}

/** Milliseconds until a new trade is in the market's list. */
const SETTLING = 1_000;

/** A trade reported by the live feed. */
interface LiveTrade {
  row: ExecutedRow;
  /** Code of the trade's pair. */
  code: string;
  receivedAt: number;
}

/** Loads the last trades of a pair, with live updates for the customer's own trades. */
function useExecutedTrades(pairCode: string, filterUser: boolean) {
  const profile = useProfileTrade();
  const { socketTicket } = useWebsocketTicket();
  const { data, dataUpdatedAt, isPending, refetch } = useQuery({
    queryKey: [...useCustomerQueryKey('executedTrades'), pairCode, filterUser],
    queryFn: () => fetchExecutedTrades(pairCode, filterUser),
    staleTime: 0,
  });
  const [liveTrades, setLiveTrades] = useState<LiveTrade[]>([]);
  const [loadThrottled] = useState(createThrottledLoader);
  useLiveTopics({
    topics: socketTicket ? [WEBSOCKET_TOPICS.ORDERS] : [],
    ticket: socketTicket,
    onMessage: (message) => {
      const row = parseExecutedOrder(message, pairCode);
      if (!row) return;
      setLiveTrades((trades) => [{ row, code: pairCode, receivedAt: Date.now() }, ...trades]);
      // The row has the order's whole amount, but a first part may already be listed as a trade of its own.
      loadThrottled(async () => {
        await new Promise((resolve) => setTimeout(resolve, SETTLING));
        await refetch();
      });
    },
    onReconnect: () => refetch(),
  });

  // Trades reported live before the last response are already part of it.
  const newTrades = liveTrades.filter(
    ({ code, receivedAt }) => code === pairCode && receivedAt > dataUpdatedAt,
  );
  return {
    // Without the customer's trading profile it isn't known whether they bought or sold.
    state: combineStates([
      getQueryState({ data, isFetching: isPending }),
      ...(filterUser ? [profile.state] : []),
    ]),
    retry: () => Promise.all([refetch(), profile.retry()]),
    rows: data && [
      ...newTrades.map(({ row }) => row),
      ...data.map((trade, index) => toExecutedRow(trade, profile.userProfile?.uuid, index)),
    ],
  };
}

/** List of the last trades of a pair. */
export function ExecutedOrdersList({ currentPair, filterUser = true }: ExecutedOrdersListProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { code, decimal_places_base, decimal_places_quote } = currentPair.pair;
  const { state, retry, rows } = useExecutedTrades(code, filterUser);

  if (state === 'loading') return <ExecutedOrderListSkeleton />;
  if (state === 'error' || !rows) return <LoadError onRetry={retry} />;

  return (
    <View>
      <View style={styles.row}>
        {rows.length > 0 ? (
          <>
            <Head width={1}>{t('capital_hour')}</Head>
            <Head width={2}>{t('quantity_amount')}</Head>
            <Head width={2}>{t('zeltotrade_buy_unit_price_currency')}</Head>
          </>
        ) : (
          <Head width={1}>{t('number_orders', { orders: 0 })}</Head>
        )}
        <HeaderButton
          name="HistoryOrders"
          size={20}
          fill={theme.textColor.primary}
          aria-label={t('zeltotrade_orders_title')}
          onPress={() => openRoute({ name: 'ZeltoTradeOrders' })}
        />
      </View>
      {rows.length === 0 && <NoOrders />}
      {rows.map((row) => (
        <Row
          key={row.id}
          row={row}
          amount={formatWithDecimals(row.amount, decimal_places_base)}
          price={formatWithDecimals(row.price, decimal_places_quote, currentPair.quote)}
        />
      ))}
    </View>
  );
}

const Head = ({ width, children }: { width: number; children: string }) => (
  <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left" style={{ flex: width }}>
    {children}
  </TextView>
);

function Row({ row, amount, price }: { row: ExecutedRow; amount: string; price: string }) {
  const { t } = useTranslation();
  const changeColors = useChangeColors();
  const isSale = row.side === OrdersSideEnum.SELL;
  const side = t(isSale ? 'zeltotrade_order_type_sell' : 'zeltotrade_order_type_buy');
  const time = getFormatDate(row.date, 'HH:mm');
  return (
    // On the screen only the colour of the price tells a purchase from a sale, so the label names the side.
    <View accessible role="img" aria-label={`${side}, ${time}, ${amount}, ${price}`} style={styles.row}>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left" style={styles.time}>
        {time}
      </TextView>
      <SingleLineText fontSize="BodyS" textAlign="Left" style={styles.amount}>
        {amount}
      </SingleLineText>
      <SingleLineText
        fontSize="BodyS"
        fontType="Medium"
        textAlign="Left"
        textColor={changeColors[isSale ? 'loss' : 'gain']}
        style={styles.price}
      >
        {price}
      </SingleLineText>
    </View>
  );
}

const ExecutedOrderListSkeleton = () => (
  <SkeletonRows heights={Array(15).fill(18)} borderRadius={4} style={styles.skeleton} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 },
  time: { flex: 1 },
  amount: { flex: 2 },
  /** Aligns the prices with their heading, which has a button next to it. */
  price: { flex: 2, marginRight: 52 },
  skeleton: { paddingTop: Spacing.space12V },
});
