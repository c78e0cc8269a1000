import { combineReducers, createAction } from '@reduxjs/toolkit';
import { TYPES } from '../constants/defiTypes';
import { type CaseReducers, createPayloadAction, createSliceReducer, discardData, on } from '../slice';

/** One investment of the customer. Amounts and rates are numbers or decimal strings. */
export interface DefiInvestment {
  id: number;
  /** May carry a wrapping prefix: "STETH", "WBTC". */
  currency: string;
  /** Protocol name in upper case. */
  provider: string;
  crypto_amount: string | number;
  fiat_amount: string | number;
  usd_amount: string | number;
  /** Yield so far, in the investment's currency. */
  profit: string | number;
  /** Yearly rate: 0.05 is 5 %. */
  apr: string | number;
  /** Yearly yield in percent. */
  apy?: string | number;
  /** Withdrawal fee in percent. */
  carry_fee: string | number;
  limits?: { max_increase?: string | number; max_decrease?: string | number };
  temporarily_disabled: boolean;
}

export interface DefiInvestmentsResponse {
  results?: DefiInvestment[];
}

/** An investment opportunity: one asset of one protocol. */
export interface DefiProvider {
  id: number;
  name: string;
  currency: string;
  /** Yearly yield in percent. */
  apy: string | number;
  new?: boolean;
  highlighted?: boolean;
  temporarily_disabled: boolean;
  limits?: { min_invest?: string | number; max_invest?: string | number };
  /** Percentages: `setup` is charged once at the deposit, `service` every day. */
  fees?: { setup?: string | number; service?: string | number };
  url?: string;
  images?: { image_svg?: string };
}

/** A card in the dashboard's header, with formatted texts. */
interface DefiHeaderCard {
  id: string;
  title: string;
  amount: string;
  equality: string;
  tooltipTitle: string;
  isEyeVisible: boolean;
}

/** The opportunities of one currency. */
export interface DefiProtocolGroup {
  id: number;
  currency: string;
  apy: string | number;
  names: Record<string, true>;
  temporarily_disabled: boolean;
  new?: boolean;
  highlighted?: boolean;
}

interface DefiDashboardSection {
  header: DefiHeaderCard[];
  data: DefiInvestment[];
  footer: DefiProvider[];
  ProtocolsAgruped: DefiProtocolGroup[];
}

/** Profit by protocol and investment. `total` is their sum in the account's local currency. */
export type DefiProfitMap = { total: number } & Record<string, number | Record<string, number>>;

interface DefiTermsEntry {
  id?: number | string;
  code?: string;
  accepted?: boolean;
  link?: string;
}

export interface DefiTransactionReceipt {
  currency: string;
  crypto_amount_wallet: string | number;
  crypto_amount_wallet_reference: string | number;
}

export type DefiTransactionType =
  | typeof TYPES.INVESTMENT
  | typeof TYPES.INCREMENT_INVESTMENT
  | typeof TYPES.DECREMENT_INVESTENT
  | typeof TYPES.REMOVE_INVESTMENT;

/**
 * The result of the last operation. After a failure the slice holds the error instead, which has none of
 * these fields.
 */
export interface DefiTransactionResult {
  data?: Partial<DefiTransactionReceipt>;
  transactionType?: DefiTransactionType;
}

/** One transaction of an investment. */
export interface DefiOperation {
  id: number | string;
  /** "DEP" (deposit), "INC" (increase), "WIT" (withdrawal), "DEC" (decrease) or "PRO" (profit). */
  type: string;
  created_at: string;
  currency: string;
  crypto_amount: string;
  fee_percentage: string | number | null;
}

interface DefiDetailMaps {
  investmentsAnnexed: Record<string, DefiInvestment>;
  providersAnnexed: Record<string, DefiProvider>;
}

interface Refresh {
  isRefresh: boolean;
}

