import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { ProtocolLogo } from '@/components/coins/ProtocolLogo';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { changeNameForIcons } from '@/money/yields/defiModel';
import type { DefiProvider } from '@/store/slices/defi';

interface ProtocolChipsProps {
  protocol: string;
  opportunity: DefiProvider | undefined;
}

/** Two chips: the name of a protocol and its yearly yield. */
export function ProtocolChips({ protocol, opportunity }: ProtocolChipsProps) {
  const styles = useThemeAwareObject(createStyles);
  const { feeRate } = useMoneyFormat();
  return (
    <View style={styles.chips}>
      <View style={styles.chip}>
        <ProtocolLogo opportunity={opportunity} size={20} />
        <TextView fontSize="BodyM">{changeNameForIcons(protocol)}</TextView>
      </View>
      {opportunity && (
        <View style={[styles.chip, styles.yield]}>
          <TextView fontSize="BodyM" fontType="Bold" textColor="successDark">
            {`${feeRate(opportunity.apy)}  APY *`}
          </TextView>
        </View>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingVertical: 6,
      paddingHorizontal: 12,
      borderRadius: 12,
      backgroundColor: theme.bg.neutral,
    },
    yield: { backgroundColor: theme.bg.successLight },
  });
