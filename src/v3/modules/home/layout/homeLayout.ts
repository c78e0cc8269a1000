import { getHomeModules, getLastLayout } from '@/api/homeModules';
import { createDedupedLoad, createLogoutCheck } from '@/api/userEpoch';
import { type HomeLayout, loadHomeModules } from '@/store/slices/homeModules';
import type { AppThunk } from '@/store/store';

const dedupeLayoutLoad = createDedupedLoad<HomeLayout | null>();

/**
 * Loads the server's layout of the home screen into the store and resolves with whether there is one.
 * Simultaneous calls share one request. Without a new layout, the current one stays.
 */
export const dispatchHomeModules = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const hasLoggedOut = createLogoutCheck();
  const layout = await dedupeLayoutLoad(getHomeModules);
  if (hasLoggedOut() || !layout?.rows?.length) return false;
  dispatch(loadHomeModules(layout));
  return true;
};

/** Shows the layout of the last visit if the new one takes long to load. */
export const showLastLayout = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const lastLayout = await getLastLayout();
  const hasLayout = getState().homeModules.rows.length > 0;
  if (lastLayout?.rows?.length && !hasLayout) dispatch(loadHomeModules(lastLayout));
};
