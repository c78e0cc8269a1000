import { currenciesConstants } from '../constants/currenciesConstants';
import { createSliceReducer } from '../slice';

/** An operation that is offered for a currency or a pair, and the gateways that it can use. */
export interface OfferedAction {
  action: string;
  enabled: boolean;
  included_gateways: string[];
}

/** `title` is a translation key; `values` fills its placeholders. */
interface CurrencyBadge {
  location: string[];
  title: string;
  values?: Record<string, unknown>;
}

export interface CurrencyCard {
  title: string;
  values?: Record<string, unknown>;
  location?: string[] | null;
  /** Details that a press on the card opens; missing if there are none. */
  extra_data?: {
    title: string;
    check_list?: { title: string }[] | null;
    footer?: { title: string; description?: string | null } | null;
  } | null;
}

/** A currency that the exchange offers. */
export interface CurrencyInfo {
  ticker: string;
  name: string;
  /** "CRYPTO", "FIAT" or "ERC20_TOKEN". */
  type: string;
  actions: OfferedAction[];
  badges: CurrencyBadge[];
  cards?: CurrencyCard[] | null;
  categories: string[];
  /** Colour of the currency's price chart; may be empty. */
  color: string;
  decimals: number;
  has_fee: boolean;
  is_favorite: boolean;
  new: boolean;
  savings: {
    /** Yearly reward in percent, as a decimal string. */
    apy: string;
    default_graph: string;
    graph_types: string[];
  } | null;
  symbol: string;
  title: string;
  url_images: { image_png?: string; image_svg?: string };
}

interface CurrenciesState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data: CurrencyInfo[];
  updatedAt?: string | null;
}

const initialState: CurrenciesState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  data: [],
  updatedAt: null,
};

export const currencies = createSliceReducer(initialState, ({ load }) => ({
  ...load({
    request: currenciesConstants.CURRENCIES_REQUEST,
    success: currenciesConstants.CURRENCIES_SUCCESS,
    failure: currenciesConstants.CURRENCIES_FAILURE,
    reset: currenciesConstants.CURRENCIES_RESET,
  }),
  [currenciesConstants.CURRENCIES_SUCCESS]: (
    _state,
    response: { currencies: CurrencyInfo[] | null | ''; updatedAt?: string | null },
  ) => ({
    isLoading: false,
    error: false,
    success: true,
    fetched: true,
    data: response.currencies || [],
    updatedAt: response.updatedAt,
  }),
  [currenciesConstants.CURRENCIES_UPDATE_FAVORITES]: (
    state,
    { currency, isFavorite }: { currency: string; isFavorite: boolean },
  ) => ({
    ...state,
    data: state.data.map((info) => (info.ticker === currency ? { ...info, is_favorite: isFavorite } : info)),
  }),
}));
