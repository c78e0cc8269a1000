import { useIsFocused } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { AboveKeyboard, DialogsAllowed, holdDialogs, Meanwhile, ScreenPlace } from '@zelto/norvela';
import { type ReactNode, useEffect } from 'react';
import { Platform } from 'react-native';
import { useUnlockPending } from '@/app/lock/appLock';
import { isLock, navigationService } from '@/app/shared/navigation';
import { isResult, presentationOf, type Route } from '@/app/shared/screens/createScreenGroup';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { ErrorBoundary } from '../ErrorBoundary';

interface ScreenStageProps {
  /** Holds other screens, each with a stage of its own. */
  isFrame?: boolean;
  /** The height of what stands below it, over which the keyboard lies. */
  below?: number;
  children: ReactNode;
}

export function ScreenStage({ isFrame = false, below, children }: ScreenStageProps) {
  const isInFront = useIsFocused();
  return (
    <ScreenPlace isInFront={isInFront}>
      <AboveKeyboard isInFront={isInFront && !isFrame} below={below}>
        {children}
      </AboveKeyboard>
    </ScreenPlace>
  );
}

/** Dialogs that belong to no screen wait for the unlock. */
export function RootStage({ children }: { children: ReactNode }) {
  return <DialogsAllowed value={!useUnlockPending()}>{children}</DialogsAllowed>;
}

/** How long an iPhone needs, in milliseconds, to take away a screen that lies over the others. */
const TAKEN_AWAY = 600;

/** A dialog that opens meanwhile is never seen, and all later ones wait for it to close. */
function HoldDialogsAfterwards() {
  useEffect(
    () => () => {
      setTimeout(holdDialogs(undefined, false), TAKEN_AWAY);
    },
    [],
  );
  return null;
}

interface ScreenLayoutProps {
  children: ReactNode;
  navigation: { canGoBack(): boolean; goBack(): void; getState(): { routes: readonly Route[] } };
  route: Route;
  options: Pick<NativeStackNavigationOptions, 'headerShown' | 'gestureEnabled'>;
}

/**
 * A screen's dialogs go while another one is in front, the lock above all, and come back with it. Until its script has
 * arrived its header stands there, and a loader. One that fails takes no other screen with it.
 */
export function screenLayout({ children, navigation, route, options }: ScreenLayoutProps) {
  // Nothing but the PIN leads on from a lock.
  const goBack = navigation.canGoBack() && !isLock(route) ? navigation.goBack : undefined;
  // Back from a result leads into the flow that it has ended.
  const endsFlow = isResult(route.name);
  const liesOverOthers = presentationOf(route, navigation.getState().routes) !== undefined;
  return (
    <ScreenStage isFrame={route.name === 'BottomTabNavigator'}>
      {Platform.OS === 'ios' && liesOverOthers && <HoldDialogsAfterwards />}
      <ErrorBoundary onLeave={endsFlow ? navigationService.goHome : goBack} isResult={endsFlow}>
        <Meanwhile
          value={
            <LoadingScreen
              hasOwnHeader={options.headerShown === false}
              goBack={options.gestureEnabled === false ? undefined : goBack}
            />
          }
        >
          {children}
        </Meanwhile>
      </ErrorBoundary>
    </ScreenStage>
  );
}
