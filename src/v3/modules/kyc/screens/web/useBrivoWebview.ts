import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSwallowedBack, useSwallowedSwipe } from '@/components/useSwallowedBack';
import type { WebPageHandle } from '@/platform/WebPage.types';

/** Tells the page that it runs inside the application. */
const validationIntegrated = 'window.integratedNavigation = true; true;';

/** What the page and the application have to say to each other, and who the back key belongs to. */
export function useBrivoWebview(onExit: () => void, onExitAttempt: () => void) {
  const navigation = useNavigation();
  const webviewRef = useRef<WebPageHandle>(null);
  const [canGoBack, toggleCanGoBack] = useState(false);

  useEffect(() => {
    navigation.setOptions({ headerShown: false });
    return () => navigation.setOptions({ headerShown: true });
  }, [navigation]);
  useEffect(() => {
    // Within the page the same swipe goes back there.
    navigation.setOptions({ gestureEnabled: !canGoBack });
  }, [navigation, canGoBack]);
  useSwallowedBack(() => (canGoBack ? webviewRef.current?.goBack() : onExitAttempt()));
  useSwallowedSwipe(onExitAttempt);

  const handleBrivoMessages = (message: string) => {
    if (message === 'exitWebview') onExit();
    if (message === 'exitAttempWebview') onExitAttempt();
  };
  return { handleBrivoMessages, validationIntegrated, toggleCanGoBack, webviewRef };
}
