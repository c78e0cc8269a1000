import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { optionsIconsHelp } from '@/assets/bitmaps/options';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { Detail } from './Detail';
import { type DetailAmounts, formatNetworkFee } from './detailModel';
import { TotalRow } from './TotalRow';

export interface SendFeesProps {
  /** The rows are in crypto. */
  detailCrypto?: boolean;
  /** Label of the first row. */
  amountText: string;
  /** Name of the exchange's fee. */
  zeltoComissionText: string;
  commissionPercentage: string;
  commissionTotal: string | number;
  totalText: string;
  amountTotal: string;
  networkFeeText?: string;
  /** In crypto. */
  networkFee?: string;
  /** Fiat price of one unit. */
  conversionRate?: string | number;
  /** Opens the explanation of the network fee. */
  openFeeModal?: () => void;
}

/** Amount, fees and total of a send or a sale. Part of `TransactionDetail`. */
export function SendFees(props: SendFeesProps & DetailAmounts & { children?: ReactNode }) {
  const { ticker, detailCrypto = false, networkFeeText, networkFee = '0' } = props;
  const styles = useThemeAwareObject(createStyles);
  const { feeRate: formatFeeRate } = useMoneyFormat();
  const formatProps = { detailCrypto, ticker };
  return (
    <View>
      <View style={styles.rows}>
        <Detail
          text={props.amountText}
          value={(detailCrypto ? props.convertion : props.amount) ?? ''}
          {...formatProps}
        />
        <Detail
          text={`${props.zeltoComissionText}: ${formatFeeRate(props.commissionPercentage)}`}
          value={props.commissionTotal}
          isNegative={props.isSell}
          {...formatProps}
        />
        {networkFeeText && networkFee ? <NetworkFee {...props} networkFee={networkFee} /> : null}
      </View>
      <TotalRow text={props.totalText} value={props.amountTotal} {...formatProps} />
      {props.children}
    </View>
  );
}

function NetworkFee({
  networkFeeText,
  networkFee,
  ticker,
  conversionRate,
  openFeeModal,
}: Pick<SendFeesProps, 'networkFeeText' | 'conversionRate' | 'openFeeModal'> & {
  networkFee: string;
  ticker?: string;
}) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { main, worth } = formatNetworkFee(networkFee, ticker, conversionRate);
  return (
    <View style={styles.fee}>
      <View style={styles.texts}>
        <View style={styles.label}>
          <TextView fontSize="BodyM" textAlign="Left">
            {networkFeeText}
          </TextView>
          <Pressable
            testID="txn-detail-open-fee-modal"
            role="button"
            aria-label={t('help')}
            hitSlop={14}
            onPress={() => openFeeModal?.()}
          >
            <Image source={optionsIconsHelp} resizeMode="contain" alt="" style={styles.help} />
          </Pressable>
        </View>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {t('send_crypto_fee_warning_sub_label')}
        </TextView>
      </View>
      <View style={styles.pill}>
        <TextView fontSize="BodyM" fontType="Bold" textColor="error">
          {main}
        </TextView>
        {worth ? (
          <TextView fontSize="BodyS" textColor="error">
            {worth}
          </TextView>
        ) : null}
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    rows: { paddingBottom: 8, borderBottomWidth: 1, borderColor: theme.stroke.neutralLighter },
    fee: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 6 },
    texts: { flex: 1, gap: 2 },
    label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    help: { width: 16, height: 16 },
    pill: {
      alignItems: 'center',
      paddingVertical: 6,
      paddingHorizontal: 12,
      borderRadius: 16,
      backgroundColor: theme.bg.errorLighter,
    },
  });
