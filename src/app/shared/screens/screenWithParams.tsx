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
function LeadHome({ reason }: { reason: string }) {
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
export function screenWithParams(Screen: LazyScreen, needed: readonly string[]): LazyScreen {
  const Checked = () => {
    const route = useRoute();
    const params: Record<string, unknown> = { ...route.params };
    const missing = needed.filter((name) => params[name] === undefined || params[name] === '');
    if (missing.length === 0) return <Screen />;
    return <LeadHome reason={`${route.name} was opened without ${missing.join(', ')}`} />;
  };
  return Object.assign(Checked, { preload: Screen.preload });
}
