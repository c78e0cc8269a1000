import { useQuery } from '@tanstack/react-query';
import { endpoints } from '@/api/endpoints';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { getRemoteValue } from '@/platform/remoteConfiguration';

interface CountdownResponse {
  data: { halving: boolean; halving_date: number };
}

const ONE_SECOND_MS = 1_000;
const ONE_MINUTE_MS = 60 * ONE_SECOND_MS;
const ONE_HOUR_MS = 60 * ONE_MINUTE_MS;
const ONE_DAY_MS = 24 * ONE_HOUR_MS;

const DEFAULT_DAYS_THRESHOLD = 3;

/** Loads the date on which the reward for new bitcoins is halved next. */
export function useHalving() {
  const { data, isPending, isError } = useQuery({
    queryKey: ['halving'],
    staleTime: ONE_HOUR_MS,
    meta: CHANGES_ANYTIME,
    queryFn: async () => {
      const api = await createApi(BACKGROUND_REQUEST, true);
      const response = await api.get<CountdownResponse>(endpoints.halvingCountDown);
      if (!response) throw new ApiFailure();
      return response.data.data;
    },
  });
  return {
    isLoading: isPending,
    halvingFailed: isError,
    /** Whether the halving has already happened. */
    isOver: data?.halving ?? false,
    // The back end sends seconds.
    date: data?.halving_date ? new Date(data.halving_date * 1000) : undefined,
    daysThreshold: Number(getRemoteValue('halving_days_threshold')) || DEFAULT_DAYS_THRESHOLD,
  };
}

/** The parts of a countdown, with two digits each. */
interface TimeLeft {
  days: string;
  hours: string;
  minutes: string;
  seconds: string;
  isEmpty: boolean;
}

const padNumber = (value: number) => String(value).padStart(2, '0');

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
  // Negated, so that an invalid date also counts as over.
  if (!(remainingMs > 0)) return { days: '00', hours: '00', minutes: '00', seconds: '00', isEmpty: true };
  const days = remainingMs / ONE_DAY_MS;
  const hours = Math.floor(remainingMs / ONE_HOUR_MS);
  return {
    days: padNumber(Math.floor(days)),
    hours: padNumber(days <= daysThreshold ? hours : hours % 24),
    minutes: padNumber(Math.floor(remainingMs / ONE_MINUTE_MS) % 60),
    seconds: padNumber(Math.floor(remainingMs / ONE_SECOND_MS) % 60),
    isEmpty: false,
  };
}
