import { useQueryClient } from '@tanstack/react-query';
import {
  BottomSheet,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { HISTORY } from '../core/balances';
import { ApiChainIds } from '../core/constants';
import { type OrvaneNetwork, useGetNetworks } from '../core/networks';
import { useUser } from '../core/user';
import { host } from '../host';
import { ListSkeleton } from '../ui/ListSkeleton';
import { NetworkIcon } from './NetworkIcon';

interface NetworkBottomsheetProps {
  isBottomsheetOpen: boolean;
  onClose: () => void;
  /** Whether the Zur network can be chosen: some screens don't support it. */
  isZurEnabled?: boolean;
}

/** Bottom sheet in which the customer chooses the network for the whole wallet. */
export function NetworkBottomsheet({
  isBottomsheetOpen,
  onClose,
  isZurEnabled = true,
}: NetworkBottomsheetProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const cache = useQueryClient();
  const { networksInfo, isLoading, mutate } = useGetNetworks();
  const { selectedChain, handleSetNetwork } = useUser();
  const title = t('orvane_mobile_select_the_network');
  const availableNetworks = networksInfo?.filter(
    ({ id, testnet }) => !testnet && (isZurEnabled || id !== ApiChainIds.ZurChainMainnet),
  );

  const handleSelect = (network: OrvaneNetwork) => {
    handleSetNetwork(network);
    // Each choice, even of the same network, empties the history and loads it anew.
    cache.resetQueries({ queryKey: [HISTORY] });
    onClose();
  };

  return (
    <BottomSheet show={isBottomsheetOpen} onClose={onClose} testID="network-bottomsheet" title={title}>
      <View style={styles.content}>
        {isLoading && <ListSkeleton isFlat />}
        {!isLoading && !availableNetworks && <host.LoadError onRetry={mutate} />}
        <View role="radiogroup" aria-label={title}>
          {availableNetworks?.map((network, index) => (
            <NetworkRow
              key={network.id}
              network={network}
              isSelected={network.id === selectedChain.id}
              isLast={index === availableNetworks.length - 1}
              onPress={() => handleSelect(network)}
            />
          ))}
        </View>
      </View>
    </BottomSheet>
  );
}

interface NetworkRowProps {
  network: OrvaneNetwork;
  isSelected: boolean;
  isLast: boolean;
  onPress: () => void;
}

function NetworkRow({ network, isSelected, isLast, onPress }: NetworkRowProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      aria-label={network.name}
      onPress={onPress}
      style={({ pressed }) => [styles.row, isLast && styles.last, pressed && styles.pressed]}
    >
      <NetworkIcon network={network} size={28} />
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.title}>
        {network.name}
      </TextView>
      {isSelected && (
        <NorvelaSvg name="CheckCircle" width={20} height={20} color={{ fill: theme.stroke.primary }} />
      )}
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { paddingBottom: Spacing.space24V },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 56,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: theme.stroke.hairline,
    },
    last: { borderBottomWidth: 0 },
    pressed: { opacity: 0.5 },
    title: { flex: 1, marginLeft: Spacing.space16H },
  });
