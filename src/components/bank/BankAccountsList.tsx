import {
  Alert,
  Card,
  Chip,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { countryCodes } from '@/lib/core/countries';
import { formatAccountNumber, getAccountNumber } from '@/money/accounts/accountNumbers';
import { accountCountrySelector } from '@/store/selectors';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { SingleLineText } from '../SingleLineText';

interface BankAccountsListProps {
  bankAccounts: readonly BankAccount[];
  onPressItem: (account: BankAccount) => void;
  onPressAddBank: () => void;
}

const VALIDATED = 'VAD';

/** List of the customer's own bank accounts, with a button to add one. */
export function BankAccountsList({ bankAccounts, onPressItem, onPressAddBank }: BankAccountsListProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { theme } = useTheme();
  const areAllValidated = bankAccounts.every(({ status }) => status === VALIDATED);

  return (
    <FlatList
      data={bankAccounts}
      keyExtractor={({ id }) => String(id)}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => <BankAccountsListItem item={item} onPress={onPressItem} />}
      ListHeaderComponent={
        areAllValidated ? undefined : (
          <Alert
            hideClose
            widthAlert="100%"
            alertType="Info"
            titleText={t('wallet_withdraw_header_is_valid_card_title')}
            numberOfLinesForTitle={2}
          />
        )
      }
      ListEmptyComponent={
        <View style={styles.empty}>
          <NorvelaSvg name="IllustrationEmptyStateBankAccounts" width={148} height={148} />
          <TextView fontSize="SubheadlineM" fontType="Bold">
            {t('you_do_not_have_any_account')}
          </TextView>
        </View>
      }
      ListFooterComponent={
        <Pressable
          role="button"
          testID="btn-add-bank-account"
          onPress={onPressAddBank}
          style={({ pressed }) => [styles.add, pressed && styles.pressed]}
        >
          <NorvelaSvg name="Plus" width={20} height={20} color={{ fill: theme.textColor.primary }} />
          <TextView fontSize="SubheadlineM" fontType="Bold" textColor="primary">
            {t('associate_another_bank_account')}
          </TextView>
        </Pressable>
      }
    />
  );
}

interface BankAccountsListItemProps {
  item: BankAccount;
  onPress: (account: BankAccount) => void;
}

function BankAccountsListItem({ item, onPress }: BankAccountsListItemProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const country = useSelector(accountCountrySelector);
  const isPending = item.status !== VALIDATED;
  const prefix = country === countryCodes.ARGENTINA ? 'CBU' : 'N°';
  const number = `${prefix} ${formatAccountNumber(getAccountNumber(item))}`;
  const color = isPending ? 'disabled' : 'neutralDarker';

  return (
    <Card onPress={() => onPress(item)} testID={`bank-account-${item.id}`} style={styles.row}>
      <View style={[styles.icon, isPending && styles.pendingIcon]}>
        <NorvelaSvg name="Bank" width={18} height={18} color={{ fill: theme.gray[50] }} />
      </View>
      <View style={styles.texts}>
        <TextView
          fontSize="SubheadlineM"
          fontType="Bold"
          textAlign="Left"
          textColor={color}
          nativeProps={{ numberOfLines: 1 }}
        >
          {item.bank_name}
        </TextView>
        <SingleLineText fontSize="BodyM" textAlign="Left" textColor={color}>
          {number}
        </SingleLineText>
        {isPending && (
          <View style={styles.chip}>
            <Chip size="Medium" status="Pending" icon title={t('txn_status_pen')} />
          </View>
        )}
      </View>
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    list: { gap: 12, paddingVertical: 8 },
    empty: { alignItems: 'center', gap: 16, padding: Spacing.space24V },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
    icon: {
      width: 36,
      height: 36,
      borderRadius: 18,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primary,
    },
    pendingIcon: { backgroundColor: theme.stroke.neutralLight },
    texts: { flex: 1, gap: 2 },
    /** Below the account's number, which needs the whole width of a narrow phone. */
    chip: { alignSelf: 'flex-start', marginTop: 4 },
    add: {
      minHeight: 56,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderRadius: 14,
      borderColor: theme.stroke.primary,
    },
    pressed: { opacity: 0.6 },
  });
