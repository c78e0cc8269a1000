import { CommonActions, useNavigation } from '@react-navigation/native';
import { Card, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { formatNumber, getNumberStyle } from '@/lib/core/numberFormats';
import { gateways } from '@/lib/core/transactions';
import type { Transaction } from '@/store/slices/transactions';
import { Button } from '../buttons/Button';
import { BackX } from '../HeaderControls';
import { SingleLineText } from '../SingleLineText';
import { getStatusImage, getStatusMessage } from './transactionStatus';

type CompletedTransaction = Partial<Pick<Transaction, 'amount' | 'gateway' | 'reference_code'>> & {
  clientNumber?: string;
  txnNumber?: string;
};

interface Amounts {
  amount: string;
  /** Shown as the amount if `data` is missing, except for withdrawals and term deposits. */
  total?: string;
  isCashout?: boolean;
  isTermDeposit?: boolean;
  data?: CompletedTransaction | null;
}

interface TransactionCompletedProps extends Amounts {
  status: string;
  /** Small text below the picture. */
  statusTitle: string;
  /** Replaces the usual message for the status. */
  statusMessage?: string;
  ticker?: string;
  /** What the amount is worth. */
  amountEqualsFiat?: string;
  /** What a term deposit is worth. */
  convertion?: string;
  statusDisclaimer?: string;
  extraButton?: string;
  extraButtonAction?: () => void;
  goToAction: () => void;
}

export function formatCompletedAmount({ amount, total, isCashout, isTermDeposit, data }: Amounts): string {
  if (isCashout) return formatNumber(amount, 'fiatFormat');
  if (isTermDeposit) return amount;
  if (data) return formatNumber(data.amount, 'fiatFormat');
  return `${getNumberStyle().currencyMoney} ${total ?? ''}`;
}

/** Full-screen result of a transaction. */
export function TransactionCompleted(props: TransactionCompletedProps) {
  const { status, statusMessage, ticker, amountEqualsFiat, data, extraButton, goToAction } = props;
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const equivalentAmount = props.isTermDeposit ? props.convertion : amountEqualsFiat;
  return (
    <SafeAreaView style={styles.screen}>
      <BackX opposite onPress={goToAction} style={styles.close} />
      <ScrollView contentContainerStyle={styles.content} bounces={false}>
        <Card disabledOnPress style={styles.card}>
          <Image source={getStatusImage(status)} resizeMode="contain" alt="" style={styles.image} />
          <TextView fontSize="BodyS" textColor="neutralLight">
            {props.statusTitle}
          </TextView>
          <TextView fontSize="SubheadlineM" fontType="Bold">
            {statusMessage || getStatusMessage(status, ticker)}
          </TextView>
          <SingleLineText fontSize={amountEqualsFiat ? 'DisplayM' : 'DisplayL'} fontType="Bold">
            {formatCompletedAmount(props)}
          </SingleLineText>
          {amountEqualsFiat ? (
            <TextView fontSize="SubheadlineM" textColor="neutralLight">
              {`= ${equivalentAmount}`}
            </TextView>
          ) : null}
          {props.statusDisclaimer ? (
            <TextView fontSize="BodyM" textColor="neutralLight">
              {props.statusDisclaimer}
            </TextView>
          ) : null}
          {data?.gateway === gateways.RAPIPAGO_ONLINE && <CashNumbers data={data} />}
        </Card>
      </ScrollView>
      <View style={styles.bottom}>
        {extraButton ? <Button opposite text={extraButton} onPress={props.extraButtonAction} /> : null}
        <Pressable role="button" onPress={goToAction} style={styles.home}>
          <Text allowFontScaling={false} style={styles.homeText}>
            {t('go_to_home')}
          </Text>
        </Pressable>
      </View>
    </SafeAreaView>
  );
}

const CASH_NUMBER_LENGTH = 10;

/**
 * The two numbers that the customer tells the cashier. The reference code contains both, one after the other.
 */
function CashNumbers({ data }: { data: CompletedTransaction }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const referenceCode = data.reference_code ?? '';
  const numbers = [
    [t('client_number'), data.clientNumber ?? referenceCode.slice(0, CASH_NUMBER_LENGTH)],
    [
      t('transaction_number'),
      data.txnNumber ?? referenceCode.slice(CASH_NUMBER_LENGTH, 2 * CASH_NUMBER_LENGTH),
    ],
  ];
  return (
    <>
      {numbers.map(([label, value]) => (
        <View key={label}>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {label}
          </TextView>
          <TextView fontSize="SubheadlineM" fontType="Bold">
            {value}
          </TextView>
        </View>
      ))}
      <Button
        small
        opposite
        text={t('see_detail')}
        onPress={() => navigation.dispatch(CommonActions.navigate('ActivityClass', undefined, { pop: true }))}
      />
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.primary },
    close: { marginLeft: 12 },
    content: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', paddingVertical: 16 },
    card: { width: '90%', alignItems: 'center', gap: 12, paddingVertical: 28 },
    image: { width: 28, height: 28 },
    bottom: { gap: 8, paddingHorizontal: 24, paddingBottom: 16 },
    home: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
    homeText: { color: theme.gray[50], fontSize: 16, fontFamily: 'Lato-Bold' },
  });
