import { StackActions, useNavigation } from '@react-navigation/native';
import { Loader, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUnlockPending } from '@/app/lock/appLock';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { resolvePath } from '@/app/shared/links';
import { type Destination, homeStands, openRoute, useRouteParams } from '@/app/shared/navigation';
import { offeredRoute } from '@/app/shared/offeredRoutes';
import { setLink } from '@/store/appActions';
import { deepLinks } from '@/store/constants/links';
import { store } from '@/store/store';

const HOME = 'BottomTabNavigator';

/** By the table of links, else by the names that older messages have for tabs and screens. */
function destinationOf(link: string): Destination {
  const listed = resolvePath(link);
  if (listed) return listed;
  const older = deepLinks.find(({ id }) => id.toLowerCase() === link.toLowerCase());
  if (!older) return { name: link.replace('/', '') };
  const { link: screen, ...params } = older.params ?? {};
  if (screen && offeredRoute(screen)) return { name: screen, params };
  // Some names lead to a screen inside a tab.
  return { name: HOME, params: { screen: older.address, params: screen ? { link: screen } : undefined } };
}

/** Nothing for a screen that isn't there, or that only a signed-in customer may see. */
function openDestination(link: string): Destination | undefined {
  const destination = destinationOf(link);
  const access = offeredRoute(destination.name)?.access;
  return access === 'everyone' || (access && homeStands()) ? destination : undefined;
}

/** Where a link leads on to: its screen, or where its reader belongs. */
function nextAfter(link: string): Destination {
  const found = openDestination(link);
  // Links of the account's e-mails hold secrets: the name of the screen says enough.
  logEvent(
    found
      ? actionEvent('deep_link_opened', { link: found.name })
      : actionEvent('deep_link_error', { error: 'The link leads nowhere' }),
  );
  store.dispatch(setLink());
  return found ?? { name: homeStands() ? HOME : 'Login' };
}

/** Stands for a moment while a link is followed. Under the lock only the approval of a login goes on. */
export default function Deeplinks() {
  const styles = useThemeAwareObject(createStyles);
  const link = useRouteParams('Deeplinks')?.link ?? store.getState().app.link ?? '';
  const isLocked = useUnlockPending();
  const isWaiting = isLocked && !link.includes('complete-login');
  const { dispatch } = useNavigation();
  useEffect(() => {
    if (isWaiting) return;
    const { name, params } = nextAfter(link);
    // The home stands already; any other screen takes the place of this one.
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
