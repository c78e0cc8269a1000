import {
  Card,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { WALLETS, type WalletKey } from '@/store/constants/tradeOrders';
import { accountNames } from './accounts';
import type { Transfer } from './useTransfer';

/** Card with the source and the destination account of a transfer, and a button that swaps them. */
export function WalletsCard({ origin, destiny, onPressSwitch }: Transfer) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card disabledOnPress style={styles.card}>
      <Account label={t('zeltotrade_transfer_deposit_from')} wallet={origin} />
      <View style={styles.middle}>
        <View style={styles.line} />
        <Pressable
          role="button"
          aria-label={t('zeltotrade_transfer_switch')}
          testID="btn-transfer-switch"
          onPress={onPressSwitch}
          style={({ pressed }) => [styles.switch, pressed && styles.pressed]}
        >
          <NorvelaSvg name="SwapVert" width={20} height={20} color={{ fill: theme.textColor.primary }} />
        </Pressable>
      </View>
      <Account label={t('zeltotrade_transfer_deposit_to')} wallet={destiny} />
    </Card>
  );
}

function Account({ label, wallet }: { label: string; wallet: WalletKey }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.account}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.label}>
        {label}
      </TextView>
      <View style={styles.tile}>
        <NorvelaSvg
          name={wallet === WALLETS.ZELTO.key ? 'Wallet' : 'Trade'}
          width={20}
          height={20}
          color={{ fill: theme.textColor.primaryDark }}
        />
      </View>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {accountNames[wallet]}
      </TextView>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { backgroundColor: theme.bg.neutralLightest },
    account: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    label: { width: 52 },
    tile: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 10,
      backgroundColor: theme.bg.primaryLightest,
    },
    middle: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    line: { flex: 1, height: 1, backgroundColor: theme.stroke.neutralLighter },
    switch: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 22,
      backgroundColor: theme.bg.primaryLighter,
    },
    pressed: { opacity: 0.6 },
  });
