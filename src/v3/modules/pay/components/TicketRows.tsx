import {
  NorvelaSvg,
  type NorvelaSvgName,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

export interface TicketRowsProps {
  merchant: string;
  /** The payment's number at the merchant's provider. Undefined if the payment was never started. */
  providerId?: string;
  date: Date;
}

/** Rows of a payment ticket: merchant, payment number and date. */
export function TicketRows({ merchant, providerId, date }: TicketRowsProps) {
  const { t } = useTranslation();
  return (
    <View style={layout.rows}>
      {merchant !== '' && <Row icon="Balances" text={merchant} />}
      {providerId && (
        <Row icon="Hashtag" text={t('qr_payments_pay_success_transaction_row_text')} value={providerId} />
      )}
      <Row icon="Calendar" text={dayjs(date).format('DD/MM/YYYY, HH:mm')} />
    </View>
  );
}

function Row({ icon, text, value }: { icon: NorvelaSvgName; text: string; value?: string }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={layout.row}>
      <View style={styles.icon}>
        <NorvelaSvg name={icon} width={13} height={13} color={{ fill: theme.textColor.neutralDark }} />
      </View>
      <TextView fontSize="BodyM" textAlign="Left" style={layout.text}>
        {text}
        {value && (
          <TextView fontSize="BodyM" fontType="Bold">
            {` ${value}`}
          </TextView>
        )}
      </TextView>
    </View>
  );
}

const layout = StyleSheet.create({
  rows: { alignSelf: 'stretch', gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    icon: { padding: 7, borderWidth: 1, borderRadius: 8, borderColor: theme.stroke.neutralLighter },
  });
