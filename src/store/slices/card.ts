import { combineReducers } from '@reduxjs/toolkit';
import { cardConstants, PromotionsConstants } from '../constants/cardConstants';
import { createSliceReducer, USER_RESET } from '../slice';

export interface MainCard {
  id: number | string;
  type: string;
  /** The currency of the balance from which the card pays. */
  currency_code: string;
  provider_status: string;
  last_four_digits: string;
}

/** An order of a physical card. */
export interface CardOrder {
  card?: { id?: number | string };
  /** Identifies the shipment. */
  internal_code?: string;
  /** Absent until the courier has the card. */
  tracking_code?: string | null;
  created_at?: string;
}

/** The card service's overview of the customer; every record may be empty. */
export interface CardDashboard {
  main_card: Partial<MainCard> | null;
  /** Every card that the customer has had. */
  cards: { id?: number | string; type?: string; status?: string }[];
  card_requests: CardOrder[];
  user: {
    /** Whether other balances are used if the one in the card's currency isn't enough. */
    secondary_payment?: boolean | null;
    cashback_total_amount?: string | number;
    cashback_monthly_amount?: string | number;
  };
  is_physical_card_allowed: boolean;
}

export interface CardBasicInfo {
  is_paused?: boolean;
  is_blocked?: boolean;
  block_reason?: string | null;
  card_request?: {
    user?: { cashback_currency?: string };
    card?: { last_four_digits?: string } | null;
  } | null;
  currency_code?: string;
}

export interface CardDetails {
  pan?: string;
  cvv?: string;
  expiration_date?: string;
}

export interface CardBalance {
  currency: string;
  amount: string;
  amount_in_local_currency: number;
  cashback_percentage?: number;
  is_active?: boolean;
}

export interface CashbackPolicyEntry {
  currency_code: string;
  percentage: number;
  percentage_fiat?: number;
  onchain: boolean;
  limit: string | number | null;
  /** The currencies that earn cashback. */
  allowed_currencies_cashback?: string[];
}

export interface CardPromotion {
  id: number | string;
  title: string;
  description: string;
  image_url?: string | null;
  cashback_percentage: number;
  discount_percentage?: number | null;
  max_cashback?: number | string | null;
  coupon_code?: string | null;
  /** 0 is Monday. */
  weekdays: number[];
  start_date: string;
  end_date: string;
  promotion_url?: string | null;
}

/**
 * The state of one request to the card service. `data` keeps the last response during later requests and
 * after failures.
 */
export interface CardRequestState<Data> {
  isLoading: boolean;
  fetched: boolean;
  /** False, or the body of the error response. */
  error: unknown;
  data: Data;
}

type RequestPrefix =
  | 'DASHBOARD'
  | 'PAUSE_CARD'
  | 'CARD_BASIC_INFO'
  | 'CARD_DETAILS'
  | 'READ_BALANCES'
  | 'CREATE_USER'
  | 'CREATE_VIRTUAL_CARD'
  | 'ACTIVATE_CARD'
  | 'CREATE_PHYSICAL_CARD';

function createRequestReducer<Prefix extends RequestPrefix, Data>(prefix: Prefix, data: Data) {
  const initialState: CardRequestState<Data> = { isLoading: false, fetched: false, error: false, data };
  return createSliceReducer(initialState, ({ load }) =>
    load({
      request: cardConstants[`${prefix}_REQUEST`],
      success: cardConstants[`${prefix}_SUCCESS`],
      failure: cardConstants[`${prefix}_FAILURE`],
    }),
  );
}

const emptyDashboard: CardDashboard = {
  user: {},
  main_card: {},
  cards: [{}],
  card_requests: [{}],
  is_physical_card_allowed: false,
};

const emptyPersonalData = {
  motherName: '',
  phone: '',
  birthday: '',
  address: {
    state: '',
    postalCode: '',
    city: '',
    street: '',
    number: '',
    floor: '',
    apartment: '',
    complement: '',
    neighborhood: '',
  },
};

/** The personal data being corrected. */
export type CardPersonalData = Omit<typeof emptyPersonalData, 'birthday' | 'address'> & {
  /** DD/MM/YYYY; null if the account's date is invalid. */
  birthday: string | null;
  address: Partial<(typeof emptyPersonalData)['address']>;
};

