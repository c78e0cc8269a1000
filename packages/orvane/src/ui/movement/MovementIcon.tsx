import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { WalletIcon, type WalletIconName } from '../icons';
import { TRANSACTIONS_STATUS, type TransactionState, type TransactionStatus } from '../transactionStatus';

const TILE_SIZE = 44;

/** Other transactions have the icon "ArrowReceived" or, if a collectible was created, "Minted". */
const ARROWS: Partial<Record<TransactionState, WalletIconName>> = {
  sent: 'ArrowSent',
  traded: 'ArrowTraded',
};

interface MovementIconProps {
  status: TransactionStatus;
  /** For lists: marks pending transactions with a clock and failed ones with a cross. */
  hasClock?: boolean;
}

/** Arrow for the direction of a transaction. An unknown direction is drawn as incoming. */
export function MovementIcon({ status, hasClock = false }: MovementIconProps) {
  const { name, state = 'unknown', direction = state } = status;
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.tile}>
      <WalletIcon
        name={name === TRANSACTIONS_STATUS.MINTED ? 'Minted' : (ARROWS[direction] ?? 'ArrowReceived')}
        size={20}
      />
      {hasClock && name === TRANSACTIONS_STATUS.PENDING && (
        <View style={styles.badge}>
          <NorvelaSvg name="Clock" width={16} height={16} color={{ fill: theme.textColor.warningDark }} />
        </View>
      )}
      {hasClock && name === TRANSACTIONS_STATUS.FAILED && (
        <View style={[styles.badge, styles.failed]}>
          <NorvelaSvg name="CloseCross" width={16} height={16} color={{ fill: theme.textColor.error }} />
        </View>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    tile: {
      width: TILE_SIZE,
      height: TILE_SIZE,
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
    failed: { backgroundColor: theme.bg.errorLight },
  });
