import {
  Card,
  NorvelaButton,
  NorvelaSvg,
  type NorvelaSvgName,
  type TextColorKey,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { getOutcome, type MovementStage } from '@/money/transactions/resultModel';
import { SingleLineText } from '../SingleLineText';
import { getStatusMessage } from './transactionStatus';

interface TransactionSuccessProps {
  status: string;
  /** Replaces the default message of the status. */
  statusMessage?: string;
  ticker: string;
  /** The large amount, already formatted. */
  cryptoAmount: string;
  fiatAmount?: string;
  /** Additional lines. The keys are their labels. */
  extraData?: Record<string, string>;
  onPressDetail: () => void;
  onPressBtn?: () => void;
  buttonText?: string;
  onPressCTA?: () => void;
  CTAText?: string;
}

const ICONS: Record<MovementStage, { name: NorvelaSvgName; color: TextColorKey }> = {
  completed: { name: 'CheckCircle', color: 'success' },
  failed: { name: 'Error', color: 'error' },
  underWay: { name: 'Clock', color: 'warning' },
};

/** Card with the result of a transaction, and up to two buttons below it. New screens use `Congrats`. */
export function TransactionSuccess({
  status,
  statusMessage,
  ticker,
  cryptoAmount,
  fiatAmount,
  extraData = {},
  onPressDetail,
  onPressBtn,
  buttonText = '',
  onPressCTA,
  CTAText,
}: TransactionSuccessProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const icon = ICONS[getOutcome(status)];
  const worth = fiatAmount && `= ${fiatAmount}`;
  return (
    <View style={styles.result}>
      <Card disabledOnPress style={styles.card}>
        <NorvelaSvg name={icon.name} width={32} height={32} color={{ fill: theme.textColor[icon.color] }} />
        <TextView fontSize="BodyM" textColor="neutralLight">
          {`${t('status')}: ${t(status)}`}
        </TextView>
        <TextView fontSize="SubheadlineM" fontType="Bold">
          {statusMessage || getStatusMessage(status, ticker)}
        </TextView>
        <SingleLineText fontSize="DisplayL" fontType="Bold">
          {cryptoAmount}
        </SingleLineText>
        {worth ? (
          <SingleLineText fontSize="DisplayM" textColor="neutralLight">
            {worth}
          </SingleLineText>
        ) : null}
        {Object.entries(extraData).map(([label, value]) => (
          <View key={label} style={styles.extra}>
            <TextView fontSize="BodyM" textColor="neutralLight">
              {label}
            </TextView>
            <TextView fontSize="BodyM" fontType="Bold">
              {value}
            </TextView>
          </View>
        ))}
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="LARGE"
          text={t('see_detail')}
          testID="btn-transaction-success-see-detail"
          onPress={onPressDetail}
        />
      </Card>
      {onPressBtn && (
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={buttonText}
          testID="btn-transactions-success-primary"
          onPress={onPressBtn}
        />
      )}
      {onPressCTA && (
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={CTAText}
          testID="btn-transactions-success-secondary"
          onPress={onPressCTA}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  result: { width: '100%', gap: 12 },
  card: { alignItems: 'center', alignSelf: 'stretch', gap: 10, paddingVertical: 28, marginBottom: 12 },
  extra: { alignItems: 'center', gap: 2 },
});
