import { validationConstants } from '../constants/validationConstants';
import { createSliceReducer } from '../slice';

/** An identity validation as the KYC service keeps it, with the fields that its steps have saved. */
export interface KycValidation {
  id?: string;
  validation_code?: string;
  /** "PRO" while the validation is being reviewed. */
  process_status?: string;
  process?: {
    status?: string;
    provider_status?: string;
    provider_name?: string;
    provider_url?: string;
    provider_token?: string;
  };
  date_created?: string;
  date_updated?: string;
  phone?: string | null;
  phone_validated?: boolean;
  [savedField: string]: unknown;
}

/** One choice of a picker, with its translated label. */
export interface ValidationOption {
  value: string;
  label?: string;
  text?: string;
  /** The label of a city, which has neither `label` nor `text`. */
  name?: string;
}

/** The data read from the scanned identity document. */
export interface IdCardData {
  first_name: string | null;
  last_name: string | null;
  id_number: string | null;
  gender: string | null;
  birthday: string | null;
}

export interface ValidationState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data?: KycValidation;
  /** The identity document was scanned. */
  scan: boolean;
  /** Typed or scanned on the device, not yet sent. */
  stored: { cep: string | null; phone?: string; phoneCountry?: string; id_card: IdCardData };
  /** Values typed into forms of the identity check that haven't been sent yet, by field name. */
  typed: Readonly<Record<string, unknown>>;
  stepsCompleted: unknown[];
  /** Steps whose answers come from an earlier validation. The customer still has to review them. */
  inheritedSteps: string[];
  /** As shown to the customer: a number and the translated unit. */
  estimatedTime: string;
  /** Milliseconds since the epoch; 0 when not completed. */
  timeOfCompleted: number;
  /** Option lists are empty after a failed load, except for `cities`, which keeps the previous ones. */
  activitiesOptions?: ValidationOption[];
  maritalOptions?: ValidationOption[];
  idTypes?: ValidationOption[];
  addressTypes?: ValidationOption[];
  cities?: ValidationOption[];
  /** Token for the web page on which the identity check takes place. */
  jwtKycToken?: string;
  validationSchemas: { loading: boolean; data: KycValidation[]; error: unknown };
  /** The dialog that asks the customer to validate their identity. It can open over any screen. */
  kycModal: { isOpened: boolean; extraData: string };
}

const initialState: ValidationState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  data: undefined,
  scan: false,
  stored: {
    cep: null,
    phone: undefined,
    phoneCountry: undefined,
    id_card: { first_name: null, last_name: null, id_number: null, gender: null, birthday: null },
  },
  typed: {},
  stepsCompleted: [],
  inheritedSteps: [],
  estimatedTime: '',
  timeOfCompleted: 0,
  activitiesOptions: [],
  maritalOptions: [],
  idTypes: [],
  addressTypes: [],
  cities: [],
  jwtKycToken: undefined,
  validationSchemas: { loading: false, data: [], error: {} },
  kycModal: { isOpened: false, extraData: '' },
};

const withStored = (
  state: ValidationState,
  changes: Partial<ValidationState['stored']>,
): ValidationState => ({
  ...state,
  stored: { ...state.stored, ...changes },
});

const withData = (state: ValidationState, changes: KycValidation): ValidationState => ({
  ...state,
  data: { ...state.data, ...changes },
});

const withSchemas = (
  state: ValidationState,
  changes: Partial<ValidationState['validationSchemas']>,
): ValidationState => ({ ...state, validationSchemas: { ...state.validationSchemas, ...changes } });

