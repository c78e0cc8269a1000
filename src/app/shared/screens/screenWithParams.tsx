import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { leavePublicScreen } from '../enterHome';
import { homeStands, navigationService } from '../navigation';
import type { LazyScreen } from './lazyScreen';

/** In place of a screen that can't be shown: leads customers home, and everybody else to the beginning. */
function LeadHome() {
  useEffect(() => {
    if (homeStands()) navigationService.goHome();
    else leavePublicScreen();
  }, []);
  return null;
}

/** A screen that is drawn only with the parameters that it can't do without. Without them it leads home. */
export function screenWithParams(Screen: LazyScreen, needed: readonly string[]): LazyScreen {
  const Checked = () => {
    const params: Record<string, unknown> = { ...useRoute().params };
    const isMissing = (name: string) => params[name] === undefined || params[name] === '';
    return needed.some(isMissing) ? <LeadHome /> : <Screen />;
  };
  return Object.assign(Checked, { preload: Screen.preload });
}
