import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CalculatorRow, type CalculatorRowProps } from './CalculatorRow';
import { type ZltFee, ZltTransactionModule } from './ZltTransactionModule';

export interface TransactionCalculatorProps extends ZltFee {
  /** Amounts and fees. Rows that don't apply are `disabled`, which hides them. */
  details?: readonly CalculatorRowProps[];
  /** The total. */
  result?: CalculatorRowProps;
  countDownComponent?: ReactNode;
  /** The customer's balance in ZLT, the exchange's reward coin. */
  totalZLT?: number | string;
}

/** Fees and total of a payment. */
export function TransactionCalculator({
  details = [],
  result,
  countDownComponent,
  totalZLT,
  ...zltFee
}: TransactionCalculatorProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.calculator}>
      <View style={styles.details}>
        {details.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: rows never move, and two fees may look the same
          <CalculatorRow key={index} {...row} />
        ))}
      </View>
      {result && <CalculatorRow {...result} />}
      <ZltTransactionModule {...zltFee} total={totalZLT} style={styles.fee} />
      {countDownComponent && <View style={styles.countdown}>{countDownComponent}</View>}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    calculator: { width: '100%' },
    details: {
      marginBottom: 6,
      paddingBottom: 6,
      borderBottomWidth: 1,
      borderColor: theme.stroke.neutralLighter,
    },
    fee: { marginTop: 16 },
    countdown: { marginTop: 20, alignItems: 'center' },
  });
