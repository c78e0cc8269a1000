import { Card, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { type CurrencyNetwork, networkName } from '@/money/addresses/networks';
import { NetworkIcon } from './NetworkIcon';

const ICON_SIZE = 32;

interface NetworkCardProps {
  /** Nothing while none is chosen. */
  network: CurrencyNetwork | undefined;
  onPress: () => void;
}

/** The chosen network, and the way to another. */
export function NetworkCard({ network, onPress }: NetworkCardProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Card testID="btn-select-network" onPress={onPress} style={styles.card}>
      {network && <NetworkIcon of={network} size={ICON_SIZE} />}
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.name}>
        {network ? networkName(network) : t('receive_select_network')}
      </TextView>
      {network?.is_partial_disabled_send && (
        <NorvelaSvg name="Alert" width={20} height={20} color={{ fill: theme.textColor.warning }} />
      )}
      <NorvelaSvg name="ChevronRight" width={20} height={20} color={{ fill: theme.textColor.neutralLight }} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    padding: 16,
    alignSelf: 'stretch',
  },
  name: { flex: 1 },
});
