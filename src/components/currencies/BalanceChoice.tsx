import { FlashList } from '@shopify/flash-list';
import {
  Card,
  NorvelaButton,
  renderAllRowsProps,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { SearchField } from '../inputs/SearchField';
import { LoadingOrError, type LoadingOrErrorProps } from '../LoadingOrError';
import { Page } from '../Page';
import { AmountWithValue } from './AmountWithValue';

interface BalanceOption {
  currency: string;
  /** Not formatted. */
  amount: string;
  /**
   * The amount's value in the local currency. Undefined if there is no price, or if the balance itself is in
   * the local currency.
   */
  worth?: { value: string; currency: string };
  /** An empty balance is shown, but can't be chosen. */
  isEmpty: boolean;
}

interface BalanceChoiceProps extends LoadingOrErrorProps {
  balances: readonly BalanceOption[];
  /** Currency that is selected at first. */
  initialCurrency?: string;
  buttonText: string;
  testID?: string;
  /** Replaces the amount format of the customer's country. */
  format?: (amount: { value: string; currency: string }) => string;
  searchText?: string;
  /** Receives the search text. */
  onSearch?: (text: string) => void;
  /**
   * Called whenever a balance is pressed. `onSelect` is called only when the customer confirms the selected
   * balance with the button.
   */
  onPressBalance?: (currency: string) => void;
  onSelect: (currency: string) => void;
}

const LOGO_SIZE = 44;

/** Screen on which the customer chooses the balance that money is taken from. */
export function BalanceChoice({
  balances,
  initialCurrency,
  buttonText,
  testID,
  format,
  searchText,
  onSearch,
  onPressBalance,
  onSelect,
  ...loadState
}: BalanceChoiceProps) {
  const styles = useThemeAwareObject(createStyles);
  const [search, setSearch] = useState('');
  const [selected, setSelected] = useState(initialCurrency);
  if (loadState.state !== 'success') return <LoadingOrError {...loadState} />;

  const query = search.trim().toUpperCase();
  const matchingBalances = balances.filter(({ currency }) => currency.toUpperCase().includes(query));
  return (
    <Page>
      <View style={styles.search}>
        <SearchField
          value={search}
          placeholder={searchText}
          onChange={(text) => {
            setSearch(text);
            onSearch?.(text);
          }}
        />
      </View>
      <View style={styles.list}>
        <FlashList
          {...renderAllRowsProps}
          data={matchingBalances}
          extraData={selected}
          keyExtractor={({ currency }) => currency}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          renderItem={({ item }) => (
            <BalanceRow
              balance={item}
              isSelected={item.currency === selected}
              format={format}
              onPress={() => {
                setSelected(item.currency);
                onPressBalance?.(item.currency);
              }}
            />
          )}
        />
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={buttonText}
        testID={testID}
        disabled={!selected}
        onPress={() => selected && onSelect(selected)}
      />
    </Page>
  );
}

interface BalanceRowProps {
  balance: BalanceOption;
  isSelected: boolean;
  format: BalanceChoiceProps['format'];
  onPress: () => void;
}

function BalanceRow({ balance, isSelected, format, onPress }: BalanceRowProps) {
  const money = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const { currency, amount, worth, isEmpty } = balance;
  const formatAmount = format ?? money.format;
  return (
    <Card
      testID={`balance-choice-${currency}`}
      role="radio"
      aria-checked={isSelected}
      aria-disabled={isEmpty}
      disabledOnPress={isEmpty}
      onPress={onPress}
      style={[styles.row, isSelected && styles.selected, isEmpty && styles.empty]}
    >
      <CachedCoinImage currency={currency} width={LOGO_SIZE} height={LOGO_SIZE} />
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {currency}
      </TextView>
      <AmountWithValue
        amount={formatAmount({ value: amount, currency })}
        worth={worth && formatAmount(worth)}
      />
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    search: { marginVertical: Spacing.space12V },
    list: { flex: 1, marginBottom: Spacing.space12V },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      marginBottom: Spacing.space12V,
      borderWidth: 1,
      borderColor: theme.stroke.hairline,
      backgroundColor: theme.bg.neutralLightest,
    },
    selected: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
    empty: { opacity: 0.4 },
  });
