import { View, type ViewStyle } from 'react-native';
import { SingleLineText } from '../SingleLineText';

interface AmountWithValueProps {
  /** Already formatted, as is `worth`. */
  amount: string;
  worth?: string;
}

/** Style of the amounts at the end of a list row. */
export const endOfRowStyle: ViewStyle = {
  flexShrink: 1,
  maxWidth: '66%',
  marginLeft: 'auto',
  alignItems: 'flex-end',
  gap: 2,
};

/** Style of the names before the amount. They keep at least the width of a date. */
export const beforeAmountStyle: ViewStyle = { flex: 1, minWidth: 68, gap: 2 };

/**
 * Amount at the end of a list row, with its value in another currency below. The names beside it get narrower
 * so that a long amount keeps its type size: smaller type would stand out among the other rows.
 */
export function AmountWithValue({ amount, worth }: AmountWithValueProps) {
  const worthText = worth && `≈ ${worth}`;
  return (
    <View style={endOfRowStyle}>
      <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Right">
        {amount}
      </SingleLineText>
      {worthText && (
        <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Right">
          {worthText}
        </SingleLineText>
      )}
    </View>
  );
}
