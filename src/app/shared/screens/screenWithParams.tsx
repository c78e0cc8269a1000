import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { leavePublicScreen } from '../enterHome';
import { isHomeInStack, navigationService } from '../navigation';
import type { LazyScreen } from './lazyScreen';

/**
 * Opens the home screen instead of one that can't be shown, and reports why. If the device has no customer,
 * the onboarding opens.
 */
function RedirectHome({ reason }: { reason: string }) {
  useEffect(() => {
    errorMonitoring.report(new Error(reason), 'navigation');
    if (isHomeInStack()) navigationService.goHome();
    else leavePublicScreen();
  }, [reason]);
  return null;
}

/**
 * Renders a screen only with the parameters that it needs. If one is missing, the home screen opens, and the
 * names of the route and the parameter are reported. Their values may be private.
 */
export function screenWithParams(Screen: LazyScreen, requiredParams: readonly string[]): LazyScreen {
  const ScreenWithParams = () => {
    const route = useRoute();
    const params: Record<string, unknown> = { ...route.params };
    const missingParams = requiredParams.filter((name) => params[name] === undefined || params[name] === '');
    if (missingParams.length === 0) return <Screen />;
    return <RedirectHome reason={`${route.name} was opened without ${missingParams.join(', ')}`} />;
  };
  return Object.assign(ScreenWithParams, { preload: Screen.preload });
}
