import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { toNumberFields } from '@/api/figures';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { CHANGES_WITH_PAYMENTS } from '@/app/shared/queryClient';
import { formatIsoDate } from '@/lib/core/dates';
import { referenceCurrencySelector } from '@/store/selectors';

const NUMBER_FIELDS = ['amount', 'amount_reference', 'total_period_profit_reference', 'max_period_profit'];

export type GraphType = 'weekly' | 'monthly' | 'yearly';

/** The yields of a period, with one entry in `chart` for each part of the period. */
export interface Profits {
  chart: { amount: number; amount_reference: number; label: { title: string; value: string } }[];
  /** A day in the previous period; empty if there is none. */
  previous_period: string;
  /** A day in the next period; empty if there is none. */
  next_period: string;
  total_period_profit_reference: number;
  max_period_profit: number;
  /** The text key of the month; empty for a year. */
  period_month: string;
  period_year: string;
  currency: string;
  currency_reference: string;
}

interface ProfitsResponse {
  status: string;
  data: Profits;
}

/**
 * Loads what a currency has yielded in a period, also in the reference currency. Without `period`, the
 * current period is loaded, even if the day has changed since the screen was opened.
 */
export function useCurrencyProfits(currency: string, graphType: GraphType, period?: string) {
  const reference = useSelector(referenceCurrencySelector);
  return useQuery({
    queryKey: ['currencyProfits', currency, graphType, period, reference],
    meta: CHANGES_WITH_PAYMENTS,
    queryFn: async () => {
      const api = await createApi(BACKGROUND_REQUEST, true);
      const day = period ?? formatIsoDate(new Date());
      const url = endpoints.getCurrencyProfits(pathSegment(currency), day, graphType);
      const response = await api.get<ProfitsResponse>(url);
      if (response?.data?.status !== 'success') throw new ApiFailure();
      return toNumberFields(response.data.data, NUMBER_FIELDS);
    },
  });
}
