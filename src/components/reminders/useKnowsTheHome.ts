import { useSelector } from 'react-redux';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { RootState } from '@/store/rootReducer';

/** Whether the tour of the home screen is over or switched off. Other notices there wait for this. */
export function useKnowsTheHome(): boolean {
  const isCompleted = useSelector((state: RootState) => state.app.walthrough);
  const mayRun = useRemoteValueBoolean('walkthrough_enabled') === true;
  return isCompleted || !mayRun;
}
