import { useQuery } from '@tanstack/react-query';
import { ApiFacade } from '@/api/services/ApiFacade';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';

interface Envelope<Data> {
  data: Data;
}

/** A saved destination for withdrawals. `entity_name`, the name of its service, is a translation key. */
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

/** One of the destinations that a searched text can mean. */
export interface SearchResult {
  gateway: string;
  gateway_name: string;
  gateway_input_name: string;
  gateway_input_value: string;
}

const HOME_URL = 'api/v4/superinput/home/?type=FIAT&action=SEND';
const DISCOVER_URL = 'api/v4/superinput/discover/';

/** Loads the possible destinations. They aren't cached, because the customer may return from adding one. */
export function useSuperInputHome() {
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['superInputHome'],
    queryFn: async () => {
      const response = await ApiFacade.getApiWalletClient<Envelope<SuperInputHome>>(HOME_URL);
      return response.data.data;
    },
    staleTime: 0,
    gcTime: 0,
    meta: CHANGES_ANYTIME,
  });
  return { home: data, isLoading: isFetching, reload: () => refetch() };
}

/** Returns the destinations that a text can mean. */
export async function superInputDiscover(search: string): Promise<SearchResult[]> {
  const body = { type: 'FIAT', action: 'SEND', currency: 'ARS', data: search };
  const response = await ApiFacade.postApiWalletClient<Envelope<SearchResult[]>>(DISCOVER_URL, body);
  return response.data.data;
}
