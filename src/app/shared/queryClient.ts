import { QueryClient } from '@tanstack/react-query';

const ONE_DAY_MS = 86_400_000;

export const appQueryClient = new QueryClient({
  defaultOptions: { queries: { retry: false, refetchOnWindowFocus: false, staleTime: ONE_DAY_MS } },
});
