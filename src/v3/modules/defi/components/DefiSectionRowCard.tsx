import { Spacing, type TextColorKey, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SingleLineText } from '@/components/SingleLineText';
import { ExplanationButton } from './ExplanationButton';

interface DefiSectionRowCardProps {
  /** Translated. */
  title: string;
  /** What the title means. */
  explanation?: string;
  value?: string;
  color?: TextColorKey;
  isBold?: boolean;
  /** Shown instead of `value`. */
  children?: ReactNode;
}

/** Row with the title and the value of one detail of a deposit or a withdrawal. */
export const DefiSectionRowCard = ({
  title,
  explanation,
  value,
  color,
  isBold = false,
  children,
}: DefiSectionRowCardProps) => (
  <View style={styles.row}>
    <View style={styles.title}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.shrinks}>
        {title}
      </TextView>
      {explanation && <ExplanationButton title={title} text={explanation} />}
    </View>
    {children ?? (
      <SingleLineText
        fontSize="BodyM"
        fontType={isBold ? 'Bold' : 'Regular'}
        textColor={color}
        textAlign="Right"
        style={styles.value}
      >
        {value}
      </SingleLineText>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.space12H,
  },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
  value: { maxWidth: '60%' },
});
