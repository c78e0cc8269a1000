import { useSelector } from 'react-redux';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { RootState } from '@/store/rootReducer';

/**
 * Whether the tour of the home screen is over or switched off. Some notices wait until then. No screen shows the
 * tour at present, so they would wait for ever if `walkthrough_enabled` were switched on.
 */
export function useIsHomeTourDone(): boolean {
  const isCompleted = useSelector((state: RootState) => state.app.walthrough);
  const isEnabled = useRemoteValueBoolean('walkthrough_enabled') === true;
  return isCompleted || !isEnabled;
}
