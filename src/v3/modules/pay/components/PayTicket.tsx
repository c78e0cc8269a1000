import { TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TicketSuccess } from '@/components/results/TicketSuccess';
import { TicketRows, type TicketRowsProps } from './TicketRows';

interface PayTicketProps extends TicketRowsProps {
  isError?: boolean;
  title: string;
  /** Shown under the title: what was paid, or why the payment failed. */
  children: ReactNode;
  buttons: ReactNode;
  footer?: ReactNode;
}

/** Result of a payment, as a ticket that the customer can show at the till. */
export const PayTicket = ({ isError, title, children, buttons, footer, ...rows }: PayTicketProps) => (
  <TicketSuccess error={isError} Footer={footer}>
    <View style={styles.half}>
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {title}
      </TextView>
      {children}
    </View>
    <View style={styles.half}>
      <TicketRows {...rows} />
      <View style={styles.buttons}>{buttons}</View>
    </View>
  </TicketSuccess>
);

const styles = StyleSheet.create({
  half: { flex: 1, alignSelf: 'stretch', alignItems: 'center', gap: 12 },
  buttons: { alignSelf: 'stretch', gap: 12, marginTop: 'auto', marginBottom: 8 },
});
