import type { TextViewProps } from '@zelto/norvela';
import { View, type ViewStyle } from 'react-native';
import { OneLine } from '../OneLine';

interface AmountAndWorthProps {
  /** Both as they are shown. */
  amount: string;
  worth?: string;
  /** That amount hasn't moved. */
  isVoid?: boolean;
}

/** The place of amounts at the end of a list's row. */
export const endOfRow: ViewStyle = {
  flexShrink: 1,
  maxWidth: '66%',
  marginLeft: 'auto',
  alignItems: 'flex-end',
  gap: 2,
};

/** The names before it keep the room of a date. */
export const beforeAmount: ViewStyle = { flex: 1, minWidth: 68, gap: 2 };

/** An amount that was refused or came back. Its grey alone is hardly weaker than other texts in the dark. */
export const voidAmount = {
  textColor: 'neutralLight',
  style: { textDecorationLine: 'line-through' },
} satisfies TextViewProps;

/**
 * At the end of a list's row: how much it is, over what that is worth. It takes the room that it needs from the names
 * beside it: an amount that shrank alone would stand out among its neighbours.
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
