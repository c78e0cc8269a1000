import { useQuery } from '@tanstack/react-query';
import { ApiFacade } from '@/api/services/ApiFacade';
import { FOLLOWS_NEWS } from '@/app/shared/queryClient';

interface Envelope<Data> {
  data: Data;
}

/** A saved destination of money. Names of services are translation keys. */
interface SavedDestination {
  active: boolean;
  entity_name: string;
  entity_value: string;
  field_value: string;
  gateway: string;
}

interface SuperInputHome {
  add_cashout_gateways: { gateway: string; gateway_warning: string | null }[];
  fixed_cashout_gateways: { gateway: string }[];
  superinput_search_description: string;
  superinput_search_enabled: boolean;
  cashout_records: SavedDestination[];
}

/** One thing that a searched text can stand for. */
export interface SearchResult {
  gateway: string;
  gateway_name: string;
  gateway_input_name: string;
  gateway_input_value: string;
}

const HOME = 'api/v4/superinput/home/?type=FIAT&action=SEND';
const DISCOVER = 'api/v4/superinput/discover/';

/** What the customer can send money to. They may come back from adding an account. */
export function useSuperInputHome() {
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['superInputHome'],
    queryFn: async () => (await ApiFacade.getApiWalletClient<Envelope<SuperInputHome>>(HOME)).data.data,
    staleTime: 0,
    gcTime: 0,
    meta: FOLLOWS_NEWS,
  });
  return { home: data, isLoading: isFetching, reload: () => refetch() };
}

/** What a text can stand for. */
export async function superInputDiscover(search: string): Promise<SearchResult[]> {
  const body = { type: 'FIAT', action: 'SEND', currency: 'ARS', data: search };
  return (await ApiFacade.postApiWalletClient<Envelope<SearchResult[]>>(DISCOVER, body)).data.data;
}
