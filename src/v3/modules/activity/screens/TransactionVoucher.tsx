import {
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useRouteParams } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { getReceivedAmount } from '@/money/transactions/transactionModel';
import { useGetTransaction } from '@/money/transactions/useGetTransaction';
import { useTransactionVoucher } from '@/money/transactions/useTransactionVoucher';
import type { VoucherLine } from '@/money/transactions/voucherModel';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { shareFile } from '@/platform/share';
import { takeScreenshot } from '@/platform/takeScreenshot';
import type { Transaction } from '@/store/slices/transactions';
import { formatVoucherDate } from '../voucherDate';

/** Screen with the receipt of a transaction, which can be shared as an image. */
export default function TransactionVoucher() {
  const { id } = useRouteParams('TransactionVoucher');
  const { loading, transaction, retry } = useGetTransaction(id);
  if (loading) return <Loader />;
  return <Page>{transaction ? <Voucher transaction={transaction} /> : <LoadError onRetry={retry} />}</Page>;
}

function Voucher({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { amount } = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const receiptRef = useRef<ComponentRef<typeof View>>(null);
  const [isSharing, setSharing] = useState(false);
  const { sections } = useTransactionVoucher({ transaction });
  const { value, currency } = getReceivedAmount(transaction) ?? {
    value: transaction.amount,
    currency: transaction.currency,
  };

  const handleShare = async () => {
    setSharing(true);
    try {
      const screenshot = await takeScreenshot(receiptRef);
      const outcome = await shareFile(screenshot, `zelto-${transaction.id}.jpg`, 'image/jpeg');
      if (outcome === 'saved') showToast(t('receipt_saved'));
    } catch {
      // The button can be pressed again.
    }
    setSharing(false);
  };

  return (
    <>
      <ScrollView contentContainerStyle={styles.scroll} showsVerticalScrollIndicator={false}>
        <View ref={receiptRef} collapsable={false} style={styles.receipt}>
          <ZeltoSvgIcon name="ZeltoSignature" width={56} height={26} color={{ fill: theme.stroke.primary }} />
          <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
            {t('transaction_voucher_title')}
          </TextView>
          <NorvelaSvg name="IllustrationSuccess" width={128} height={128} />
          <SingleLineText fontSize="DisplayL" fontType="Bold">
            {amount({ amount: value, currency, always: true })}
          </SingleLineText>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {formatVoucherDate(transaction.date_created)}
          </TextView>
          {sections.map(({ data }) => (
            <View key={data[0]?.label} style={styles.section}>
              {data.map((line) => (
                <Line key={line.label} {...line} />
              ))}
            </View>
          ))}
        </View>
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('transaction_voucher_primary_button')}
        loading={isSharing}
        onPress={handleShare}
      />
    </>
  );
}

function Line({ label, value, inline }: VoucherLine) {
  return (
    <View style={inline ? layout.inline : layout.stacked}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {label}
      </TextView>
      <TextView fontSize="BodyM" fontType="Bold" textAlign={inline ? 'Right' : 'Left'} style={layout.value}>
        {value}
      </TextView>
    </View>
  );
}

const layout = StyleSheet.create({
  inline: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  stacked: { gap: 4 },
  value: { flexShrink: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    scroll: { flexGrow: 1, paddingBottom: 16 },
    receipt: {
      alignItems: 'center',
      gap: Spacing.space12V,
      padding: Spacing.space20H,
      backgroundColor: theme.bg.base,
    },
    section: {
      alignSelf: 'stretch',
      gap: 12,
      paddingTop: 16,
      borderTopWidth: 1,
      borderTopColor: theme.stroke.neutralLighter,
    },
  });
