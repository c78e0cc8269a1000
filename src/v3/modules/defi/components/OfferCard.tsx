import { Card, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SingleLineText } from '@/components/SingleLineText';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useChangeColors } from '@/styles/useChangeColors';

interface OfferCardProps {
  picture: ReactNode;
  title: string;
  subtitle?: string;
  /** Shows a warning icon beside the title. */
  isPaused?: boolean;
  /** Shown at the right end of the card. */
  children: ReactNode;
  onPress: () => void;
  testID?: string;
}

/** Card about one of the customer's investments or a protocol's offer. */
export function OfferCard({
  picture,
  title,
  subtitle,
  isPaused = false,
  children,
  onPress,
  testID,
}: OfferCardProps) {
  const { theme } = useTheme();
  return (
    <Card onPress={onPress} testID={testID} style={styles.card}>
      {picture}
      <View style={styles.names}>
        <View style={styles.title}>
          <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {title}
          </TextView>
          {isPaused && (
            <NorvelaSvg name="Alert" width={14} height={14} color={{ fill: theme.textColor.warning }} />
          )}
        </View>
        {subtitle !== undefined && (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {subtitle}
          </TextView>
        )}
      </View>
      {children}
    </Card>
  );
}

/** The yearly yield of an offer in percent. With `hasLabel`, "APY" stands after the number. */
export function Apy({ apy, hasLabel = false }: { apy: string | number; hasLabel?: boolean }) {
  const changeColors = useChangeColors();
  const percentage = useMoneyFormat().feeRate(apy);
  return (
    <SingleLineText fontSize="SubheadlineM" fontType="Bold" textColor={changeColors.gain} textAlign="Right">
      {hasLabel ? `${percentage} APY` : percentage}
    </SingleLineText>
  );
}

export function Chevron() {
  const { theme } = useTheme();
  return (
    <NorvelaSvg name="ChevronRight" width={14} height={14} color={{ fill: theme.textColor.neutralLight }} />
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    paddingVertical: 14,
    paddingHorizontal: 16,
  },
  names: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
