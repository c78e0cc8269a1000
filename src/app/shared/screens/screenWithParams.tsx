import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { leavePublicScreen } from '../enterHome';
import { isHomeInStack, navigationService } from '../navigation';
import type { LazyScreen } from './lazyScreen';

/**
 * Opens the home screen instead of one that can't be shown. If the device has no customer, the onboarding
 * opens.
 */
function LeadHome() {
  useEffect(() => {
    if (isHomeInStack()) navigationService.goHome();
    else leavePublicScreen();
  }, []);
  return null;
}

/** Renders a screen only with the parameters that it needs. If one is missing, the home screen opens. */
export function screenWithParams(Screen: LazyScreen, needed: readonly string[]): LazyScreen {
  const Checked = () => {
    const params: Record<string, unknown> = { ...useRoute().params };
    const isMissing = (name: string) => params[name] === undefined || params[name] === '';
    return needed.some(isMissing) ? <LeadHome /> : <Screen />;
  };
  return Object.assign(Checked, { preload: Screen.preload });
}
