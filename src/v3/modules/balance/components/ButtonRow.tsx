import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { type BalanceView, EnumBalanceViews } from '@/money/balances/balanceViews';
import { SEGMENT_EVENTS_BALANCE_WALLET } from '../services/balanceEvents';

const TRADE_BALANCES = 'ZeltoTradeBalances';

interface ButtonRowProps {
  view: BalanceView;
  setView: (view: BalanceView) => void;
}

/** Buttons that switch between the total and the wallet, and one that opens the trading account. */
export function ButtonRow({ view, setView }: ButtonRowProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const isWallet = view === EnumBalanceViews.Wallet;

  const handleSelectTotal = () => {
    logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET.SELECT_BALANCE_TOTAL));
    setView(EnumBalanceViews.Summary);
  };
  const handleSelectWallet = () => {
    logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET.SELECT_BALANCE_WALLET));
    setView(EnumBalanceViews.Wallet);
  };
  const handleOpenTrade = () => {
    logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET.SELECT_BALANCE_ZELTO_TRADE));
    openRoute({ name: TRADE_BALANCES });
  };

  return (
    <View style={styles.row}>
      <View role="tablist" style={styles.tabs}>
        <ViewButton text={t('button_row_total')} isActive={!isWallet} onPress={handleSelectTotal} />
        <ViewButton text={t('button_row_wallet')} isActive={isWallet} onPress={handleSelectWallet} />
      </View>
      {isScreenAvailable(TRADE_BALANCES) && (
        <ViewButton text={t('button_row_trade')} isLink onPress={handleOpenTrade} />
      )}
    </View>
  );
}

interface ViewButtonProps {
  text: string;
  isActive?: boolean;
  /** Whether the button opens another screen instead of switching the view. */
  isLink?: boolean;
  onPress: () => void;
}

function ViewButton({ text, isActive = false, isLink = false, onPress }: ViewButtonProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const textColor = isActive ? 'primaryDark' : 'neutralLight';
  const icon = (name: 'OpenInNew' | 'Check') => (
    <NorvelaSvg name={name} width={14} height={14} color={{ fill: theme.textColor[textColor] }} />
  );
  return (
    <Pressable
      accessibilityRole={isLink ? 'button' : 'tab'}
      aria-selected={isLink ? undefined : isActive}
      onPress={onPress}
      style={({ pressed }) => [styles.button, isActive && styles.active, pressed && styles.pressed]}
    >
      {isLink && icon('OpenInNew')}
      <TextView fontSize="BodyM" fontType={isActive ? 'Bold' : 'Regular'} textColor={textColor}>
        {text}
      </TextView>
      {isActive && icon('Check')}
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: Spacing.space8H, marginTop: Spacing.space16V },
    tabs: { display: 'contents' },
    button: {
      flex: 1,
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space4H,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.neutralLighter,
    },
    active: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLighter },
    pressed: { opacity: 0.6 },
  });
