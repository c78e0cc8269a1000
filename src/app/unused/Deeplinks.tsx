import { StackActions, useNavigation } from '@react-navigation/native';
import { Loader, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUnlockPending } from '@/app/lock/appLock';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { resolvePath } from '@/app/shared/links';
import { type Destination, isHomeInStack, openRoute, useRouteParams } from '@/app/shared/navigation';
import { findAvailableRoute } from '@/app/shared/offeredRoutes';
import { setLink } from '@/store/appActions';
import { deepLinks } from '@/store/constants/links';
import { store } from '@/store/store';

const HOME = 'BottomTabNavigator';

/**
 * Returns the destination of a link from the table of links or, if it isn't listed there, from `deepLinks`,
 * the list for older messages. Any other link is taken as the name of a route.
 */
function getDestination(link: string): Destination {
  const destination = resolvePath(link);
  if (destination) return destination;
  const legacyLink = deepLinks.find(({ id }) => id.toLowerCase() === link.toLowerCase());
  if (!legacyLink) return { name: link.replace('/', '') };
  const { link: screen, ...params } = legacyLink.params ?? {};
  if (screen && findAvailableRoute(screen)) return { name: screen, params };
  // If the entry has no screen, or its screen doesn't exist, the entry's tab opens.
  const tabParams = screen ? { link: screen } : undefined;
  return { name: HOME, params: { screen: legacyLink.address, params: tabParams } };
}

/** Returns undefined if the link's screen doesn't exist, or if it needs a login and nobody is logged in. */
function getAllowedDestination(link: string): Destination | undefined {
  const destination = getDestination(link);
  const access = findAvailableRoute(destination.name)?.access;
  const isAllowed = access === 'everyone' || (access === 'signedIn' && isHomeInStack());
  return isAllowed ? destination : undefined;
}

/** Returns the link's screen, else the home screen or the login, and removes the link from the store. */
function consumeLink(link: string): Destination {
  const destination = getAllowedDestination(link);
  // Links in e-mails about the account contain secrets, so only the screen's name is logged.
  if (destination) logEvent(actionEvent('deep_link_opened', { link: destination.name }));
  else logEvent(actionEvent('deep_link_error', { error: 'The link leads nowhere' }));
  store.dispatch(setLink());
  return destination ?? { name: isHomeInStack() ? HOME : 'Login' };
}

/**
 * Loading screen that is shown while a link is followed. While the application is locked, only a link that
 * approves a login is followed; all others wait for the unlock. `src/app/links/incomingLinks.ts` follows links
 * without this screen.
 */
export default function Deeplinks() {
  const styles = useThemeAwareObject(createStyles);
  const link = useRouteParams('Deeplinks')?.link ?? store.getState().app.link ?? '';
  const isLocked = useUnlockPending();
  const { dispatch } = useNavigation();
  const isWaiting = isLocked && !link.includes('complete-login');

  useEffect(() => {
    if (isWaiting) return;
    const { name, params } = consumeLink(link);
    // The home screen is in the stack already. Any other screen replaces this one.
    if (name === HOME) openRoute({ name, params });
    else dispatch(StackActions.replace(name, params));
  }, [isWaiting, link, dispatch]);

  return (
    <View style={styles.screen}>
      <Loader />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: theme.bg.base },
  });
