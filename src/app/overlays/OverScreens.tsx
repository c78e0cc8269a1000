import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useIsPrivacyCoverShown } from '@/app/lock/appLock';

/**
 * Shows a message above all screens. On an iPhone, this needs a window of its own, because modal screens
 * cover everything else. Mount it only while there is a message.
 */
export function OverScreens({ children }: { children: ReactNode }) {
  const isCovered = useIsPrivacyCoverShown();
  if (Platform.OS !== 'ios') return children;
  // The message would also lie over the privacy cover.
  if (isCovered) return null;
  // The screens below can still be pressed, and read by a screen reader.
  return <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>;
}
