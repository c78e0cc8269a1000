import { Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { CounterTimer } from './CounterTimer';
import { PriceLine } from './PriceLine';
import { useCountdown } from './useCountdown';

interface CounterProps {
  /** Seconds at the first showing; later values change nothing. */
  count?: number;
  onCountDown: () => void;
  /** While it is set the end of the countdown waits. */
  isHeld?: boolean;
  ticker?: string;
  /** Price of one unit, as it is shown. */
  amount?: string;
  /** Stands before the ring. */
  text?: string;
  /** The ring with its label instead of the price. */
  onlyCounter?: boolean;
  /** Seconds of the whole ring. */
  duration?: number;
}

/** How long a price or a code still holds. */
export function Counter({
  count,
  onCountDown,
  isHeld,
  ticker = '',
  amount = '',
  text,
  onlyCounter = false,
  duration,
}: CounterProps) {
  const { remaining } = useCountdown(count, onCountDown, isHeld);
  if (!onlyCounter) return <PriceLine ticker={ticker} price={amount} />;
  return (
    <View style={styles.counter}>
      <TextView fontSize="SubheadlineM" fontType="Bold">
        {text}
      </TextView>
      <CounterTimer remaining={remaining} duration={duration} />
    </View>
  );
}

const styles = StyleSheet.create({
  counter: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Spacing.space12H },
});
