import type { Change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { toNumberFields } from '@/api/figures';
import { type LoadOutcome, load } from '@/api/load';
import { type ApiResponse, UnusableResponse } from '@/api/request/answer';
import type { FetchApi } from '@/api/request/FetchApi';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import { hasShapeOf } from '@/store/shape';
import type { AppAction, DataOf } from '@/store/slice';
import type {
  CardBalance,
  CardBasicInfo,
  CardDashboard,
  CashbackPolicyEntry,
  MainCard,
} from '@/store/slices/card';
import type { AppThunk } from '@/store/store';

export type CardThunk<Data = unknown> = AppThunk<Promise<LoadOutcome<{ data: Data }>>>;
export type CardId = MainCard['id'];

export type CardRequestName =
  | 'DASHBOARD'
  | 'CARD_BASIC_INFO'
  | 'CARD_DETAILS'
  | 'READ_BALANCES'
  | 'PAUSE_CARD'
  | 'SELECT_CURRENCY'
  | 'ACTIVATE_CARD'
  | 'CREATE_USER'
  | 'CREATE_VIRTUAL_CARD'
  | 'CREATE_PHYSICAL_CARD';

export interface CardRequest<Name extends CardRequestName, Data extends DataOf<`${Name}_SUCCESS`>> {
  /**
   * The prefix of the action types, as in "DASHBOARD_SUCCESS". The type that ends in "_REQUEST" is also the
   * request's key, unless `key` is given.
   */
  name: Name;
  key?: string;
  send: (
    api: FetchApi,
    country: string | undefined,
    /** Of the main card. */
    id: CardId,
  ) => Promise<ApiResponse<Data> | undefined>;
  /** Whether the request is skipped for customers without a card. */
  needsCard?: boolean;
  /** An example with the lists and objects that the response must contain. */
  shape?: unknown;
  /** Whether the change was made. Called after a lost response, when the card has been loaded again. */
  isMade?: (state: RootState) => boolean;
  /** Translation key of the message after a lost response, if there is no `isMade`. */
  messageKey?: string;
}

export const mainCardIdSelector = ({ card }: RootState) => card.userDashboard.data.main_card?.id;

/** Sends a request to the card service of the account's country. */
export const sendCardRequest =
  <Name extends CardRequestName, Data extends DataOf<`${Name}_SUCCESS`>>(
    { name, key, send, needsCard, shape }: CardRequest<Name, Data>,
    { changes, isBackground }: { changes?: Change; isBackground?: boolean } = {},
  ): CardThunk<Data> =>
  (dispatch, getState) => {
    const id = mainCardIdSelector(getState());
    return dispatch(
      load<Data, { data: Data }>({
        request: cardConstants[`${name}_REQUEST`],
        key,
        send: async (api) => {
          const response = await send(api, accountCountrySelector(getState()), id ?? '');
          if (response && !hasShapeOf(shape, response.data)) throw new UnusableResponse(`${name}_REQUEST`);
          return response;
        },
        // TypeScript can't tell that the data fits the name, but the type of `CardRequest` has made sure of it.
        success: ({ data }) =>
          ({ type: cardConstants[`${name}_SUCCESS`], payload: { data } }) as AppAction & {
            payload: { data: Data };
          },
        failure: ({ data }) => ({ type: cardConstants[`${name}_FAILURE`], payload: { error: data } }),
        skipIf: () => Boolean(needsCard) && id === undefined,
        changes,
        isBackground,
        // Turns off the check against the slice, where `main_card` is an empty object at first. For customers
        // without a card, the response contains null instead.
        changesShape: true,
      }),
    );
  };

export const getUserDashboard = ({ isBackground = false } = {}) =>
  sendCardRequest(
    {
      name: 'DASHBOARD',
      shape: { cards: [], card_requests: [], user: {} },
      send: async (api, country) => {
        const response = await api.get<CardDashboard>(endpoints.userDashboardUrl(country));
        if (!response) return undefined;
        // For customers without a card, the service sends null or leaves the field out. Null is stored for
        // both, because the slice's initial value means that the card isn't known yet.
        const main_card = response.data?.main_card ?? null;
        return { ...response, data: { ...response.data, main_card } };
      },
    },
    { isBackground },
  );

export const getCardBasicInfo = ({ isBackground = false } = {}) =>
  sendCardRequest(
    {
      name: 'CARD_BASIC_INFO',
      shape: {},
      needsCard: true,
      send: (api, country, id) => api.get<CardBasicInfo>(endpoints.getCardBasicInfoUrl(id, country)),
    },
    { isBackground },
  );

/** Loads the dashboard, then the basic info of its card. Resolves to whether both were loaded. */
export const loadCard =
  ({ isBackground = false } = {}): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const dashboard = await dispatch(getUserDashboard({ isBackground }));
    const info = await dispatch(getCardBasicInfo({ isBackground }));
    return [dashboard, info].every(({ status }) => status === 'done' || status === 'skipped');
  };

export const readBalances = ({ isBackground = false } = {}) =>
  sendCardRequest(
    {
      name: 'READ_BALANCES',
      shape: [],
      send: async (api, country) => {
        const response = await api.get<CardBalance[]>(endpoints.readBalancesUrl(country));
        const numberFields = ['amount_in_local_currency', 'cashback_percentage'];
        return response && { ...response, data: toNumberFields(response.data, numberFields) };
      },
    },
    { isBackground },
  );

export const setCashbackPolicy = (cashbackPolicy: CashbackPolicyEntry[]): AppAction => ({
  type: cardConstants.SET_CASHBACK_POLICY,
  payload: { cashbackPolicy },
});
