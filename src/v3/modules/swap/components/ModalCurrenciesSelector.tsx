import { FlashList } from '@shopify/flash-list';
import {
  BaseModal,
  NorvelaSvg,
  renderAllRowsProps,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AmountWithValue, beforeAmountStyle } from '@/components/currencies/AmountWithValue';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { BackX } from '@/components/HeaderControls';
import { SearchField } from '@/components/inputs/SearchField';
import { LoadingOrError } from '@/components/LoadingOrError';
import { useReferenceAmount } from '@/money/prices/useReferenceAmount';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { balanceDataSelector, currenciesSelector } from '@/store/selectors';
import type { CurrencySwapType } from '../swapEntry';
import { getSwapSections, type SwapSection } from '../swapOffers';

type Row = SwapSection['rows'][number];

interface ModalCurrenciesSelectorProps {
  /** The side for which a currency is chosen. If undefined, the list is closed. */
  side: CurrencySwapType | undefined;
  /** The currency on the other side. */
  otherCurrency: string | undefined;
  onSelect: (ticker: string) => void;
  onClose: () => void;
}

/** Full-screen list of the currencies that can be exchanged with the one on the other side. */
export function ModalCurrenciesSelector({
  side,
  otherCurrency,
  onSelect,
  onClose,
}: ModalCurrenciesSelectorProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { state, retry } = useResources(
    resources.balances,
    resources.currencies,
    resources.pairs,
    resources.rates,
  );
  const currencies = useSelector(currenciesSelector);
  const pairs = useSelector((root: RootState) => root.pairs.data);
  const balances = useSelector(balanceDataSelector);
  const [search, setSearch] = useState('');

  if (!side) return null;

  const sections = getSwapSections({ side, otherCurrency, search, balances, currencies, pairs });
  const titlesAndRows = sections.flatMap(({ titleKey, rows }) => [titleKey, ...rows]);
  const handleSelect = (ticker: string) => {
    setSearch('');
    onSelect(ticker);
  };

  return (
    <BaseModal visible onClose={onClose} placement="screen" accessibilityLabel={t('currencies')}>
      <SafeAreaView style={styles.screen}>
        <View style={styles.head}>
          <SearchField value={search} onChange={setSearch} style={styles.search} />
          <BackX onPress={onClose} />
        </View>
        {state === 'success' ? (
          <FlashList
            {...renderAllRowsProps}
            data={titlesAndRows}
            keyExtractor={(item) => (typeof item === 'string' ? item : item.info.ticker)}
            getItemType={(item) => typeof item}
            keyboardShouldPersistTaps="handled"
            ListEmptyComponent={<NothingFound />}
            renderItem={({ item }) =>
              typeof item === 'string' ? (
                <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.section}>
                  {t(item)}
                </TextView>
              ) : (
                <CurrencyRow row={item} onPress={() => handleSelect(item.info.ticker)} />
              )
            }
          />
        ) : (
          <LoadingOrError state={state} retry={retry} />
        )}
      </SafeAreaView>
    </BaseModal>
  );
}

function CurrencyRow({ row: { balance, info }, onPress }: { row: Row; onPress: () => void }) {
  const styles = useThemeAwareObject(createStyles);
  const { amount, format } = useMoneyFormat();
  const { ticker, name } = info;
  const worth = useReferenceAmount()({ amount: balance.amount, currency: ticker });
  return (
    <Pressable
      role="button"
      testID={`swap-currency-${ticker}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <CachedCoinImage currency={ticker} width={28} height={28} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <View style={beforeAmountStyle}>
            <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" nativeProps={{ numberOfLines: 2 }}>
              {name}
            </TextView>
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {ticker}
            </TextView>
          </View>
          <AmountWithValue
            amount={format({ value: balance.amount, currency: ticker })}
            worth={worth && amount({ ...worth, always: true })}
          />
        </View>
        <CurrencyBadges currency={ticker} location="swap" />
      </View>
    </Pressable>
  );
}

function NothingFound() {
  const { t } = useTranslation();
  return (
    <View style={layout.empty}>
      <NorvelaSvg name="IllustrationEmptyStateFunds" width={148} height={148} />
      <TextView fontSize="SubheadlineM" fontType="Bold">
        {t('swap_modal_currencies_selector_emtpy_search_title')}
      </TextView>
    </View>
  );
}

const layout = StyleSheet.create({ empty: { alignItems: 'center', gap: 16, padding: Spacing.space40V } });

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base, paddingHorizontal: Spacing.space20H },
    head: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 8 },
    search: { flex: 1 },
    section: { paddingTop: 20, paddingBottom: 8 },
    row: {
      minHeight: 64,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingVertical: 10,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    pressed: { opacity: 0.6 },
    texts: { flex: 1, gap: 4 },
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  });
