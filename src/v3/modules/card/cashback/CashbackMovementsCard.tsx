import { FlashList } from '@shopify/flash-list';
import { NorvelaSkeleton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeInRight, FadeOutRight } from 'react-native-reanimated';
import { useSelector } from 'react-redux';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { PagedListFooter } from '@/components/PagedListFooter';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { SingleLineText } from '@/components/SingleLineText';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { UNKNOWN } from '@/money/amounts';
import { formatFiatText } from '@/money/card/amounts';
import { cardDashboardSelector } from '@/money/card/cardData';
import { cardResources } from '@/money/card/cardResources';
import { useResources } from '@/money/resources/useResources';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCurrencySelector } from '@/store/selectors';
import { CardLoadError } from '../components/CardLoadError';
import { CardMovementsDetailBottomSheet } from '../movements/CardMovementsDetailBottomSheet';
import { CardMovementsRow } from '../movements/CardMovementsRow';
import { MovementsSkeleton } from '../movements/MovementsSkeleton';
import {
  getCardMovementKey,
  CARD_MOVEMENTS_TRANSACTION_STATES_ENUM as states,
  CARD_MOVEMENTS_TRANSACTION_TYPES_ENUM as types,
} from '../movements/movement';
import { createMovementSelector, useCardTransactions } from '../movements/useCardTransactions';
import { useFilteredPaging } from '../movements/useFilteredPaging';
import { useMovementSheets } from '../movements/useMovementSheets';

const ENTER_DELAY_MS = 200;

const QUERY_KEY = cardConstants.GET_CASHBACK_TRANSACTIONS_CARD;

/** Selects cashback that wasn't cancelled, and cashback that was taken back. */
const selectCashback = createMovementSelector(
  ({ type, state }) =>
    type === types.CASHBACK_CHARGEBACK || (type === types.CASHBACK && state !== states.CANCELLED),
);

/** Screen that lists all cashback from purchases. */
export default function CashbackMovementsCard() {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  useScreenTitle(t('zelto_card_dashboard_cashback_list_title'));
  const query = useCardTransactions({ queryKey: QUERY_KEY, select: selectCashback });
  const paging = useFilteredPaging(query, query.data.pages);
  const sheets = useMovementSheets();

  if (query.isLoading) {
    return (
      <View style={themedStyles.page}>
        <MovementsSkeleton>
          <NorvelaSkeleton>
            <View style={styles.totalSkeleton} />
            <View style={styles.captionSkeleton} />
          </NorvelaSkeleton>
        </MovementsSkeleton>
      </View>
    );
  }
  if (query.isError) return <CardLoadError />;

  return (
    <Animated.View
      entering={FadeInRight.delay(ENTER_DELAY_MS)}
      exiting={FadeOutRight}
      style={themedStyles.page}
    >
      <FlashList
        testID="card-cashback"
        data={query.data.pages}
        keyExtractor={getCardMovementKey}
        renderItem={({ item }) => <CardMovementsRow hasLine movements={item} onPress={sheets.openMovement} />}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        ListHeaderComponent={<Total />}
        refreshControl={
          <PullToRefresh
            refreshing={query.isRefetching && !query.isFetchingNextPage}
            onRefresh={() => query.refetch()}
          />
        }
        ListFooterComponent={<PagedListFooter page={paging.page} />}
        onEndReachedThreshold={0.4}
        {...paging.scrolling}
      />
      <CardMovementsDetailBottomSheet {...sheets} />
    </Animated.View>
  );
}

/** Sum of all cashback that the customer has received so far. */
function Total() {
  const { t } = useTranslation();
  const { state } = useResources(cardResources.card);
  const { user } = useSelector(cardDashboardSelector);
  const currency = useSelector(accountCurrencySelector);
  const formatFiat = useFormatter(formatFiatText);
  const addCode = useFormatter(withCurrencyCode);

  return (
    <View style={styles.total}>
      <SingleLineText fontSize="DisplayL" fontType="Bold">
        {state === 'success'
          ? formatFiat(user.cashback_total_amount ?? 0, currency)
          : addCode(UNKNOWN, currency)}
      </SingleLineText>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('my_movements')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
  total: { gap: Spacing.space4V, paddingTop: Spacing.space8V, paddingBottom: Spacing.space16V },
  totalSkeleton: { alignSelf: 'center', width: 128, height: 28, borderRadius: 6 },
  captionSkeleton: {
    alignSelf: 'center',
    width: 92,
    height: 24,
    borderRadius: 6,
    marginVertical: Spacing.space12V,
  },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
