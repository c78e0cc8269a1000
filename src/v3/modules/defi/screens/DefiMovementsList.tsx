import { FlashList } from '@shopify/flash-list';
import { NorvelaSkeleton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AmountWithValue } from '@/components/currencies/AmountWithValue';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { CheckBoxSquare } from '@/components/selection/CheckBoxSquare';
import { useDefiMoney } from '@/money/yields/useDefiMoney';
import type { DefiOperation } from '@/store/slices/defi';
import { defiMappedTransactions, defiTransformDateForTransactions } from '../movements';
import { useGetDeFiOperations } from '../useGetDeFiOperations';

/**
 * As a fraction of the list's visible length. It is small, so that the next page is loaded only when the
 * customer reaches the end.
 */
const END_REACHED_THRESHOLD = 0.003;

/** Screen with the customer's DeFi transactions: deposits, yields and withdrawals. */
export default function DefiMovementsList() {
  const { t } = useTranslation();
  const id = useRouteParams('DefiMovementsList')?.id;
  const { movements, isLoading, isError, isChecked, retry, getNextPage, onPressCheck } = useGetDeFiOperations(
    id === undefined ? undefined : Number(id),
  );
  useScreenTitle(t('defi_movements_list_title'));

  const renderFooter = () => {
    if (isLoading) return <DefiSkeletonMovementsList />;
    return isError ? <LoadError onRetry={retry} /> : null;
  };

  return (
    <Page hasNoMargins>
      <View style={styles.filter}>
        <CheckBoxSquare checked={isChecked} onCheck={onPressCheck}>
          <TextView fontSize="BodyM">{t('defi_movements_list_subtitle')}</TextView>
        </CheckBoxSquare>
      </View>
      <FlashList
        data={movements}
        keyExtractor={(movement) => String(movement.id)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        onEndReachedThreshold={END_REACHED_THRESHOLD}
        onEndReached={getNextPage}
        renderItem={({ item }) => <Movement movement={item} />}
        ListFooterComponent={renderFooter()}
      />
    </Page>
  );
}

function Movement({ movement }: { movement: DefiOperation }) {
  const { t } = useTranslation();
  const money = useDefiMoney();
  const { id, type, created_at, currency, crypto_amount } = movement;
  const labelKey = defiMappedTransactions[type]?.labelKey;
  return (
    <Pressable
      role="button"
      testID={`defi-movement-${type}`}
      onPress={() => navigationService.navigate('DefiMovementsListDetail', { id })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <CachedCoinImage currency={currency} width={40} height={40} />
      <View style={styles.names}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {labelKey ? t(labelKey) : type}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {defiTransformDateForTransactions(created_at)}
        </TextView>
      </View>
      <AmountWithValue amount={money.ownFormat({ value: crypto_amount, currency })} />
    </Pressable>
  );
}

const SKELETON_ROWS = ['1', '2', '3', '4', '5', '6', '7'];

const DefiSkeletonMovementsList = () => (
  <NorvelaSkeleton>
    <View style={styles.skeleton}>
      {SKELETON_ROWS.map((row) => (
        <View key={row} style={styles.placeholder} />
      ))}
    </View>
  </NorvelaSkeleton>
);

const styles = StyleSheet.create({
  filter: {
    paddingHorizontal: Spacing.space20H,
    paddingVertical: Spacing.space12V,
    alignItems: 'flex-start',
  },
  list: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
  row: { minHeight: 68, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  pressed: { opacity: 0.6 },
  names: { flex: 1, gap: 2 },
  skeleton: { gap: 16 },
  placeholder: { height: 52, borderRadius: 10 },
});
