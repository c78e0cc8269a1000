import { useQuery } from '@tanstack/react-query';
import { getPoapHolders, getPoapsUrl } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { isZurChain } from '../core/constants';
import { useUser } from '../core/user';

export interface PoapEvent {
  id: number;
  year: number;
  name: string;
  image_url?: string;
  description?: string;
  event_url?: string;
  city?: string;
  country?: string;
  start_date?: string;
}

/** A badge for having been somewhere. */
export interface PoapEntry {
  token_id: string;
  event: PoapEvent;
}

/** Begins the keys of the queries that hold badges. */
export const POAPS = 'poaps';

/** The badges of the account, all in one answer. On a network of which the explorer tells nothing there are none. */
export function useGetAllPoaps(address?: string) {
  const { id, baseUrlExplorer } = useUser().selectedChain;
  const isKnown = !isZurChain(id);
  const { data, error, refetch } = useQuery({
    queryKey: [POAPS, id, address],
    queryFn: async ({ signal }) => {
      const asked = apiOrvane.post<{ result: PoapEntry[] }>(
        getPoapsUrl(baseUrlExplorer),
        { address },
        { signal },
      );
      const { result } = (await asked).data;
      if (!Array.isArray(result)) throw new Error('The answer holds no badges.');
      return result;
    },
    enabled: isKnown && address !== undefined,
  });
  return { poaps: isKnown ? data : [], error, triggerPoaps: refetch };
}

export type PoapRow = { year: number } | { badges: PoapEntry[] };

/** Rows of a grid with two columns under their years; the year that is told first comes last. */
export function poapRows(poaps: readonly PoapEntry[]): PoapRow[] {
  const years = [...new Set(poaps.map(({ event }) => event.year))].reverse();
  return years.flatMap((year): PoapRow[] => {
    const ofYear = poaps.filter(({ event }) => event.year === year);
    const pairs = ofYear.flatMap((_, index) =>
      index % 2 === 0 ? [{ badges: ofYear.slice(index, index + 2) }] : [],
    );
    return [{ year }, ...pairs];
  });
}

export interface PoapHolders {
  total: number;
  tokens: { owner: { address: string } }[];
}

/** Who else has the badge of an event. */
export function useGetPoapHolders(eventId: number) {
  const { id, baseUrlExplorer } = useUser().selectedChain;
  const { data, error, refetch } = useQuery({
    queryKey: [POAPS, 'holders', id, eventId],
    queryFn: async ({ signal }) =>
      (await apiOrvane.post<PoapHolders>(getPoapHolders(baseUrlExplorer), { event_id: eventId }, { signal }))
        .data,
    enabled: eventId !== 0,
  });
  return { holders: data, error, retry: () => refetch() };
}
