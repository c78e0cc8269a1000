import { getHomeModules, getLastLayout } from '@/api/homeModules';
import { createSharedLoad, noteUser } from '@/api/userEpoch';
import { type HomeLayout, type HomeRow, loadHomeModules } from '@/store/slices/homeModules';
import type { AppThunk } from '@/store/store';
import { ModuleName, ModulesSize } from './moduleNames';

const share = createSharedLoad<HomeLayout | null>();

/**
 * Brings the home as the server lays it out into the store, and tells whether it has. Whoever asks meanwhile gets the
 * same answer. When there is none, the layout that the customer sees stays.
 */
export const dispatchHomeModules = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const hasLeft = noteUser();
  const layout = await share(getHomeModules);
  if (hasLeft() || !layout?.rows?.length) return false;
  dispatch(loadHomeModules(layout));
  return true;
};

/** The home of the last visit, for a customer whose new one is late. */
export const showLastLayout = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const layout = await getLastLayout();
  if (layout?.rows?.length && getState().homeModules.rows.length === 0) dispatch(loadHomeModules(layout));
};

/** What every customer comes for, whatever the server says of the rest. */
export const BARE_HOME: readonly HomeRow[] = [
  { numberOfColumns: 1, modules: [{ code: ModuleName.TotalBalance, size: ModulesSize.Adapted }] },
];
