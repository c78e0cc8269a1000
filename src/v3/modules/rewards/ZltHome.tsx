import {
  Card,
  LightTheme,
  NorvelaButton,
  NorvelaSkeleton,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { zltPig } from '@/assets/bitmaps/rewards';
import { PigLeg } from '@/assets/drawings/missions';
import { Layout } from '@/components/Layout';
import { LoadError } from '@/components/LoadError';
import { SettingsAvatar } from '@/components/profile/SettingsAvatar';
import { ZltCounter } from '@/components/profile/ZltCounter';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountDataSelector } from '@/store/selectors';
import { useZltHome } from './useZltHome';
import { ClaimableMission, DoneMission, OpenMission, ZltMissionSection } from './ZltMissionSection';

/**
 * Screen with the missions that earn the exchange's own coin, grouped by whether they can be claimed, are
 * still to do, or are done.
 */
export default function ZltHome() {
  const { t } = useTranslation();
  const home = useZltHome();
  const firstName = useSelector(accountDataSelector)?.first_name;
  const { rewardsToClaim, areasExplorer, areasExplored, loadingRecolect } = home;

  if (home.state === 'loading') {
    return (
      <Layout showBack={false}>
        <SkeletonZLT />
      </Layout>
    );
  }
  if (home.state === 'error') {
    return (
      <Layout showBack={false}>
        <LoadError onRetry={home.load} />
      </Layout>
    );
  }
  return (
    <Layout
      showBack={false}
      scrollBounces
      mainContainerStyle={styles.page}
      scrollRefreshControl={<PullToRefresh refreshing={home.refreshing} onRefresh={home.refresh} />}
    >
      <View style={styles.profile}>
        <SettingsAvatar size={52} />
        <View style={styles.fill}>
          <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
            {firstName || t('zlt_home_name')}
          </TextView>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('zlt_home_avatar_explored', { actual: home.actualGoal, max: home.maxGoal })}
          </TextView>
        </View>
      </View>
      <Banner home={home} />
      <ZltMissionSection
        title={t('zlt_home_title_claim')}
        missions={rewardsToClaim}
        renderMission={(mission) => (
          <ClaimableMission
            key={mission.id}
            mission={mission}
            isClaiming={loadingRecolect}
            onClaim={() => home.claim(mission)}
          />
        )}
      />
      {areasExplorer.length === 0 ? (
        <ZltMissionsCompletedCard />
      ) : (
        <ZltMissionSection
          title={t('zlt_home_title_explore')}
          missions={areasExplorer}
          renderMission={(mission) => (
            <OpenMission key={mission.id} mission={mission} onPress={() => home.explore(mission)} />
          )}
        />
      )}
      <ZltMissionSection
        title={t('zlt_home_title_explored')}
        missions={areasExplored}
        renderMission={(mission) => <DoneMission key={mission.id} mission={mission} />}
      />
    </Layout>
  );
}

/** Always uses the light theme, so that the banner is golden in the dark one too. */
const Banner = ({ home }: { home: ReturnType<typeof useZltHome> }) => (
  <LightTheme>
    <Coins home={home} />
  </LightTheme>
);

/** Offers the coins that the exchange gives away. If there are none, shows the coins earned so far. */
function Coins({ home }: { home: ReturnType<typeof useZltHome> }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { amount } = useMoneyFormat();
  const { pendingAirdrop, zltTotal, loadingRecolect, claimAirdrop } = home;
  const coin = amount({ amount: pendingAirdrop, currency: 'ZLT', numbersOnly: true, always: true });
  return (
    <LinearGradient
      colors={[`${theme.bg.gradientZltStart}80`, `${theme.bg.gradientZltEnd}80`]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[styles.banner, { backgroundColor: theme.bg.neutralLightest }]}
    >
      <Image source={zltPig} style={styles.pig} resizeMode="contain" alt="" />
      <View style={styles.bannerTexts}>
        {pendingAirdrop ? (
          <>
            <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
              {t('zlt_home_banner_claim', { coin })}
            </TextView>
            <View>
              <NorvelaButton
                buttonType="PRIMARY"
                buttonSize="SMALL"
                text={t('zlt_home_banner_button')}
                testID="btn-claim-airdrop"
                disabled={loadingRecolect}
                onPress={claimAirdrop}
              />
            </View>
          </>
        ) : (
          <>
            <TextView fontSize="SubheadlineM" textAlign="Left">
              {t('zlt_home_banner_won')}
            </TextView>
            <ZltCounter zltTotal={Number(zltTotal)} />
          </>
        )}
      </View>
    </LinearGradient>
  );
}

function ZltMissionsCompletedCard() {
  const { t } = useTranslation();
  return (
    <Card style={styles.completed}>
      <PigLeg width={90} height={90} />
      <View style={styles.bannerTexts}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {t('zlt_home_finish_title')}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('zlt_home_finish_subtitle')}
        </TextView>
        <View>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="SMALL"
            text={t('go_dashboard')}
            onPress={navigationService.goHome}
          />
        </View>
      </View>
    </Card>
  );
}

function SkeletonZLT() {
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={themedStyles.skeleton}>
      <NorvelaSkeleton>
        <View style={{ width: 52, height: 52, borderRadius: 26 }} />
        <View style={{ width: '100%', height: 130, borderRadius: 22, marginTop: 16 }} />
        <View style={{ width: '100%', height: 200, borderRadius: 18, marginTop: 16 }} />
        <View style={{ width: '100%', height: 200, borderRadius: 18, marginTop: 16 }} />
      </NorvelaSkeleton>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', gap: Spacing.space16V, paddingTop: 8, paddingBottom: 24 },
  profile: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  fill: { flex: 1 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    minHeight: 130,
    padding: 16,
    borderRadius: 22,
  },
  bannerTexts: { flex: 1, alignItems: 'flex-start', gap: Spacing.space8V },
  pig: { width: 110, height: 110 },
  completed: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ skeleton: { width: '100%', paddingTop: 8, backgroundColor: theme.bg.base } });
