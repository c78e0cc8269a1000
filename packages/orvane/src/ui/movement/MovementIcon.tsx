import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { WalletIcon, type WalletIconName } from '../icons';
import { TRANSACTIONS_STATUS } from '../transactionStatus';

const TILE = 44;

/** A mark on a tile; whatever is still under way has a clock at its corner. */
export function MovementIcon({ icon, status }: { icon: ReactNode; status?: string }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.tile}>
      {icon}
      {status === TRANSACTIONS_STATUS.PENDING && (
        <View style={styles.badge}>
          <NorvelaSvg name="Clock" width={16} height={16} color={{ fill: theme.textColor.warningDark }} />
        </View>
      )}
    </View>
  );
}

const arrows: Record<string, WalletIconName> = { sent: 'ArrowSent', traded: 'ArrowTraded' };

/** Which way it went; what isn't known counts as coming in. */
export const StatusIcon = ({ state = '' }: { state?: string }) => (
  <WalletIcon name={arrows[state] ?? 'ArrowReceived'} size={20} />
);

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    tile: {
      width: TILE,
      height: TILE,
      borderRadius: 16,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
    badge: {
      position: 'absolute',
      right: -5,
      bottom: -5,
      borderRadius: 10,
      padding: 2,
      backgroundColor: theme.bg.warningLight,
    },
  });
