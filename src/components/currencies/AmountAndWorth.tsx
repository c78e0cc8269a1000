import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OneLine } from '../OneLine';

interface AmountAndWorthProps {
  /** Both as they are shown. */
  amount: string;
  worth?: string;
  style: StyleProp<ViewStyle>;
}

/** At the end of a balance's row: how much it is, over what that is worth. */
export function AmountAndWorth({ amount, worth, style }: AmountAndWorthProps) {
  const worthText = worth && `≈ ${worth}`;
  return (
    <View style={[styles.lines, style]}>
      <OneLine fontSize="BodyM" fontType="Bold" textAlign="Right">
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

const styles = StyleSheet.create({ lines: { gap: 2 } });