export const validation = createSliceReducer(
  initialState,
  ({ load, set, setFromPayload, setWithPayload, storeDataAs }) => {
    const begin = set({ isLoading: true, error: false, success: false });
    const fail = setWithPayload({ isLoading: false, success: false }, 'error');
    const mergeResponse = (state: ValidationState, { data }: { data: KycValidation }): ValidationState => ({
      ...withData(state, data),
      isLoading: false,
      error: false,
      success: true,
    });

    return {
      ...load({
        request: validationConstants.REQUEST_GET_ACCOUNT_VALIDATION,
        success: validationConstants.SUCCESS_GET_ACCOUNT_VALIDATION,
        failure: validationConstants.FAILURE_GET_ACCOUNT_VALIDATION,
        reset: validationConstants.RESET_VALIDATION,
      }),

      [validationConstants.REQUEST_PUT_ACCOUNT_VALIDATION]: begin,
      [validationConstants.SUCCESS_PUT_ACCOUNT_VALIDATION]: mergeResponse,
      [validationConstants.FAILURE_PUT_ACCOUNT_VALIDATION]: fail,
      [validationConstants.REQUEST_SEND_CODE_PHONE]: begin,
      [validationConstants.SUCCESS_SEND_CODE_PHONE]: mergeResponse,
      [validationConstants.FAILURE_SEND_CODE_PHONE]: fail,
      [validationConstants.REQUEST_SEND_CODE_PHONE_AGAIN]: begin,
      [validationConstants.SUCCESS_SEND_CODE_PHONE_AGAIN]: mergeResponse,
      [validationConstants.FAILURE_SEND_CODE_PHONE_AGAIN]: fail,

      [validationConstants.REQUEST_GET_VALIDATION_SCHEMAS]: (state) => withSchemas(state, { loading: true }),
      [validationConstants.SUCCESS_GET_VALIDATION_SCHEMAS]: (state, { data }: { data: KycValidation[] }) =>
        withSchemas(state, { loading: false, data }),
      [validationConstants.FAILURE_GET_VALIDATION_SCHEMAS]: (state, { error }: { error?: unknown }) =>
        withSchemas(state, { loading: false, error }),

      [validationConstants.REQUEST_START_VALIDATION]: set({ isLoading: true }),
      [validationConstants.SUCCESS_START_VALIDATION]: (state, { jwt_token }: { jwt_token?: string }) => ({
        ...state,
        isLoading: false,
        jwtKycToken: jwt_token,
      }),
      [validationConstants.FAILURE_START_VALIDATION]: set({ isLoading: false }),
      [validationConstants.REQUEST_FINISH_VALIDATION]: set({ isLoading: true }),
      [validationConstants.SUCCESS_FINISH_VALIDATION]: (
        state,
        { data }: { data?: { validation?: KycValidation } },
      ) => ({ ...withData(state, data?.validation ?? {}), isLoading: false }),
      [validationConstants.FAILURE_FINISH_VALIDATION]: set({ isLoading: false }),

      [validationConstants.SETUP_PROVIDER_SUCCESS]: (
        state,
        { provider, redirect_url }: { provider?: string; redirect_url?: string },
      ) =>
        withData(state, {
          process: { ...state.data?.process, provider_name: provider, provider_token: redirect_url },
        }),
      [validationConstants.SETUP_PROVIDER_REFERENCE]: (state) => withData(state, { process_status: 'PRO' }),

      [validationConstants.SET_PHONE]: (
        state,
        { phoneParams }: { phoneParams: { phone: string; phoneCountry: string } },
      ) => withStored(state, { phone: phoneParams.phone, phoneCountry: phoneParams.phoneCountry }),
      [validationConstants.SET_CEP]: (state, { cep }: { cep: string }) => withStored(state, { cep }),
      [validationConstants.SET_ID_DATA]: (state, { data }: { data: IdCardData }) =>
        withStored(state, { id_card: { ...data } }),
      [validationConstants.SET_SCAN]: setFromPayload('scan'),
      [validationConstants.SET_ESTIMATED_TIME]: storeDataAs('estimatedTime'),
      [validationConstants.SET_TIME_OF_COMPLETED]: (state, { time }: { time: number }) => ({
        ...state,
        timeOfCompleted: time,
      }),
      [validationConstants.SET_ACTIVITIES_OPTIONS]: storeDataAs('activitiesOptions'),
      [validationConstants.SET_MARITAL_OPTIONS]: storeDataAs('maritalOptions'),
      [validationConstants.SET_ID_TYPES]: storeDataAs('idTypes'),
      [validationConstants.SET_ADDRESS_TYPES]: storeDataAs('addressTypes'),
      [validationConstants.SET_CITIES]: storeDataAs('cities'),
      [validationConstants.UPDATE_VALIDATION]: (state, { data }: { data: Partial<ValidationState> }) => ({
        ...state,
        ...data,
      }),
      [validationConstants.CLEAR_ERROR]: set({ error: false }),

      [validationConstants.SHOW_VALIDATION_MODAL]: (state, { data = '' }: { data?: string }) => ({
        ...state,
        kycModal: { isOpened: true, extraData: data },
      }),
      [validationConstants.HIDE_VALIDATION_MODAL]: (state) => ({ ...state, kycModal: initialState.kycModal }),
    };
  },
);
