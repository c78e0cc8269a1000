import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useCovered } from '@/app/lock/appLock';

/** Around a message, as long as it stands: an iPhone lays the screens that it presents over everything else. */
export function OverScreens({ children }: { children: ReactNode }) {
  const isCovered = useCovered();
  if (Platform.OS !== 'ios') return children;
  // It would lie over the privacy cover, too.
  if (isCovered) return null;
  // What lies beneath can still be pressed, and read out.
  return <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>;
}
