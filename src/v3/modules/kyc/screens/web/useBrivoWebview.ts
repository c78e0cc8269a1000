import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useBackKeyOverride, useSwipeBackOverride } from '@/components/useBackKeyOverride';
import type { WebPageHandle } from '@/platform/WebPage.types';

/** Tells the page that it runs inside the application. */
const validationIntegrated = 'window.integratedNavigation = true; true;';

/** Handles the page's messages and the back key, which goes back within the page or asks whether to leave. */
export function useBrivoWebview(onExit: () => void, onExitAttempt: () => void) {
  const navigation = useNavigation();
  const webviewRef = useRef<WebPageHandle>(null);
  const [canGoBack, toggleCanGoBack] = useState(false);

  useEffect(() => {
    navigation.setOptions({ headerShown: false });
    return () => navigation.setOptions({ headerShown: true });
  }, [navigation]);
  useEffect(() => {
    // Off while the page can go back, because the same swipe then goes back within the page.
    navigation.setOptions({ gestureEnabled: !canGoBack });
  }, [navigation, canGoBack]);
  useBackKeyOverride(() => (canGoBack ? webviewRef.current?.goBack() : onExitAttempt()));
  useSwipeBackOverride(onExitAttempt);

  const handleBrivoMessages = (message: string) => {
    if (message === 'exitWebview') onExit();
    if (message === 'exitAttempWebview') onExitAttempt();
  };
  return { handleBrivoMessages, validationIntegrated, toggleCanGoBack, webviewRef };
}
