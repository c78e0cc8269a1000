import { FlashList } from '@shopify/flash-list';
import {
  Card,
  Loader,
  NorvelaButton,
  renderAllRowsProps,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { SearchField } from '@/components/inputs/SearchField';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { setFilterPair } from '@/money/market/tradeActions';
import { usePairsSummary } from '@/money/market/useMarket';
import type { TradePair } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { NoPairs } from '../../market/pairs/NoPairs';
import { PairIcon } from './PairIcon';

const ALL = 'all';

/** Screen for choosing the pair whose orders the history shows, or all pairs. */
export default function ZeltoTradeChangePair() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  useNavigationHeaderTitle('zeltotrade_orders_title');
  const { pairSummary, error, fetchPairsSummary } = usePairsSummary();
  const [search, setSearch] = useState('');
  const [selected, setSelected] = useState<TradePair | typeof ALL>();

  if (!pairSummary) {
    return <Page>{error ? <LoadError onRetry={fetchPairsSummary} /> : <Loader />}</Page>;
  }

  const searchText = search.trim().toLowerCase();
  const pairs = pairSummary.map(({ pair }) => pair);
  const rows = searchText
    ? pairs.filter(({ base }) => base.code.toLowerCase().includes(searchText))
    : ([ALL, ...pairs] as const);
  const handleConfirm = () => {
    if (!selected) return;
    dispatch(setFilterPair(selected === ALL ? null : selected));
    navigationService.goBack();
  };

  return (
    <Page>
      <View style={styles.search}>
        <SearchField
          value={search}
          onChange={setSearch}
          placeholder={t('zeltotrade_change_currency_search')}
        />
      </View>
      <View style={styles.list}>
        <FlashList
          {...renderAllRowsProps}
          data={rows}
          extraData={selected}
          keyExtractor={getCode}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          ListEmptyComponent={<NoPairs />}
          renderItem={({ item }) => (
            <PairRow
              pair={item}
              isSelected={selected !== undefined && getCode(item) === getCode(selected)}
              onPress={() => setSelected(item)}
            />
          )}
        />
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('confirm_send_button_confirm')}
        testID="change-pair-button"
        disabled={!selected}
        onPress={handleConfirm}
      />
    </Page>
  );
}

const getCode = (pair: TradePair | typeof ALL) => (pair === ALL ? ALL : pair.code);

interface PairRowProps {
  pair: TradePair | typeof ALL;
  isSelected: boolean;
  onPress: () => void;
}

function PairRow({ pair, isSelected, onPress }: PairRowProps) {
  const { t } = useTranslation();
  const themed = useThemeAwareObject(createStyles);
  return (
    <Card
      testID={`pair-${getCode(pair)}`}
      role="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[themed.row, isSelected && themed.selected]}
    >
      <PairIcon coin={pair === ALL ? undefined : pair.base} size={35} />
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {pair === ALL ? t('all') : pair.base.code}
        {pair !== ALL && (
          <TextView fontSize="SubheadlineM" textColor="neutralLight">
            /{pair.quote.code}
          </TextView>
        )}
      </TextView>
    </Card>
  );
}

const styles = StyleSheet.create({
  search: { marginVertical: Spacing.space12V },
  list: { flex: 1, marginBottom: Spacing.space12V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      marginBottom: Spacing.space12V,
      paddingVertical: Spacing.space12V,
      borderWidth: 1,
      borderColor: theme.stroke.hairline,
      backgroundColor: theme.bg.neutralLightest,
    },
    selected: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
  });
