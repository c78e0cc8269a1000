import { type BgKey, Spacing, type TextColorKey, TextView, useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface ChipProps {
  icon?: ReactNode;
  text: string;
  textColor: TextColorKey;
  bgColor: BgKey;
}

/** Label with a few words on a coloured background. */
export function Chip({ icon, text, textColor, bgColor }: ChipProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: theme.bg[bgColor] }]}>
      {icon}
      <TextView fontSize="BodyM" fontType="Bold" textColor={textColor}>
        {text}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space8H,
    paddingHorizontal: Spacing.space12H,
    paddingVertical: Spacing.space8V,
    borderRadius: 32,
  },
});
