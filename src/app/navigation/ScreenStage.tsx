import { useIsFocused } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { DialogsAllowed, ScreenPlace } from '@zelto/norvela';
import { type ReactNode, Suspense } from 'react';
import { useUnlockPending } from '@/app/lock/appLock';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { ErrorBoundary } from '../ErrorBoundary';

function ScreenStage({ children }: { children: ReactNode }) {
  return <ScreenPlace isInFront={useIsFocused()}>{children}</ScreenPlace>;
}

/** Dialogs that belong to no screen wait for the unlock. */
export function RootStage({ children }: { children: ReactNode }) {
  return <DialogsAllowed value={!useUnlockPending()}>{children}</DialogsAllowed>;
}

interface ScreenLayoutProps {
  children: ReactNode;
  navigation: { canGoBack(): boolean; goBack(): void };
  options: Pick<NativeStackNavigationOptions, 'headerShown' | 'gestureEnabled'>;
}

/**
 * A screen's dialogs go while another one is in front, the lock above all, and come back with it. Until its script has
 * arrived its header stands there, and a loader. One that fails takes no other screen with it.
 */
export function screenLayout({ children, navigation, options }: ScreenLayoutProps) {
  const goBack = navigation.canGoBack() ? navigation.goBack : undefined;
  return (
    <ScreenStage>
      <ErrorBoundary onLeave={goBack}>
        <Suspense
          fallback={
            <LoadingScreen
              hasOwnHeader={options.headerShown === false}
              goBack={options.gestureEnabled === false ? undefined : goBack}
            />
          }
        >
          {children}
        </Suspense>
      </ErrorBoundary>
    </ScreenStage>
  );
}

/** For tabs, whose loading screen has no back button. */
export const tabLayout = ({ children }: { children: ReactNode }) => (
  <ScreenStage>
    <ErrorBoundary>
      <Suspense fallback={<LoadingScreen />}>{children}</Suspense>
    </ErrorBoundary>
  </ScreenStage>
);
