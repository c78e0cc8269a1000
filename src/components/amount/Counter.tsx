import { Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { CounterTimer } from './CounterTimer';
import { PriceLine } from './PriceLine';
import { useCountdown } from './useCountdown';

interface CounterProps {
  /** Seconds to count down from. Only the first value is used. */
  count?: number;
  onCountDown: () => void;
  /** Delays `onCountDown` while it is true. */
  isPaused?: boolean;
  ticker?: string;
  /** Price of one unit, formatted. */
  amount?: string;
  /** Label before the ring. */
  text?: string;
  /** Shows the ring with its label instead of the price. */
  onlyCounter?: boolean;
  /** The number of seconds that a whole ring stands for. */
  duration?: number;
}

/** Counts down how long a price or a code is still valid, and shows the price or the remaining seconds. */
export function Counter({
  count,
  onCountDown,
  isPaused,
  ticker = '',
  amount = '',
  text,
  onlyCounter = false,
  duration,
}: CounterProps) {
  const { remaining } = useCountdown(count, onCountDown, isPaused);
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
