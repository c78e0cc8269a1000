import { Spacing, TextView } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { PinKeypad } from '../../components/PinKeypad';

interface PinStepProps extends ComponentProps<typeof PinKeypad> {
  title: string;
  subtitle: string;
}

/** Page that asks for a PIN, with its own keypad. */
export function PinStep({ title, subtitle, ...keypadProps }: PinStepProps) {
  return (
    <View style={styles.step}>
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {title}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralDark" style={styles.subtitle}>
        {subtitle}
      </TextView>
      <PinKeypad {...keypadProps} />
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flex: 1, width: '100%', alignItems: 'center' },
  /** Always as high as two lines, so that the dots and keys don't move from one step to the next. */
  subtitle: { minHeight: 34, marginTop: Spacing.space8V, marginBottom: Spacing.space24V },
});
