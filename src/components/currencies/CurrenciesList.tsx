import { FlashList } from '@shopify/flash-list';
import {
  Card,
  NorvelaSvg,
  renderAllRowsProps,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { matchesSearch } from '@/money/currencies/currenciesModel';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { SearchField } from '../inputs/SearchField';
import { useIsWide } from '../useIsWide';

const LOGO_SIZE = 36;
const EMPTY_PICTURE_SIZE = 148;

interface ListedCurrency {
  ticker: string;
  name: string;
  /** Heading above the currency. Successive currencies with the same section share one heading. */
  section?: string;
}

interface CurrenciesListProps {
  /** Says what to choose, if the screen's title doesn't. */
  subtitle?: string;
  data: readonly ListedCurrency[];
  onPressItem: (ticker: string) => void;
  listEmptyTitle: string;
  hasSearch?: boolean;
  /** Content at the end of a row, such as a balance, a price or badges. */
  renderDetail?: (ticker: string) => ReactNode;
  /** Start of each row's test id. The ticker follows. */
  testID?: string;
}

/** Full-screen list in which the customer chooses a currency. */
export function CurrenciesList({
  subtitle,
  data,
  onPressItem,
  listEmptyTitle,
  hasSearch = true,
  renderDetail,
  testID = 'select-currency',
}: CurrenciesListProps) {
  const styles = useThemeAwareObject(createStyles);
  const isWide = useIsWide();
  const [search, setSearch] = useState('');
  const matchingCurrencies = data.filter((currency) => matchesSearch(search, currency));

  return (
    <FlashList
      {...renderAllRowsProps}
      data={matchingCurrencies}
      extraData={renderDetail}
      keyExtractor={({ section, ticker }) => `${section} ${ticker}`}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <View style={styles.head}>
          {subtitle ? (
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {subtitle}
            </TextView>
          ) : null}
          {hasSearch && <SearchField value={search} onChange={setSearch} />}
        </View>
      }
      ListEmptyComponent={
        <View style={styles.empty}>
          <NorvelaSvg
            name="IllustrationEmptyStateFunds"
            width={EMPTY_PICTURE_SIZE}
            height={EMPTY_PICTURE_SIZE}
          />
          <TextView fontSize="SubheadlineM" fontType="Bold">
            {listEmptyTitle}
          </TextView>
        </View>
      }
      renderItem={({ item: { ticker, name, section }, index }) => {
        const isFirstOfSection = section && section !== matchingCurrencies[index - 1]?.section;
        return (
          <>
            {isFirstOfSection ? (
              <TextView
                fontSize="SubheadlineL"
                fontType="Bold"
                textAlign="Left"
                style={styles.section}
                isHeading
              >
                {section}
              </TextView>
            ) : null}
            <Card testID={`${testID}-${ticker}`} onPress={() => onPressItem(ticker)} style={styles.card}>
              <CachedCoinImage currency={ticker} width={LOGO_SIZE} height={LOGO_SIZE} />
              <View style={styles.names}>
                <TextView
                  fontSize={isWide ? 'SubheadlineM' : 'BodyM'}
                  fontType="Bold"
                  textAlign="Left"
                  nativeProps={{ numberOfLines: 2 }}
                >
                  {name}
                </TextView>
                <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
                  {ticker}
                </TextView>
              </View>
              {renderDetail?.(ticker)}
            </Card>
          </>
        );
      }}
    />
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    list: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
    head: { gap: Spacing.space16V, marginBottom: Spacing.space16V },
    section: { marginVertical: Spacing.space8V },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      padding: 12,
      marginBottom: Spacing.space8V,
      backgroundColor: theme.bg.neutralLightest,
    },
    names: { flex: 1, minWidth: 68 },
    empty: { alignItems: 'center', gap: Spacing.space16V, marginTop: Spacing.space24V },
  });
