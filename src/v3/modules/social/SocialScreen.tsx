import { StackActions } from '@react-navigation/native';
import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import {
  createCuratedProfilesLoader,
  lensV1,
  type Publication,
  type SocialHost,
  SocialHostProvider,
} from '@zelto/social';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { endpoints } from '@/api/endpoints';
import { fetchPublicData } from '@/api/fetchPublicData';
import { segmentSetup } from '@/app/shared/analytics';
import { navigationRef, useCloseScreen } from '@/app/shared/navigation';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { showToast } from '@/app/shared/toast';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';

/**
 * Always opens a new screen on top. `navigate` would return to a profile or publication that is already open,
 * and these link to each other.
 */
const push = (name: 'LensProfile' | 'Publication', params: object) =>
  navigationRef.dispatch(StackActions.push(name, params));

const host: Omit<SocialHost, 'leave'> = {
  source: lensV1({
    endpoint: settings.social.lensV1,
    ipfsGateway: settings.social.ipfsGateway,
    ask: fetchPublicData,
  }),
  counters: ['likes', 'comments', 'mirrors'],
  isInteractive: true,
  isBrief: false,
  curatedProfiles: createCuratedProfilesLoader(endpoints.profilesIds, fetchPublicData),
  track: (event, params) => segmentSetup.track(event, params),
  showToast,
  openProfile: (handle: string) => push('LensProfile', { handle }),
  openPublication: (post: Publication) => push('Publication', { post }),
  openLink: (address) => openURL(address).catch(() => undefined),
  share: (message) => shareOrCopy(message),
  PullToRefresh,
  site: settings.social.site,
};

/** Frame of the social feed's screens outside the Web3 wallet. */
export function SocialScreen({ children }: { children: ReactNode }) {
  const styles = useThemeAwareObject(createStyles);
  const leave = useCloseScreen();
  return (
    <SocialHostProvider value={{ ...host, leave }}>
      <SafeAreaView edges={['bottom']} style={styles.screen}>
        {children}
      </SafeAreaView>
    </SocialHostProvider>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