export const getTermsAndConditionsRequest = createAction(TYPES.GET_TERMS_AND_CONDITIONS_REQUEST);
export const getTermsAndConditionsSuccess = createPayloadAction(TYPES.GET_TERMS_AND_CONDITIONS_SUCCESS);
export const getTermsAndConditionsFailure = createPayloadAction(TYPES.GET_TERMS_AND_CONDITIONS_FAILURE);
export const getInvestmentsRequest = createPayloadAction(TYPES.GET_INVESTMENTS_REQUEST);
export const getInvestmentsSuccess = createPayloadAction(TYPES.GET_INVESTMENTS_SUCCESS);
export const getInvestmentsFailure = createPayloadAction(TYPES.GET_INVESTMENTS_FAILURE);
export const getProvidersRequest = createPayloadAction(TYPES.GET_PROVIDERS_REQUEST);
export const getProvidersSuccess = createPayloadAction(TYPES.GET_PROVIDERS_SUCCESS);
export const getProvidersFailure = createPayloadAction(TYPES.GET_PROVIDERS_FAILURE);
export const getAllDataSuccess = createPayloadAction(TYPES.GET_ALL_DATA_SUCCESS);
export const getAllDataFailure = createPayloadAction(TYPES.GET_ALL_DATA_FAILURE);
export const getAllInvestmentsAndProvidersDetail = createPayloadAction(
  TYPES.GET_DETAIL_DATA_PROVIDERS_AND_INVESTMENTS_SUCCESS,
);
export const getSearchValueAllDataSuccess = createPayloadAction(TYPES.GET_SEARCH_VALUE_ALL_DATA_SUCCESS);
export const getSearchValueProvidersSuccess = createPayloadAction(TYPES.GET_SEARCH_VALUE_PROVIDERS_SUCCESS);
export const getSearchValueInvestmentsSuccess = createPayloadAction(
  TYPES.GET_SEARCH_VALUE_INVESTMENTS_SUCCESS,
);
export const getOrderAllDataSuccess = createPayloadAction(TYPES.GET_ALL_DATA_ORDER);
export const getOrderProvidersSuccess = createPayloadAction(TYPES.GET_PROVIDERS_ORDER);
export const getOrderInvestmentsSuccess = createPayloadAction(TYPES.GET_INVESTMENTS_ORDER);
export const getAccumulatedBalanceSuccess = createPayloadAction(TYPES.GET_ACCUMULATED_BALANCE_SUCCESS);
export const getProfitBalanceSuccess = createPayloadAction(TYPES.GET_PROFIT_BALANCE_SUCCESS);
export const getTransactionRequest = createAction(TYPES.GET_DEFI_TRANSACTION_REQUEST);
export const getTransactionSuccess = createPayloadAction(TYPES.GET_DEFI_TRANSACTION_SUCCESS);
export const getTransactionFailure = createPayloadAction(TYPES.GET_DEFI_TRANSACTION_FAILURE);
export const getMovementsListRequest = createAction(TYPES.GET_MOVEMENTS_LIST_REQUEST);
export const getMovementsListSuccess = createPayloadAction(TYPES.GET_MOVEMENTS_LIST_SUCCESS);
export const getMovementsListFailure = createPayloadAction(TYPES.GET_MOVEMENTS_LIST_FAILURE);
export const getMovementsListDetailSuccess = createPayloadAction(TYPES.GET_MOVEMENTS_LIST_DETAIL_SUCCESS);
export const getMovementsListFilterSuccess = createPayloadAction(TYPES.GET_MOVEMENTS_LIST_FILTER);

/** The state of one request. `data` keeps the last response during later requests and after failures. */
interface DefiRequestState<Data> {
  isLoading?: boolean;
  /** Whether the data is being refreshed while the old data is shown. */
  isRefresh?: boolean;
  /** Null, or the error of the last failure. */
  isError?: unknown;
  /** Only for `providers`: whether there has been a response, which may be empty. */
  fetched?: boolean;
  data: Data;
}

