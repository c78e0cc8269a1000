import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { imageAvatarHombre, imageAvatarMujer } from '@/assets/bitmaps/validation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SettingsAvatar } from '@/components/profile/SettingsAvatar';
import { ZltCounter } from '@/components/profile/ZltCounter';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { identity } from '@/store/constants/identity';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector, customerEmailSelector } from '@/store/selectors';
import { SettingsEvents } from '../services/settingsEvents';

const IMAGE_SIZE = 60;

/** Card with the customer's name and e-mail address or, where missions are enabled, the rewards earned. */
export function ProfileCard() {
  const hasMissions = useSelector((state: RootState) => state.zlt.ZLTEnabled);
  return hasMissions ? <RewardsCard /> : <PersonCard />;
}

function PersonCard() {
  const { theme } = useTheme();
  const account = useSelector(accountDataSelector);
  const email = useSelector(customerEmailSelector);
  const avatar = account?.gender === identity.GENDER_FEMENINE ? imageAvatarMujer : imageAvatarHombre;
  const name = [account?.first_name, account?.last_name].filter(Boolean).join(' ');
  return (
    <LinearGradient
      colors={[theme.textColor.primary, theme.textColor.primary, theme.bg.primaryLight]}
      locations={[0, 0.55, 1]}
      start={{ x: 0, y: 0.3 }}
      end={{ x: 1, y: 0.7 }}
      style={styles.card}
    >
      <Pressable
        role="button"
        testID="btn-settings-profile"
        onPress={() => navigationService.navigate('SettingsPersonalData')}
        style={({ pressed }) => [styles.texts, pressed && styles.pressed]}
      >
        {name ? (
          <TextView fontSize="SubheadlineM" fontType="Bold" textColor="neutralLightest" textAlign="Left">
            {name}
          </TextView>
        ) : null}
        <TextView fontSize="BodyM" textColor="neutralLightest" textAlign="Left">
          {email ?? '-'}
        </TextView>
      </Pressable>
      <Image source={avatar} alt="" style={styles.face} />
    </LinearGradient>
  );
}

function RewardsCard() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themed = useThemeAwareObject(createStyles);
  const { amount } = useMoneyFormat();
  const firstName = useSelector(accountDataSelector)?.first_name;
  const { zltTotal, pendingZlt, pendingAirdrop } = useSelector((state: RootState) => state.zlt);
  // Shows only one pending reward: that of the missions if there is one, otherwise the gift. The screen that
  // this card opens lists both.
  const pendingReward = pendingZlt || pendingAirdrop;
  const pendingCoins = amount({ amount: pendingReward, currency: 'ZLT', numbersOnly: true });

  const openMissions = () => {
    logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_MISSIONS));
    navigationService.navigate('ZltHome');
  };

  return (
    <View style={[styles.card, themed.rewards]}>
      <SettingsAvatar size={IMAGE_SIZE} />
      <Pressable
        role="button"
        testID="card-zlt-info"
        onPress={openMissions}
        style={({ pressed }) => [styles.missions, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
            {firstName || t('zlt_settings_name')}
          </TextView>
          <View style={styles.coins}>
            <CachedCoinImage currency="ZLT" width={22} height={22} />
            <ZltCounter zltTotal={Number(zltTotal)} fontSize="SubheadlineM" />
          </View>
          {pendingReward ? (
            <TextView fontSize="BodyS" fontType="Bold" textAlign="Left">
              {`${pendingCoins} ${t('dashboard_zlt_pending')}. `}
              <TextView fontSize="BodyS" fontType="Bold" textColor="primary">
                {t('dashboard_zlt_colect')}
              </TextView>
            </TextView>
          ) : null}
        </View>
        <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space16H,
    width: '100%',
    minHeight: 100,
    padding: 20,
    borderRadius: 18,
  },
  face: { width: IMAGE_SIZE, height: IMAGE_SIZE },
  texts: { flex: 1, gap: Spacing.space4V, minHeight: 44, justifyContent: 'center' },
  missions: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  coins: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    rewards: {
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: theme.stroke.hairline,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
