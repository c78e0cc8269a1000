import { FlashList } from '@shopify/flash-list';
import {
  BottomSheet,
  NorvelaSvg,
  renderAllRowsProps,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { CurrencyLocations } from '@/app/shared/currencyKinds';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { LoadError } from '../LoadError';
import type { LoadingOrErrorProps } from '../LoadingOrError';
import { SkeletonRows } from '../SkeletonRows';
import { CurrencyBadges } from './CurrencyBadges';

const ROW_HEIGHT = 68;
/** Maximum height of the list, as a share of the window. A longer list scrolls. */
const MAX_HEIGHT_SHARE = 0.55;
const LOGO_SIZE = 30;

interface CurrencySheetProps {
  isVisible: boolean;
  title: string;
  subtitle?: string;
  emptyText?: string;
  /** Shown below the list, even if the list is empty. */
  footer?: ReactNode;
  /** Loading state of the currencies and their details. Left out if they are already loaded. */
  loadState?: LoadingOrErrorProps;
  currencies: readonly Pick<CurrencyInfo, 'ticker' | 'name'>[];
  selected?: string;
  onSelect: (ticker: string) => void;
  onClose: () => void;
  /** Whether a currency is greyed out and can't be chosen. */
  isDisabled?: (ticker: string) => boolean;
  /** Content beside the currency's name. */
  renderDetail?: (ticker: string) => ReactNode;
  /** Location whose badges are shown below the currencies' names. */
  badges?: keyof typeof CurrencyLocations;
}

/** Bottom sheet in which the customer chooses a currency. */
export function CurrencySheet({
  isVisible,
  title,
  subtitle,
  emptyText,
  footer,
  loadState,
  currencies,
  selected,
  onSelect,
  onClose,
  isDisabled,
  renderDetail,
  badges,
}: CurrencySheetProps) {
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const isDataMissing = loadState !== undefined && loadState.state !== 'success';
  // A list without anything below it scrolls down to the lower edge of the screen.
  const isListLast = !isDataMissing && currencies.length > 0 && !footer;
  const paddingBottom = isListLast ? Spacing.space24V + bottom : 0;

  const renderList = () => {
    if (isDataMissing) return <ListLoadingOrError {...loadState} />;
    if (currencies.length === 0) {
      return (
        emptyText && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {emptyText}
          </TextView>
        )
      );
    }
    const listHeight = Math.min(currencies.length * ROW_HEIGHT, height * MAX_HEIGHT_SHARE);
    return (
      <View style={[{ height: listHeight + paddingBottom }, isListLast && styles.last]}>
        <FlashList
          {...renderAllRowsProps}
          contentContainerStyle={{ paddingBottom }}
          data={currencies}
          extraData={selected}
          keyExtractor={({ ticker }) => ticker}
          showsVerticalScrollIndicator={false}
          renderItem={({ item }) => (
            <CurrencyChoice
              currency={item}
              isSelected={item.ticker === selected}
              isDisabled={isDisabled?.(item.ticker) ?? false}
              onPress={() => onSelect(item.ticker)}
              detail={renderDetail?.(item.ticker)}
              badges={badges}
            />
          )}
        />
      </View>
    );
  };

  return (
    <BottomSheet
      show={isVisible}
      onClose={onClose}
      isList
      title={title}
      style={isListLast && styles.withoutPadding}
    >
      {subtitle ? (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.subtitle}>
          {subtitle}
        </TextView>
      ) : null}
      {renderList()}
      {footer && !isDataMissing && <View style={styles.below}>{footer}</View>}
    </BottomSheet>
  );
}

const ListLoadingOrError = ({ state, retry, reason }: LoadingOrErrorProps) =>
  state === 'error' ? (
    <View style={styles.unloaded}>
      <LoadError onRetry={retry} reason={reason} />
    </View>
  ) : (
    <SkeletonRows heights={[ROW_HEIGHT, ROW_HEIGHT, ROW_HEIGHT]} />
  );

interface CurrencyChoiceProps {
  currency: Pick<CurrencyInfo, 'ticker' | 'name'>;
  isSelected: boolean;
  isDisabled: boolean;
  onPress: () => void;
  detail: ReactNode;
  badges: CurrencySheetProps['badges'];
}

function CurrencyChoice({
  currency: { ticker, name },
  isSelected,
  isDisabled,
  onPress,
  detail,
  badges,
}: CurrencyChoiceProps) {
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={themedStyles.cell}>
      <Pressable
        role="radio"
        aria-checked={isSelected}
        disabled={isDisabled}
        accessibilityLabel={`${name} (${ticker})`}
        testID={`select-currency-${ticker}`}
        onPress={onPress}
        style={({ pressed }) => [
          themedStyles.choice,
          isSelected && themedStyles.selected,
          pressed && themedStyles.pressed,
          isDisabled && themedStyles.disabled,
        ]}
      >
        <CachedCoinImage currency={ticker} width={LOGO_SIZE} height={LOGO_SIZE} />
        <View style={styles.texts}>
          <View style={styles.line}>
            <TextView
              fontSize="SubheadlineM"
              fontType="Bold"
              textAlign="Left"
              style={styles.name}
              nativeProps={{ numberOfLines: 2 }}
            >
              {name} <TextView fontSize="SubheadlineM">({ticker})</TextView>
            </TextView>
            {detail}
          </View>
          {badges && <CurrencyBadges currency={ticker} location={badges} />}
        </View>
        {isSelected && (
          <View style={themedStyles.mark}>
            <NorvelaSvg name="Check" width={12} height={12} color={{ fill: theme.gray[50] }} />
          </View>
        )}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  subtitle: { marginBottom: Spacing.space16V },
  unloaded: { height: 3 * ROW_HEIGHT },
  below: { marginTop: Spacing.space16V },
  withoutPadding: { paddingBottom: 0 },
  /** Covers the space that the sheet keeps below a list. */
  last: { marginBottom: -Spacing.space24V },
  texts: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  name: { flex: 1, minWidth: 68 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    cell: { minHeight: ROW_HEIGHT, paddingBottom: 8 },
    choice: {
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      paddingHorizontal: Spacing.space16H,
      paddingVertical: 6,
      borderWidth: 1,
      borderRadius: 14,
      borderColor: theme.stroke.neutralLighter,
    },
    selected: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
    pressed: { opacity: 0.6 },
    disabled: { opacity: 0.4 },
    mark: {
      width: 20,
      height: 20,
      borderRadius: 10,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primary,
    },
  });