/**
 * Creates the reducer of one request. In DeFi an action's payload is the data itself, not a record with a
 * `data` field, so this has helpers of its own.
 */
function createRequestReducer<Data, Reducers extends CaseReducers<DefiRequestState<Data>>>(
  data: Data,
  buildCaseReducers: (helpers: RequestHelpers<Data>) => Reducers,
) {
  const initialState: DefiRequestState<Data> = { isLoading: false, isRefresh: false, isError: null, data };
  return createSliceReducer(initialState, () => buildCaseReducers(createRequestHelpers<Data>()));
}

type RequestHelpers<Data> = ReturnType<typeof createRequestHelpers<Data>>;

function createRequestHelpers<Data>() {
  type State = DefiRequestState<Data>;
  return {
    begin: (state: State): State => ({ ...state, isLoading: true }),
    beginOrRefresh: (state: State, { isRefresh }: Refresh): State => ({
      ...state,
      isLoading: !isRefresh,
      isRefresh,
      isError: null,
    }),
    /** Stores the payload and sets these flags. */
    keep:
      (flags: Omit<State, 'data'> = {}) =>
      (state: State, data: Data): State => ({ ...state, ...flags, data }),
    end: (state: State): State => ({ ...state, isLoading: false, isRefresh: false }),
    fail: (state: State, isError: unknown): State => ({
      ...state,
      isLoading: false,
      isRefresh: false,
      isError,
    }),
  };
}

/** Creates the reducer of data that is calculated instead of loaded. */
const createDerivedDataReducer = <Type extends string, Data>(actionType: Type, initialData: Data) =>
  createSliceReducer({ data: initialData }, () =>
    on(actionType, (_state: unknown, data: Data) => ({ data })),
  );

const settledFlags = { isLoading: false, isRefresh: false, isError: null };

const onBoarding = createRequestReducer({ accepted: false } as DefiTermsEntry, ({ begin, keep, fail }) => ({
  [TYPES.GET_TERMS_AND_CONDITIONS_REQUEST]: begin,
  [TYPES.GET_TERMS_AND_CONDITIONS_SUCCESS]: keep({ isLoading: false }),
  [TYPES.GET_TERMS_AND_CONDITIONS_FAILURE]: fail,
}));

const investments = createRequestReducer({} as DefiInvestmentsResponse, ({ beginOrRefresh, keep, fail }) => ({
  [TYPES.GET_INVESTMENTS_REQUEST]: beginOrRefresh,
  [TYPES.GET_INVESTMENTS_SUCCESS]: keep(settledFlags),
  [TYPES.GET_INVESTMENTS_FAILURE]: fail,
  [discardData(TYPES.GET_INVESTMENTS_FAILURE).type]: (state) => ({ ...state, data: {} }),
}));

const withResults = (
  state: DefiRequestState<DefiInvestmentsResponse>,
  results: DefiInvestment[],
): DefiRequestState<DefiInvestmentsResponse> => ({
  ...state,
  isLoading: false,
  data: { ...state.data, results },
});

const searchInvestments = createRequestReducer(
  {} as DefiInvestmentsResponse,
  ({ beginOrRefresh, keep, end }) => ({
    [TYPES.GET_INVESTMENTS_REQUEST]: beginOrRefresh,
    [TYPES.GET_INVESTMENTS_SUCCESS]: keep({ isLoading: false }),
    [TYPES.GET_INVESTMENTS_FAILURE]: end,
    [TYPES.GET_INVESTMENTS_ORDER]: withResults,
    [TYPES.GET_SEARCH_VALUE_INVESTMENTS_SUCCESS]: withResults,
  }),
);

const providers = createRequestReducer([] as DefiProvider[], ({ beginOrRefresh, keep, fail }) => ({
  [TYPES.GET_PROVIDERS_REQUEST]: beginOrRefresh,
  [TYPES.GET_PROVIDERS_SUCCESS]: keep({ ...settledFlags, fetched: true }),
  [TYPES.GET_PROVIDERS_FAILURE]: fail,
}));

