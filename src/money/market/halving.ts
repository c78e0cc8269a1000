import { useQuery } from '@tanstack/react-query';
import { endpoints } from '@/api/endpoints';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { getRemoteValue } from '@/platform/remoteConfiguration';

interface CountdownResponse {
  data: { halving_date: number };
}

const DEFAULT_THRESHOLD = 3;

/** The date on which the reward for new bitcoins is halved next. */
export function useHalving() {
  const { data, isPending, isError } = useQuery({
    queryKey: ['halving'],
    staleTime: 3_600_000,
    queryFn: async () => {
      const api = await createApi(BACKGROUND_REQUEST, true);
      const response = await api.get<CountdownResponse>(endpoints.halvingCountDown);
      if (!response) throw new ApiFailure();
      return response.data.data;
    },
  });
  const date = data?.halving_date ? new Date(data.halving_date * 1000) : undefined;
  return {
    isLoading: isPending,
    halvingFailed: isError,
    /** Whether the halving has already happened. */
    isOver: date !== undefined && date.getTime() <= Date.now(),
    date,
    daysThreshold: Number(getRemoteValue('halving_days_threshold')) || DEFAULT_THRESHOLD,
  };
}

interface TimeLeft {
  days: string;
  hours: string;
  minutes: string;
  seconds: string;
  isEmpty: boolean;
}

const pad = (value: number) => String(value).padStart(2, '0');

/**
 * Splits the time until `target` into the parts of a countdown. In the last `daysThreshold` days, the hours
 * include the remaining days.
 */
export function calculateTimeLeft(
  target: Date | undefined,
  daysThreshold: number,
  now = Date.now(),
): TimeLeft {
  const remainingMs = (target?.getTime() ?? 0) - now;
  if (!(remainingMs > 0)) return { days: '00', hours: '00', minutes: '00', seconds: '00', isEmpty: true };
  const days = remainingMs / 86_400_000;
  const hours = Math.floor(remainingMs / 3_600_000);
  return {
    days: pad(Math.floor(days)),
    hours: pad(days <= daysThreshold ? hours : hours % 24),
    minutes: pad(Math.floor(remainingMs / 60_000) % 60),
    seconds: pad(Math.floor(remainingMs / 1000) % 60),
    isEmpty: false,
  };
}
