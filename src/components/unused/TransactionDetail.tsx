import { Card, Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { CounterTimer } from '../amount/CounterTimer';
import { PriceLine } from '../amount/PriceLine';
import { useCountdown } from '../amount/useCountdown';
import { Button } from '../buttons/Button';
import { SingleLineText } from '../SingleLineText';
import { AddressRows, type AddressRowsProps } from './AddressRows';
import { type DetailAmounts, headline } from './detailModel';
import { SendFees, type SendFeesProps } from './SendFees';
import { type TermDepositProps, TermDepositSummary } from './TermDepositSummary';

interface TransactionDetailProps extends DetailAmounts, AddressRowsProps, SendFeesProps, TermDepositProps {
  title?: string;
  /** How long the price is valid, in seconds. -1 if it doesn't expire. */
  expiresIn?: number;
  /** Price of one unit, already formatted. */
  priceFiat?: string;
  countDownText?: string;
  /** Label of the confirming button. */
  moveOnText: string;
  actionTrue: () => void;
  /** Shows the confirming button as busy. */
  actionDisabled?: boolean;
  cancelText: string;
  /** Called when the user cancels, or when the price expires before the user has confirmed. */
  actionFalse: () => void;
}

const NO_EXPIRY = -1;

/** Summary of a send, a sale or a term deposit, with buttons to confirm and to cancel. */
export function TransactionDetail(props: TransactionDetailProps) {
  const { title, ticker = '', isTermDeposit = false, expiresIn = NO_EXPIRY, actionFalse } = props;
  const { remaining, stop } = useCountdown(expiresIn === NO_EXPIRY ? undefined : expiresIn, actionFalse);
  const { main, worth } = headline(props);

  const confirm = () => {
    stop();
    props.actionTrue();
  };

  const countdown = remaining !== undefined && (
    <View style={styles.countdown}>
      <PriceLine ticker={ticker} price={props.priceFiat ?? ''} />
      {props.countDownText ? <TextView fontSize="BodyM">{props.countDownText}</TextView> : null}
      <CounterTimer remaining={remaining} />
    </View>
  );

  return (
    <View style={styles.body}>
      {title ? (
        <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
          {title}
        </TextView>
      ) : null}
      <Card disabledOnPress style={styles.amount}>
        <SingleLineText fontSize="DisplayL" fontType="Bold">
          {main}
        </SingleLineText>
        {worth ? (
          <TextView fontSize="HeadelineM" textColor="neutralLight">
            {worth}
          </TextView>
        ) : null}
      </Card>
      <AddressRows {...props} />
      {isTermDeposit ? (
        <TermDepositSummary {...props}>{countdown}</TermDepositSummary>
      ) : (
        <SendFees {...props}>{countdown}</SendFees>
      )}
      <View style={styles.buttons}>
        <Button text={props.moveOnText} loading={props.actionDisabled || remaining === 0} onPress={confirm} />
        <Button opposite text={props.cancelText} onPress={actionFalse} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { width: '100%', flexGrow: 1, gap: 16, paddingBottom: Spacing.space20V },
  amount: { alignItems: 'center', alignSelf: 'stretch', gap: 4, paddingVertical: 24 },
  countdown: { alignItems: 'center', gap: 12, marginTop: 16 },
  buttons: { marginTop: 'auto', gap: 8 },
});
