import { HEADER_HEIGHT, NorvelaButton, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { MenuABType } from '@/api/menu';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { openRoute, openScreen } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { MenuBurger } from '@/assets/drawings/menuIcons';
import { SettingsAvatar } from '@/components/profile/SettingsAvatar';
import { plainStorage } from '@/platform/plainStorage';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';

const AVATAR_SIZE = 40;
/** "true" once the customer has seen the introduction to the social feed. */
const LENS_ONBOARDING_KEY = 'LENS_ONBOARDING_KEY';

/** Bar at the top of the home screen, with the profile, the social feed and the menu. */
export function ActionBar() {
  return (
    <View style={styles.bar}>
      <ProfileAvatar />
      <ActionSocial />
      <BurgerButton />
    </View>
  );
}

function ProfileAvatar() {
  const { t } = useTranslation();
  return (
    <Pressable
      accessibilityRole="button"
      testID="btn-home-profile"
      style={({ pressed }) => [styles.profile, pressed && styles.pressed]}
      onPress={() => {
        logEvent(actionEvent('select_profile_referrals'));
        openScreen('Settings');
      }}
    >
      <SettingsAvatar size={AVATAR_SIZE} />
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {t('profile')}
      </TextView>
    </Pressable>
  );
}

function ActionSocial() {
  const { t } = useTranslation();
  const isEnabled = useRemoteValueBoolean('zelto_social_enabled');
  if (!isEnabled || !isScreenAvailable('Feed')) return null;
  const openFeed = async () => {
    logEvent(actionEvent('zelto_social_touch_social_button', {}));
    const onboardingFlag = await plainStorage.getItem(LENS_ONBOARDING_KEY).catch(() => null);
    openRoute({ name: onboardingFlag === 'true' ? 'Feed' : 'LensOnboarding' });
  };
  return (
    <View>
      <NorvelaButton
        buttonType="SECONDARY"
        buttonSize="XSMALL"
        text={t('zelto_social_button')}
        testID="zelto_social_button"
        onPress={openFeed}
      />
    </View>
  );
}

/** Button that opens the menu. It is shown only in the A/B test variant that has the menu here. */
function BurgerButton() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { menuABType, menu } = useMenuHook();
  const hasBurgerMenu = menuABType === MenuABType.burger && menu.length > 0;
  if (!hasBurgerMenu || !isScreenAvailable('Menu')) return null;

  return (
    <NorvelaButton
      buttonType="SECONDARY"
      buttonSize="SMALL"
      iconOnly
      accessibilityLabel={t('menu_title_top_bar')}
      testID="test-menu-burger"
      icon={(size) => <MenuBurger width={size} height={size} fill={theme.textColor.primary} />}
      onPress={() => {
        logEvent(actionEvent('select_home_menu'));
        openRoute({ name: 'Menu' });
      }}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space16H,
    paddingHorizontal: Spacing.space24H,
  },
  profile: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  pressed: { opacity: 0.6 },
});
