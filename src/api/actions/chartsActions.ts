import { ChartsConstants } from '@/store/constants/chartsConstants';
import type { AppAction } from '@/store/slice';
import type { ChartsState } from '@/store/slices/charts';
import { endpoints } from '../endpoints';
import { acceptsStoredData, load } from '../load';

/** Loads the prices of the last fifteen days for every pair, for the small charts in the price list. */
export const getCharts = (lazy?: unknown, { isBackground = false } = {}) =>
  load({
    request: ChartsConstants.CHARTS_REQUEST,
    isBackground,
    send: (api) => api.get<ChartsState['data']>(endpoints.historyCharts),
    success: ChartsConstants.CHARTS_SUCCESS,
    failure: ChartsConstants.CHARTS_FAILURE,
    changesShape: true,
    skipIf: ({ charts }) => charts.isLoading || acceptsStoredData(lazy, charts.data),
  });

export const chartsReset = (): AppAction => ({ type: ChartsConstants.CHARTS_RESET, payload: {} });
