import type { TextColorKey } from '@zelto/norvela';
import { View, type ViewStyle } from 'react-native';
import { OneLine } from '../OneLine';

interface AmountAndWorthProps {
  /** Both as they are shown. */
  amount: string;
  worth?: string;
  amountColor?: TextColorKey;
}

/** The place of amounts at the end of a list's row. */
export const endOfRow: ViewStyle = {
  flexShrink: 1,
  maxWidth: '66%',
  marginLeft: 'auto',
  alignItems: 'flex-end',
  gap: 2,
};

/**
 * At the end of a list's row: how much it is, over what that is worth. It takes the room that it needs from the names
 * beside it: an amount that shrank alone would stand out among its neighbours.
 */
export function AmountAndWorth({ amount, worth, amountColor }: AmountAndWorthProps) {
  const worthText = worth && `≈ ${worth}`;
  return (
    <View style={endOfRow}>
      <OneLine fontSize="BodyM" fontType="Bold" textAlign="Right" textColor={amountColor}>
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
