import { Alert, Card, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { AmountBox } from '../amount/AmountBox';
import { Counter } from '../amount/Counter';
import { Advertisement } from '../notices/Advertisement';
import { CheckBoxCard } from '../selection/CheckBoxCard';
import type { CalculatorRowProps } from './CalculatorRow';
import { InitialsWithText } from './InitialsWithText';
import { PixCashoutData } from './PixCashoutData';
import { TransactionCalculator, type TransactionCalculatorProps } from './TransactionCalculator';
import { TransactionRow, type TransactionRowProps } from './TransactionRow';

type DestinyAccount = Pick<BankAccount, 'bank_account_type' | 'owner_name' | 'bank_name'>;

export interface TransactionConfirmProps
  extends Omit<TransactionCalculatorProps, 'countDownComponent' | 'result'> {
  title?: string;
  /** Currency of the amount and of the price line. */
  ticker: string;
  /** The large amount, already formatted. */
  amountDetail: string;
  /** Value of the amount in another currency, already formatted. */
  conversionDetail?: string;
  /** Any truthy value shows the coin's logo. */
  image?: unknown;
  /** Price of one unit, already formatted. */
  amount: string;
  /** Seconds until the price expires. Then `cancel` is called, but never while `loading`. */
  expiresIn?: number | null;
  countDownText?: string;
  rows?: readonly TransactionRowProps[];
  result: CalculatorRowProps;
  checkboxes?: readonly ComponentProps<typeof CheckBoxCard>[];
  pixHolder?: string;
  pixAccountNumber?: string;
  pixBankName?: string;
  /** If set, this saved bank account is shown instead of the calculator. */
  destinyAccount?: DestinyAccount | null;
  advertisement?: string;
  continueText: string;
  onPressContinue: () => unknown;
  cancelText: string;
  cancel: () => void;
  loading?: boolean;
  /** Hides the two buttons at the bottom. */
  isSend?: boolean;
  style?: StyleProp<ViewStyle>;
  styleButtons?: StyleProp<ViewStyle>;
}

/**
 * Summary of a payment, with buttons to confirm and to cancel it. While `loading` it can't be cancelled, not
 * even by an expired price: the customer would believe that nothing was sent, and might send it again.
 * Sales are confirmed with this component.
 */
export function TransactionConfirm(props: TransactionConfirmProps) {
  const { title, rows = [], checkboxes = [], pixAccountNumber, advertisement } = props;
  return (
    <ScrollView
      style={[styles.body, props.style]}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    >
      {title ? (
        <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
          {title}
        </TextView>
      ) : null}
      <AmountBox
        amount={props.amountDetail}
        conversion={props.conversionDetail}
        ticker={props.ticker}
        image={props.image}
      />
      {pixAccountNumber ? (
        <PixCashoutData
          holder={props.pixHolder}
          accountNumber={pixAccountNumber}
          bankName={props.pixBankName}
        />
      ) : null}
      {rows.map((row) => (
        <TransactionRow key={row.title} {...row} />
      ))}
      {props.destinyAccount?.bank_account_type ? (
        <Destination account={props.destinyAccount} />
      ) : (
        <Calculation {...props} />
      )}
      {checkboxes.map((card) => (
        <CheckBoxCard key={card.text} {...card} />
      ))}
      {advertisement ? (
        <>
          <Advertisement advertisementText={advertisement} style={styles.borderless} />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={props.cancelText}
            disabled={props.loading}
            testID="btn-transaction-confirm-cancel"
            onPress={props.cancel}
          />
        </>
      ) : null}
      {!props.isSend && <Buttons {...props} />}
    </ScrollView>
  );
}

function Calculation(props: TransactionConfirmProps) {
  return (
    <TransactionCalculator
      details={props.details}
      result={props.result}
      enabledFeeZLT={props.enabledFeeZLT}
      activeFeeZLT={props.activeFeeZLT}
      setActiveFeeZLT={props.setActiveFeeZLT}
      disabledFeeZLT={props.loading}
      totalZLT={props.totalZLT}
      zltEnough={props.zltEnough}
      countDownComponent={renderCountdown(props)}
    />
  );
}

/** Not a component, because the calculator needs `undefined` to leave out the space of the countdown. */
function renderCountdown({
  ticker,
  amount,
  expiresIn,
  countDownText,
  cancel,
  loading,
}: TransactionConfirmProps) {
  if (!expiresIn) return undefined;
  return (
    <Counter
      ticker={ticker}
      amount={amount}
      count={expiresIn}
      text={countDownText}
      onCountDown={cancel}
      isPaused={loading}
    />
  );
}

function Destination({ account }: { account: DestinyAccount }) {
  const { t } = useTranslation();
  return (
    <>
      <TextView fontSize="BodyM" textAlign="Left">
        {t('wallet_withdraw_text_account_destiny')}
      </TextView>
      <Card disabledOnPress style={styles.account}>
        <InitialsWithText title={account.owner_name ?? ''} subtitle={account.bank_name ?? ''} />
      </Card>
      <Alert
        alertType="Success"
        widthAlert="100%"
        hideClose
        titleText={t('wallet_withdraw_text_commission')}
      />
    </>
  );
}

function Buttons({
  continueText,
  onPressContinue,
  cancelText,
  cancel,
  loading,
  expiresIn,
  amount,
  styleButtons,
}: TransactionConfirmProps) {
  return (
    <View style={[styles.buttons, styleButtons]}>
      <NorvelaButton
        terms={expiresIn ? amount : undefined}
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={continueText}
        loading={loading}
        testID="btn-buy-crypto-confirm-continue"
        onPress={onPressContinue}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={cancelText}
        disabled={loading}
        testID="btn-buy-crypto-confirm-cancel"
        onPress={cancel}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, width: '100%' },
  content: { flexGrow: 1, gap: Spacing.space16V },
  account: { alignSelf: 'stretch', padding: 16 },
  borderless: { borderWidth: 0 },
  buttons: { marginTop: 'auto', paddingTop: 8 },
});