const updateDataForm = createSliceReducer(emptyPersonalData as CardPersonalData, ({ setFromPayload }) => ({
  [cardConstants.INITIALIZE_UPDATE_DATA_FORM]: (_form, payload: { updateDataForm: CardPersonalData }) =>
    payload.updateDataForm,
  [cardConstants.SET_UPDATED_PHONE]: setFromPayload('phone'),
  [cardConstants.SET_UPDATED_MOTHER_NAME]: setFromPayload('motherName'),
  [cardConstants.SET_UPDATED_BIRTHDAY]: setFromPayload('birthday'),
  [cardConstants.SET_UPDATED_ADDRESS]: setFromPayload('address'),
}));

const emptyShipmentAddress = {
  postal_code: '',
  street: '',
  number: '',
  neighborhood: '',
  street_2: '',
  floor: '',
  apartment: '',
  province: '',
  city: '',
};

export type CardShipmentAddress = typeof emptyShipmentAddress;

const physicalCardAddress = createSliceReducer(emptyShipmentAddress, () => ({
  [cardConstants.SET_ADDRESS_PHYSICAL_CARD]: (
    _address,
    payload: { physicalCardAddress: CardShipmentAddress },
  ) => payload.physicalCardAddress,
}));

export interface CashbackPolicy {
  fetched: boolean;
  error: boolean;
  currencies: CashbackPolicyEntry[];
}

const initialCashbackPolicy: CashbackPolicy = {
  fetched: false,
  error: false,
  // A placeholder until the policy is loaded.
  currencies: [{ currency_code: '', percentage: 0, onchain: false, limit: null }],
};

const cashbackPolicy = createSliceReducer(initialCashbackPolicy, ({ set }) => ({
  [cardConstants.SET_CASHBACK_POLICY]: (_policy, payload: { cashbackPolicy: CashbackPolicyEntry[] }) => ({
    fetched: true,
    error: false,
    currencies: payload.cashbackPolicy,
  }),
  [cardConstants.CASHBACK_POLICY_FAILURE]: set({ error: true }),
}));

export interface CardPromotionsState {
  isLoading: boolean;
  /** Whether the list is being refreshed while the old one is shown. */
  fetched: boolean;
  error?: boolean;
  /** Absent after a failure. */
  data?: CardPromotion[];
}

const initialPromotions: CardPromotionsState = { isLoading: false, fetched: false, error: false, data: [] };

const promotions = createSliceReducer(initialPromotions, ({ set }) => ({
  [PromotionsConstants.GET_PROMOTIONS_REQUEST]: set({ isLoading: true, error: false }),
  [PromotionsConstants.GET_PROMOTIONS_REFETCH_REQUEST]: set({ fetched: true, error: false }),
  [PromotionsConstants.GET_PROMOTIONS_SUCCESS]: (_state, { data }: { data?: CardPromotion[] }) => ({
    isLoading: false,
    fetched: false,
    data,
  }),
  [PromotionsConstants.GET_PROMOTIONS_FAILURE]: () => ({ isLoading: false, fetched: false, error: true }),
}));

const cardReducer = combineReducers({
  userDashboard: createRequestReducer('DASHBOARD', emptyDashboard),
  pauseCard: createRequestReducer('PAUSE_CARD', {} as CardBasicInfo),
  cardBasicInfo: createRequestReducer('CARD_BASIC_INFO', {} as CardBasicInfo),
  cardDetails: createRequestReducer('CARD_DETAILS', {} as CardDetails),
  readBalances: createRequestReducer('READ_BALANCES', [] as CardBalance[]),
  createUser: createRequestReducer('CREATE_USER', {} as unknown),
  createVirtualCard: createRequestReducer('CREATE_VIRTUAL_CARD', {} as unknown),
  activateCard: createRequestReducer('ACTIVATE_CARD', {} as unknown),
  createPhysicalCard: createRequestReducer('CREATE_PHYSICAL_CARD', {} as unknown),
  updateDataForm,
  physicalCardAddress,
  cashbackPolicy,
  promotions,
});

export type CardState = ReturnType<typeof cardReducer>;

type CardAction =
  Parameters<typeof cardReducer>[1] | { type: typeof cardConstants.ZELTO_CARD_RESET; payload?: unknown };

export const card = (state: CardState | undefined, action: CardAction) =>
  action.type === cardConstants.ZELTO_CARD_RESET
    ? cardReducer(undefined, { type: USER_RESET })
    : cardReducer(state, action);
