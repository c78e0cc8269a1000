import { useRoute } from '@react-navigation/native';
import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { createCuratedProfilesLoader, lensV2, type SocialHost, SocialHostProvider } from '@zelto/social';
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';

const createSocialHost = (routeKey: string): SocialHost => ({
  source: lensV2({
    endpoint: host.settings.social.lens,
    ipfsGateway: host.settings.ipfsGateway,
    ask: host.fetchPublicData,
    onFailure: (message) => host.report(message, 'social'),
  }),
  counters: ['comments', 'mirrors', 'likes'],
  isInteractive: false,
  isBrief: true,
  curatedProfiles: createCuratedProfilesLoader(
    `${host.settings.exchange}/api/v4/content/lens/profileids/`,
    host.fetchPublicData,
  ),
  track: host.track,
  showToast: host.showPassingToast,
  leave: () => walletNavigation.close(routeKey),
  // `push`, because a profile can lead to a publication and from there to another profile. `navigate` would
  // return to the first profile's screen instead of opening a new one.
  openProfile: (handle) => walletNavigation.push(SCREENS.LENS_PROFILE, { handle }),
  openPublication: (post) => walletNavigation.push(SCREENS.LENS_PUBLICATION, { post }),
  openLink: host.openLink,
  share: host.share,
  PullToRefresh: host.PullToRefresh,
  site: host.settings.social.site,
});

/** Frame of the social feed's screens in the Web3 wallet. Connects the feed to the wallet. */
export function SocialScreen({ children }: { children: ReactNode }) {
  const styles = useThemeAwareObject(createStyles);
  const { key } = useRoute();
  const [socialHost] = useState(() => createSocialHost(key));
  return (
    <SocialHostProvider value={socialHost}>
      <SafeAreaView edges={['bottom']} style={styles.screen}>
        {children}
      </SafeAreaView>
    </SocialHostProvider>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
