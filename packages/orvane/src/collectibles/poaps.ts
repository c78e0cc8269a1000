import { useQuery } from '@tanstack/react-query';
import { getPoapHolders, getPoapsUrl } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { isZurChain } from '../core/constants';
import { count, type InferShape, list, record, text } from '../core/shapes';
import { useUser } from '../core/user';

const poapEvent = record(
  { id: count, year: count },
  {
    name: text,
    image_url: text,
    description: text,
    event_url: text,
    city: text,
    country: text,
    start_date: text,
  },
);
export type PoapEvent = InferShape<typeof poapEvent>;

/** A POAP: a badge for having attended an event. */
const poap = record({ token_id: text, event: poapEvent });
export type PoapEntry = InferShape<typeof poap>;

/** First element of the query keys of all data about badges. */
export const POAPS = 'poaps';

/** Loads all badges of the account at once. None on ZurChain, which the explorer doesn't cover. */
export function useGetAllPoaps(address?: string) {
  const { id, baseUrlExplorer } = useUser().selectedChain;
  const isSupported = !isZurChain(id);
  const { data, error, refetch } = useQuery({
    queryKey: [POAPS, id, address],
    queryFn: async ({ signal }) => {
      const shape = record({ result: list(poap) });
      return (await apiOrvane.post(getPoapsUrl(baseUrlExplorer), { address }, { signal, shape })).data.result;
    },
    enabled: isSupported && address !== undefined,
  });
  return { poaps: isSupported ? data : [], error, triggerPoaps: refetch };
}

export type PoapRow = { year: number } | { badges: PoapEntry[] };

/** Returns the grid's rows: a year, then its badges in pairs. Reverses the back end's order of years. */
export function getPoapRows(poaps: readonly PoapEntry[]): PoapRow[] {
  const years = [...new Set(poaps.map(({ event }) => event.year))].reverse();
  return years.flatMap((year): PoapRow[] => {
    const badgesOfYear = poaps.filter(({ event }) => event.year === year);
    const pairs = badgesOfYear.flatMap((_, index) =>
      index % 2 === 0 ? [{ badges: badgesOfYear.slice(index, index + 2) }] : [],
    );
    return [{ year }, ...pairs];
  });
}

const poapHolders = record({ total: count, tokens: list(record({ owner: record({ address: text }) })) });

/** Loads the holders of an event's badge. */
export function useGetPoapHolders(eventId: number) {
  const { id, baseUrlExplorer } = useUser().selectedChain;
  const { data, error, refetch } = useQuery({
    queryKey: [POAPS, 'holders', id, eventId],
    queryFn: async ({ signal }) => {
      const url = getPoapHolders(baseUrlExplorer);
      return (await apiOrvane.post(url, { event_id: eventId }, { signal, shape: poapHolders })).data;
    },
    enabled: eventId !== 0,
  });
  return { holders: data, error, retry: () => refetch() };
}
