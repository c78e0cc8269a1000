import { useIsFocused } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import {
  AboveKeyboard,
  blockDialogs,
  DialogsAllowedContext,
  LazyFallbackContext,
  ScreenContainer,
} from '@zelto/norvela';
import { type ReactNode, useEffect } from 'react';
import { Platform } from 'react-native';
import { useUnlockPending } from '@/app/lock/appLock';
import { isLockScreen, navigationService } from '@/app/shared/navigation';
import { getPresentation, isResultRoute, type Route } from '@/app/shared/screens/createScreenGroup';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { ErrorBoundary } from '../ErrorBoundary';

interface ScreenStageProps {
  /** Whether the screen holds other screens, each with a `ScreenStage` of its own. */
  isFrame?: boolean;
  /**
   * The height of the elements below the screen, such as the tab bar. The keyboard covers them before it
   * reaches the screen.
   */
  below?: number;
  children: ReactNode;
}

export function ScreenStage({ isFrame = false, below, children }: ScreenStageProps) {
  const isFocused = useIsFocused();
  return (
    <ScreenContainer isFocused={isFocused}>
      <AboveKeyboard isFocused={isFocused && !isFrame} below={below}>
        {children}
      </AboveKeyboard>
    </ScreenContainer>
  );
}

/** Holds back dialogs that belong to no screen until the application is unlocked. */
export function RootStage({ children }: { children: ReactNode }) {
  return <DialogsAllowedContext value={!useUnlockPending()}>{children}</DialogsAllowedContext>;
}

/** In milliseconds. An iPhone needs this long to close a screen that it presents over others. */
const CLOSING_MS = 600;

/**
 * Holds back dialogs while an iPhone closes the screen. A dialog that opened during that time would stay
 * invisible, and all later ones would wait for it to close.
 */
function HoldDialogsWhileClosing() {
  useEffect(
    () => () => {
      const unblockDialogs = blockDialogs({ closesNotices: false });
      setTimeout(unblockDialogs, CLOSING_MS);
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
 * The frame of every screen in the stack. A screen's dialogs are hidden while another screen, such as the
 * lock, is in front. Until its script has loaded, its header and a loader are shown. If it can't be rendered,
 * the other screens aren't affected.
 */
export function screenLayout({ children, navigation, route, options }: ScreenLayoutProps) {
  // Only the PIN leads on from a lock, so there is no way back.
  const goBack = navigation.canGoBack() && !isLockScreen(route) ? navigation.goBack : undefined;
  // Going back from a result screen would lead into the finished flow, so its error page leads to the home
  // screen.
  const isResultScreen = isResultRoute(route.name);
  const isPresentedOverOthers = getPresentation(route, navigation.getState().routes) !== undefined;
  return (
    <ScreenStage isFrame={route.name === 'BottomTabNavigator'}>
      {Platform.OS === 'ios' && isPresentedOverOthers && <HoldDialogsWhileClosing />}
      <ErrorBoundary onLeave={isResultScreen ? navigationService.goHome : goBack} isResult={isResultScreen}>
        <LazyFallbackContext
          value={
            <LoadingScreen
              hasOwnHeader={options.headerShown === false}
              goBack={options.gestureEnabled === false ? undefined : goBack}
            />
          }
        >
          {children}
        </LazyFallbackContext>
      </ErrorBoundary>
    </ScreenStage>
  );
}
