import { chartPriceConstants } from '@/store/constants/chartPriceConstants';
import type { AppAction } from '@/store/slice';
import type { PricePoint } from '@/store/slices/chart_price';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { pathSegment } from '../pathSegment';

interface HistoryEntry {
  buy_rate: unknown;
  sell_rate: unknown;
  /** "2024-03-15" */
  date: string;
}

const toPricePoint = ({ buy_rate, sell_rate, date }: HistoryEntry): PricePoint => ({
  buy_rate: Number(buy_rate) || 0,
  sell_rate: Number(sell_rate) || 0,
  date: date.split('-').reverse().join('/'),
});

export const getHistoryPrices = (currency: string) =>
  load({
    request: { type: chartPriceConstants.PRICES_REQUEST_START },
    send: (api) =>
      api.get<HistoryEntry[] | Record<string, HistoryEntry[]>>(endpoints.historyUrl(pathSegment(currency))),
    success: ({ data, updatedAt }, { chart_price }) => {
      const history = Array.isArray(data) ? data : data[currency];
      if (!history) throw new Error(`No prices of ${currency}`);
      const pricesByCurrency = { ...chart_price.data, [currency]: history.map(toPricePoint) };
      return {
        type: chartPriceConstants.PRICES_REQUEST_SUCCESS,
        payload: { currency, data: pricesByCurrency, updatedAt },
      };
    },
    failure: () => ({ type: chartPriceConstants.PRICES_REQUEST_FAILURE }),
  });

export const touchMove = (selected: PricePoint): AppAction => ({
  type: chartPriceConstants.TOUCH_MOVE,
  payload: { selected },
});

export const touchEnd = (selected: PricePoint): AppAction => ({
  type: chartPriceConstants.TOUCH_END,
  payload: { selected },
});

export const pricesReset = (): AppAction => ({ type: chartPriceConstants.PRICES_RESET });
