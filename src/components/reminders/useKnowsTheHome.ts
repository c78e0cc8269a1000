import { useSelector } from 'react-redux';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { RootState } from '@/store/rootReducer';

/** Notices of the home wait for the end of its tour, where there may be one. */
export function useKnowsTheHome(): boolean {
  const isCompleted = useSelector((state: RootState) => state.app.walthrough);
  const mayRun = useRemoteValueBoolean('walkthrough_enabled') === true;
  return isCompleted || !mayRun;
}
