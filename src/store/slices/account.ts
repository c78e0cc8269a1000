import { accountConstants, type KycSchema } from '../constants/accountConstants';
import { cvuConstants } from '../constants/cvuConstants';
import { createSliceReducer } from '../slice';
import type { CvuAccount } from './cvu';

/** The state of one identity validation of the account. */
export interface AccountSchema {
  schema: string;
  status: string;
  kyc_id?: string | null;
}

/** The exchange account as the main API returns it. */
export interface AccountRecord {
  id: number;
  user_id: number;
  username: string;
  client_code: string;
  first_name: string | null;
  last_name: string | null;
  birthday: string | null;
  gender: string | null;
  nationality: string | null;
  /** Null or empty until the customer has chosen a country. */
  country: string | null;
  phone: string | null;
  phone_validated: boolean;
  /** Identity document. */
  id_number: string | null;
  id_number_type: string | null;
  cuit: string | null;
  address: string | null;
  address_number: string | null;
  address_flat: string | null;
  district: string | null;
  city: string | null;
  state: string | null;
  postal_code: string | null;
  /** The customer's local currency. */
  currency: string;
  /** The currency in which totals are shown. */
  reference_currency: string;
  deposit_currency: string;
  /** 4 is the highest. */
  validation_level: number;
  kyc_id: string | null;
  kyc_status: string;
  schemas: AccountSchema[];
  needs_revalidation_kyc: boolean;
  legacy_kyc: boolean;
  /** The Argentine virtual account: its number and its alias. */
  cvu: { id: string; label?: string | null } | null;
  qz_tag: string | null;
  uma_handle: string | null;
  mp_email: string | null;
  notify: boolean;
  is_currency_balance_supported: boolean;
  is_otc_account: boolean;
  is_otc_applicant: boolean;
  initial_modal_viewed: boolean;
  is_staff: boolean;
  has_balance_entries: boolean;
  credit_enabled: boolean;
  registered_tax_payer: boolean;
  reserve_enabled: boolean;
  close_btn: boolean;
  new_home: boolean;
}

export interface AccountSliceState {
  isLoading: boolean;
  error?: string | false;
  fetched: boolean;
  data: AccountRecord;
  /** The validation that the account has passed, if any. */
  schema?: KycSchema | null;
  /** Whether the account's country is one of `countryLists.GLOBAL`; null until the account is loaded. */
  isGlobal: boolean | null;
  /** Country of the device's locale. */
  deviceCountry: string;
  /** Unix time in seconds at which the account was last loaded. */
  updatedAt?: string | null;
  /** Name of the identity document of the account's country. */
  typeId?: string;
  /**
   * A pending reset of the second factor: its id, the sentence to read aloud in the video, and the id and
   * token of the identity check.
   */
  uuid: string;
  secretPhrase: string | null;
  resetKycId: string;
  secretToken: string;
}

const emptyAccount: AccountRecord = {
  id: 0,
  user_id: 0,
  username: '',
  client_code: '',
  first_name: '',
  last_name: '',
  birthday: '',
  gender: '',
  nationality: '',
  country: 'AR',
  phone: '',
  phone_validated: false,
  id_number: '',
  id_number_type: null,
  cuit: null,
  address: '',
  address_number: null,
  address_flat: null,
  district: null,
  city: '',
  state: '',
  postal_code: '',
  currency: '',
  reference_currency: '',
  deposit_currency: '',
  validation_level: 0,
  kyc_id: '',
  kyc_status: 'UNR',
  schemas: [],
  needs_revalidation_kyc: false,
  legacy_kyc: false,
  cvu: null,
  qz_tag: null,
  uma_handle: null,
  mp_email: null,
  notify: false,
  is_currency_balance_supported: false,
  is_otc_account: false,
  is_otc_applicant: false,
  initial_modal_viewed: false,
  is_staff: false,
  has_balance_entries: false,
  credit_enabled: false,
  registered_tax_payer: false,
  reserve_enabled: false,
  close_btn: false,
  new_home: false,
};

const initialState: AccountSliceState = {
  isLoading: false,
  error: false,
  fetched: false,
  data: emptyAccount,
  schema: null,
  isGlobal: null,
  deviceCountry: 'AR',
  updatedAt: undefined,
  typeId: undefined,
  uuid: '',
  secretPhrase: null,
  resetKycId: '',
  secretToken: '',
};

/** Returns the case reducer that copies one field of the payload into the account record. */
const setAccountField =
  (field: keyof AccountRecord) =>
  (state: AccountSliceState, payload: Partial<AccountRecord>): AccountSliceState => ({
    ...state,
    data: { ...state.data, [field]: payload[field] },
  });

export const account = createSliceReducer(initialState, ({ set, setFromPayload, setWithPayload }) => {
  const begin = set({ error: false, isLoading: true });

  return {
    [accountConstants.ACCOUNT_RESET]: () => initialState,
    [accountConstants.GET_ACCOUNT_REQUEST]: (
      state,
      { isRefresh = false }: { isRefresh?: boolean },
    ): AccountSliceState => ({ ...state, error: false, isLoading: !isRefresh }),
    [accountConstants.GET_ACCOUNT_SUCCESS]: setWithPayload(
      { isLoading: false, fetched: true, error: false },
      'data',
      'updatedAt',
      'typeId',
      'schema',
      'isGlobal',
    ),
    [accountConstants.GET_ACCOUNT_FAILURE]: setWithPayload({ isLoading: false, fetched: false }, 'error'),

    [accountConstants.SET_ACCOUNT_COUNTRY_REQUEST]: begin,
    [accountConstants.SET_ACCOUNT_COUNTRY_SUCCESS]: (
      state,
      { data }: { data?: AccountRecord | null | '' },
    ): AccountSliceState => ({
      ...state,
      isLoading: false,
      error: false,
      // The response may have no body.
      data: data || state.data,
    }),
    [accountConstants.SET_ACCOUNT_COUNTRY_FAILURE]: set({ isLoading: false }),

    [accountConstants.CLOSE_ACCOUNT_REQUEST]: begin,
    [accountConstants.CLOSE_ACCOUNT_SUCCESS]: set({ isLoading: false, error: false }),
    [accountConstants.CLOSE_ACCOUNT_FAILURE]: setWithPayload({ isLoading: false }, 'error'),

    [accountConstants.SET_SECRET_PHRASE]: setFromPayload('secretPhrase'),
    [accountConstants.SET_DEVICE_COUNTRY]: (state, { country }: { country: string }) => ({
      ...state,
      deviceCountry: country,
    }),
    [accountConstants.SET_UUID]: setFromPayload('uuid'),
    [accountConstants.SET_KYC_ID]: setAccountField('kyc_id'),
    [accountConstants.SET_SECRET_TOKEN]: setFromPayload('secretToken', 'resetKycId'),
    // Keeps the alias in this record current: the screen with the customer's personal data shows it, and
    // customers copy it from there.
    [cvuConstants.CVU_SUCCESS]: (state, { data }: { data?: CvuAccount }) => {
      if (!data) return state;
      const cvu = { id: data.cvu_id, label: data.cvu_label };
      return { ...state, data: { ...state.data, cvu } };
    },
    [accountConstants.UPDATE_DEPOSIT_CURRENCY_ACCOUNT_REQUEST]: setAccountField('deposit_currency'),
    [accountConstants.UPDATE_REFERENCE_CURRENCY_ACCOUNT_REQUEST]: setAccountField('reference_currency'),
    [accountConstants.EMPTY_NEEDS_REVALIDATION_KYC]: (state) => ({
      ...state,
      data: { ...state.data, needs_revalidation_kyc: false },
    }),
  };
});
