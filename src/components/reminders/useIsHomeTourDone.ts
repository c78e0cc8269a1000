import { useSelector } from 'react-redux';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { RootState } from '@/store/rootReducer';

/**
 * Whether the tour of the home screen is over or switched off. The other notices on the home screen wait
 * until then.
 */
export function useIsHomeTourDone(): boolean {
  const isCompleted = useSelector((state: RootState) => state.app.walthrough);
  const isEnabled = useRemoteValueBoolean('walkthrough_enabled') === true;
  return isCompleted || !isEnabled;
}