const searchProviders = createRequestReducer([] as DefiProvider[], ({ beginOrRefresh, keep, end }) => ({
  [TYPES.GET_PROVIDERS_REQUEST]: beginOrRefresh,
  [TYPES.GET_PROVIDERS_SUCCESS]: keep({ isLoading: false, isError: null }),
  [TYPES.GET_PROVIDERS_FAILURE]: end,
  [TYPES.GET_PROVIDERS_ORDER]: keep(),
  [TYPES.GET_SEARCH_VALUE_PROVIDERS_SUCCESS]: keep({ isLoading: false }),
}));

/**
 * Returns the dashboard's only section with `footer` as its opportunities, or an empty list before the first
 * load.
 */
const withFooter = ([section]: DefiDashboardSection[], footer: DefiProvider[]): DefiDashboardSection[] =>
  section ? [{ ...section, footer }] : [];

const MAX_DASHBOARD_PROVIDERS = 4;

const allData = createRequestReducer([] as DefiDashboardSection[], ({ keep, fail }) => ({
  [TYPES.GET_ALL_DATA_SUCCESS]: keep({ isLoading: false }),
  [TYPES.GET_ALL_DATA_FAILURE]: fail,
  [TYPES.GET_ALL_DATA_ORDER]: (state, footer: DefiProvider[]) => ({
    ...state,
    data: withFooter(state.data, footer),
  }),
  [TYPES.GET_SEARCH_VALUE_ALL_DATA_SUCCESS]: (state, matches: DefiProvider[]) => ({
    data: withFooter(state.data, matches.slice(0, MAX_DASHBOARD_PROVIDERS)),
  }),
}));

const transactions = createRequestReducer({} as DefiTransactionResult, ({ begin, keep }) => ({
  [TYPES.GET_DEFI_TRANSACTION_REQUEST]: begin,
  [TYPES.GET_DEFI_TRANSACTION_SUCCESS]: keep(settledFlags),
  [TYPES.GET_DEFI_TRANSACTION_FAILURE]: keep({ ...settledFlags, isError: true }),
}));

const movementsList = createRequestReducer([] as DefiOperation[], ({ begin, keep, fail }) => ({
  [TYPES.GET_MOVEMENTS_LIST_REQUEST]: begin,
  [TYPES.GET_MOVEMENTS_LIST_SUCCESS]: keep({ isLoading: false }),
  [TYPES.GET_MOVEMENTS_LIST_FAILURE]: fail,
}));

const movementsListFilter = createRequestReducer([] as DefiOperation[], ({ keep }) => ({
  [TYPES.GET_MOVEMENTS_LIST_FILTER]: keep({ isLoading: false }),
}));

const header = createRequestReducer([] as DefiHeaderCard[], ({ keep }) => ({
  [TYPES.GET_ACCUMULATED_BALANCE_SUCCESS]: keep(),
}));

export const defi = combineReducers({
  onBoarding,
  dashboard: combineReducers({
    searchProviders,
    searchInvestments,
    providers,
    investments,
    header,
    allData,
    movementsList,
    movementsListFilter,
    transactions,
    profit: createDerivedDataReducer(TYPES.GET_PROFIT_BALANCE_SUCCESS, { total: 0 } as DefiProfitMap),
    investmentsDetail: createDerivedDataReducer(TYPES.GET_DETAIL_DATA_PROVIDERS_AND_INVESTMENTS_SUCCESS, {
      investmentsAnnexed: {},
      providersAnnexed: {},
    } as DefiDetailMaps),
    movementsDetailList: createDerivedDataReducer(
      TYPES.GET_MOVEMENTS_LIST_DETAIL_SUCCESS,
      {} as Record<string, DefiOperation>,
    ),
  }),
});

export type DefiState = ReturnType<typeof defi>;
