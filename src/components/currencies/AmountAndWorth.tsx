import type { TextViewProps } from '@zelto/norvela';
import { View, type ViewStyle } from 'react-native';
import { OneLine } from '../OneLine';

interface AmountAndWorthProps {
  /** Already formatted, as is `worth`. */
  amount: string;
  worth?: string;
  /** The money didn't move or came back, so the amount is struck through. */
  isVoid?: boolean;
}

/** Style of the amounts at the end of a list row. */
export const endOfRow: ViewStyle = {
  flexShrink: 1,
  maxWidth: '66%',
  marginLeft: 'auto',
  alignItems: 'flex-end',
  gap: 2,
};

/** Style of the names before the amount. They keep at least the width of a date. */
export const beforeAmount: ViewStyle = { flex: 1, minWidth: 68, gap: 2 };

/** Look of a refused or returned amount. In the dark theme, grey alone hardly differs from other texts. */
export const voidAmount = {
  textColor: 'neutralLight',
  style: { textDecorationLine: 'line-through' },
} satisfies TextViewProps;

/**
 * Amount at the end of a list row, with its worth below. It takes the width that it needs from the names
 * beside it: if it shrank instead, it would stand out among the amounts of the other rows.
 */
export function AmountAndWorth({ amount, worth, isVoid = false }: AmountAndWorthProps) {
  const worthText = worth && `≈ ${worth}`;
  return (
    <View style={endOfRow}>
      <OneLine fontSize="BodyM" fontType="Bold" textAlign="Right" {...(isVoid && voidAmount)}>
        {amount}
      </OneLine>
      {worthText && (
        <OneLine fontSize="BodyS" textColor="neutralLight" textAlign="Right">
          {worthText}
        </OneLine>
      )}
    </View>
  );
}
