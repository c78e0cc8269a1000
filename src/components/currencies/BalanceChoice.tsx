import { FlashList } from '@shopify/flash-list';
import {
  Card,
  NorvelaButton,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
  wholeList,
} from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMoney } from '@/money/useMoney';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { SearchField } from '../inputs/SearchField';
import { Missing, type MissingProps } from '../Missing';
import { Page } from '../Page';
import { AmountAndWorth } from './AmountAndWorth';

interface ChoosableBalance {
  currency: string;
  /** Plain digits. */
  amount: string;
  /** What that is worth; nothing where there is no price, or it is that money itself. */
  worth?: { value: string; currency: string };
  /** There is nothing to choose. */
  isEmpty: boolean;
}

interface BalanceChoiceProps extends MissingProps {
  balances: readonly ChoosableBalance[];
  /** Chosen at first. */
  initial?: string;
  buttonText: string;
  testID?: string;
  /** Where amounts are written otherwise than in the customer's country. */
  format?: (amount: { value: string; currency: string }) => string;
  searchText?: string;
  /** Told what is searched for. */
  onSearch?: (text: string) => void;
  /** Told each balance that is pressed, before the button takes the last one. */
  onPressBalance?: (currency: string) => void;
  onChoose: (currency: string) => void;
}

const LOGO_SIZE = 44;

/** A screen on which the customer chooses the balance that money leaves. */
export function BalanceChoice({
  balances,
  initial,
  buttonText,
  testID,
  format,
  searchText,
  onSearch,
  onPressBalance,
  onChoose,
  ...missing
}: BalanceChoiceProps) {
  const styles = useThemeAwareObject(createStyles);
  const [search, setSearch] = useState('');
  const [chosen, setChosen] = useState(initial);
  const wanted = search.trim().toUpperCase();
  if (missing.state !== 'known') return <Missing {...missing} />;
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
          {...wholeList}
          data={balances.filter(({ currency }) => currency.toUpperCase().includes(wanted))}
          extraData={chosen}
          keyExtractor={({ currency }) => currency}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          renderItem={({ item }) => (
            <BalanceRow
              balance={item}
              isChosen={item.currency === chosen}
              format={format}
              onPress={() => {
                setChosen(item.currency);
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
        disabled={!chosen}
        onPress={() => chosen && onChoose(chosen)}
      />
    </Page>
  );
}

interface BalanceRowProps {
  balance: ChoosableBalance;
  isChosen: boolean;
  format: BalanceChoiceProps['format'];
  onPress: () => void;
}

function BalanceRow({ balance, isChosen, format: given, onPress }: BalanceRowProps) {
  const { currency, amount, worth, isEmpty } = balance;
  const money = useMoney();
  const format = given ?? money.format;
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card
      testID={`balance-choice-${currency}`}
      role="radio"
      aria-checked={isChosen}
      aria-disabled={isEmpty}
      disabledOnPress={isEmpty}
      onPress={onPress}
      style={[styles.row, isChosen && styles.chosen, isEmpty && styles.empty]}
    >
      <CachedCoinImage currency={currency} width={LOGO_SIZE} height={LOGO_SIZE} />
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {currency}
      </TextView>
      <AmountAndWorth amount={format({ value: amount, currency })} worth={worth && format(worth)} />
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
    chosen: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
    empty: { opacity: 0.4 },
  });
