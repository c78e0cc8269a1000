import { getHomeModules } from '@/api/homeModules';
import { currentUserEpoch } from '@/api/userEpoch';
import { loadHomeModules } from '@/store/slices/homeModules';
import type { AppThunk } from '@/store/store';

let running: ReturnType<typeof getHomeModules> | undefined;

/**
 * Brings the home as the server lays it out into the store, and tells whether it has. Whoever asks meanwhile gets the
 * same answer. When there is none, the layout that the customer sees stays.
 */
export const dispatchHomeModules = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const epoch = currentUserEpoch();
  running ??= getHomeModules().finally(() => {
    running = undefined;
  });
  const layout = await running;
  if (epoch !== currentUserEpoch() || !layout?.rows?.length) return false;
  dispatch(loadHomeModules(layout));
  return true;
};
