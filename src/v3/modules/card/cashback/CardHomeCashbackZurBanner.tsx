import {
  BottomSheet,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { openScreen } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { DashboardBlock } from '../components/DashboardBlock';

/** Route of the Web3 wallet. */
const WALLET_TAB = 'Orvane';

/** Banner about the rewards of purchases in the Web3 wallet. Hidden if the wallet isn't available. */
export function CardHomeCashbackZurBanner() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const [isOpen, setOpen] = useState(false);
  if (!isScreenAvailable(WALLET_TAB)) return null;

  const openWallet = () => {
    setOpen(false);
    openScreen(WALLET_TAB);
  };

  return (
    <DashboardBlock>
      <Pressable
        accessibilityRole="button"
        onPress={() => setOpen(true)}
        style={({ pressed }) => [themedStyles.banner, pressed && styles.pressed]}
      >
        <NorvelaSvg name="Gift" width={20} height={20} color={{ fill: theme.textColor.primary }} />
        <TextView
          fontSize="BodyM"
          fontType="Medium"
          textAlign="Left"
          style={styles.title}
          nativeProps={{ numberOfLines: 1 }}
        >
          {t('zelto_card_dashboard_banner_cashback_zur_title')}
        </TextView>
        <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
      </Pressable>
      <BottomSheet
        show={isOpen}
        onClose={() => setOpen(false)}
        title={t('zelto_card_dashboard_banner_cashback_zur_bottom_sheet_title')}
      >
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.text}>
          {t('zelto_card_dashboard_banner_cashback_zur_bottom_sheet_subtitle')}
        </TextView>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('zelto_card_dashboard_banner_cashback_zur_bottom_sheet_button_title')}
          testID="zelto-card-dashboard-banner-cashback-zur-norvela-button"
          onPress={openWallet}
        />
      </BottomSheet>
    </DashboardBlock>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  title: { flex: 1 },
  text: { marginBottom: Spacing.space24V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    banner: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space8H,
      paddingHorizontal: Spacing.space16H,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.hairline,
    },
  });
