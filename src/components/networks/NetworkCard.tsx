import { Card, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import {
  type CurrencyNetwork,
  type Direction,
  isNetworkUnavailable,
  networkName,
} from '@/money/addresses/networks';
import { NetworkIcon } from './NetworkIcon';

const ICON_SIZE = 32;

interface NetworkCardProps {
  /** Undefined until a network is chosen. */
  network: CurrencyNetwork | undefined;
  /** Whether the coins are to be sent or received. */
  direction: Direction;
  /** Label above the network's name, if nothing else on the screen says what the card shows. */
  caption?: string;
  onPress: () => void;
}

/** Card that shows the chosen network and lets the customer choose another one. */
export function NetworkCard({ network, direction, caption, onPress }: NetworkCardProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const name = network && (direction === 'send' ? network.network.name : networkName(network));
  return (
    <Card testID="btn-select-network" onPress={onPress} style={styles.card}>
      {network && <NetworkIcon of={network} size={ICON_SIZE} />}
      <View style={styles.texts}>
        {caption ? (
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {caption}
          </TextView>
        ) : null}
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {name ?? t('receive_select_network')}
        </TextView>
      </View>
      {network && isNetworkUnavailable(network, direction) && (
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
  texts: { flex: 1 },
});
