import {
  BottomSheet,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { truncateMiddle } from '@/lib/core/strings';
import {
  describeTransaction,
  formatTitle,
  getDetailRows,
  hasVoucher,
  type TransactionDetailRow,
} from '@/money/transactions/transactionModel';
import { useTransactionFormatter } from '@/money/transactions/useTransactionFormatter';
import type { Transaction } from '@/store/slices/transactions';
import { useChangeColors } from '@/styles/useChangeColors';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { useCopy } from '../copy/useCopy';

const VOUCHER = 'TransactionVoucher';

interface TransactionItemDetailProps {
  show: boolean;
  onClose: () => void;
  transactionItem: Transaction;
}

/** Bottom sheet with all details of a transaction. */
export function TransactionItemDetail({ show, onClose, transactionItem }: TransactionItemDetailProps) {
  const { t } = useTranslation();
  return (
    <BottomSheet show={show} onClose={onClose} isList accessibilityLabel={formatTitle(transactionItem, t)}>
      {show && <Details transaction={transactionItem} onClose={onClose} />}
    </BottomSheet>
  );
}

function Details({ transaction, onClose }: { transaction: Transaction; onClose: () => void }) {
  const { t } = useTranslation();
  const formatter = useTransactionFormatter({ always: true });
  const { currency, amount, equivalentAmount } = describeTransaction(transaction, formatter);
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} style={styles.list}>
        <View style={styles.head}>
          <CachedCoinImage currency={currency} width={64} height={64} style={styles.coin} />
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('transaction_item_detail_title')}
          </TextView>
          <TextView fontSize="SubheadlineL" fontType="Bold">
            {amount}
          </TextView>
          {equivalentAmount && (
            <TextView fontSize="BodyM" textColor="neutralLight">
              {`≈ ${equivalentAmount}`}
            </TextView>
          )}
        </View>
        {getDetailRows(transaction, formatter).map((row) => (
          <DetailRow key={`${row.title} ${row.subtitle}`} {...row} />
        ))}
      </ScrollView>
      {hasVoucher(transaction) && isScreenAvailable(VOUCHER) && (
        <View style={styles.button}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('activity_item_receipt_button')}
            onPress={() => {
              onClose();
              openRoute({ name: VOUCHER, params: { id: transaction.id } });
            }}
          />
        </View>
      )}
    </>
  );
}

function DetailRow({ iconName, title, subtitle, subtitleColor, canCopy, link }: TransactionDetailRow) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const changeColors = useChangeColors();
  const themedStyles = useThemeAwareObject(createStyles);
  const { copyWithToast } = useCopy();

  const openLink = link ? () => Linking.openURL(link).catch(() => undefined) : undefined;
  const copy = () => copyWithToast(subtitle);

  return (
    <View style={themedStyles.row}>
      <View style={themedStyles.icon}>
        <NorvelaSvg name={iconName} width={16} height={16} color={{ fill: theme.textColor.primary }} />
      </View>
      <View style={styles.texts}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {title}
        </TextView>
        <TextView
          fontSize="BodyM"
          textColor={subtitleColor === 'success' ? changeColors.gain : subtitleColor}
          textAlign="Left"
          nativeProps={{ onPress: openLink, accessibilityRole: openLink && 'link' }}
        >
          {truncateMiddle(subtitle)}
        </TextView>
      </View>
      {canCopy && (
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="XSMALL"
          iconOnly
          accessibilityLabel={`${t('copy')} ${title}`}
          icon={(size, fill) => <NorvelaSvg name="Copy" width={size} height={size} color={{ fill }} />}
          onPress={copy}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexShrink: 1 },
  head: { alignItems: 'center', gap: Spacing.space4V, marginBottom: Spacing.space16V },
  coin: { marginBottom: Spacing.space8V },
  texts: { flex: 1, gap: 2 },
  button: { marginTop: Spacing.space16V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      paddingVertical: Spacing.space12V,
      borderTopWidth: 1,
      borderTopColor: theme.stroke.neutralLighter,
    },
    icon: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 16,
      backgroundColor: theme.bg.primaryLighter,
    },
  });
