import { i18n } from '@/i18n/i18n';
import type { KycSchema } from '@/store/constants/accountConstants';
import { validationConstants } from '@/store/constants/validationConstants';
import type { AppAction } from '@/store/slice';
import type { IdCardData, KycValidation, ValidationOption, ValidationState } from '@/store/slices/validation';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { type LoadOutcome, load } from '../load';
import { getErrorMessage, getResponseOrFailure } from '../outcome';
import { markRequestsOutdated } from '../outdatedRequests';
import {
  ApiFailure,
  type ApiResponse,
  getBackendMessage,
  getFirstMessage,
  TOO_MANY_REQUESTS,
} from '../request/answer';
import { createApi } from '../request/createApi';
import type { FetchApi } from '../request/FetchApi';
import { BACKGROUND_REQUEST } from '../request/interceptors';

export interface StartedValidation {
  /** Opens the web page of the validation. */
  token?: string;
  kyc_id?: string;
  /** Whether the whole validation takes place on that page. */
  brivo?: boolean;
}

interface SelectedProvider {
  provider?: string;
  /** A URL or the parameters of the provider's SDK, depending on the provider. */
  redirect_url?: string;
}

/** The KYC service's error messages, by field. */
type FieldErrors = Record<string, string>;

type Outcome = LoadOutcome<{ data: KycValidation }>;

/** Sends a request without writing its outcome to the store. */
const sendRequest = <Data>(
  key: string,
  send: (api: FetchApi) => Promise<ApiResponse<Data> | undefined>,
  { forceFetch = false } = {},
) => getResponseOrFailure(async () => send(await createApi(key, forceFetch)));

/** Returns the first error of a step; the back end lists the errors by field. */
const getFirstFieldError = ({ data }: ApiFailure) => getFirstMessage(Object.values(data)[0]) || undefined;

function getFieldErrors({ data: { detail, message, ...fields } }: ApiFailure): FieldErrors {
  return Object.fromEntries(Object.entries(fields).map(([name, errors]) => [name, getFirstMessage(errors)]));
}

/** Starts a validation. Resolves with the response or with the failure; both have `data`. */
export const startValidation =
  (schema: KycSchema): AppThunk<Promise<ApiResponse<StartedValidation> | ApiFailure>> =>
  async (dispatch) => {
    const { REQUEST_START_VALIDATION, SUCCESS_START_VALIDATION, FAILURE_START_VALIDATION } =
      validationConstants;
    dispatch({ type: REQUEST_START_VALIDATION, payload: {} });
    const response = await sendRequest<StartedValidation>(REQUEST_START_VALIDATION, (api) =>
      api.post(endpoints.startValidationUrl, { source: 'mobile', schema }),
    );
    markRequestsOutdated();
    dispatch(
      response instanceof ApiFailure
        ? { type: FAILURE_START_VALIDATION, payload: {} }
        : { type: SUCCESS_START_VALIDATION, payload: { jwt_token: response.data.token } },
    );
    return response;
  };

interface TimeEstimate {
  days: number;
  hours: number;
  minutes: number;
}

const formatCount = (count: number, unit: string) => `${count} ${unit}${count > 1 ? 's' : ''}`;

/**
 * Returns the estimate in its largest unit only. Without an estimate from the back end, one day is assumed.
 */
function formatEstimate(estimate?: TimeEstimate): string {
  if (!estimate || estimate.days > 0) return formatCount(estimate?.days ?? 1, i18n.t('day'));
  if (estimate.hours > 0) return formatCount(estimate.hours, i18n.t('hour'));
  return formatCount(estimate.minutes, i18n.t('minute'));
}

const loadEstimatedTime =
  (validationCode: string, isBackground: boolean): AppThunk<Promise<AppAction>> =>
  async (dispatch) => {
    const { SET_ESTIMATED_TIME } = validationConstants;
    const response = await sendRequest<TimeEstimate>(
      isBackground ? BACKGROUND_REQUEST : SET_ESTIMATED_TIME,
      (api) => api.get(endpoints.validationsEstimatedTime(validationCode)),
      { forceFetch: true },
    );
    const estimate = response instanceof ApiFailure ? undefined : response.data;
    return dispatch({ type: SET_ESTIMATED_TIME, payload: { data: formatEstimate(estimate) } });
  };

/**
 * Numbers of the last request for the record and of the newest one that has a response. A response that
 * arrives after that of a newer request may be stale, so the record is requested again.
 */
let lastRequestNumber = 0;
let newestResponseNumber = 0;

/** Resolves also with whether the service refuses to send the record, as after it has been deleted. */
export const getAccountValidation =
  (
    validationId: string,
    { isBackground = false } = {},
  ): AppThunk<Promise<Outcome & { isRecordRefused: boolean }>> =>
  async (dispatch) => {
    let failureStatus: number | undefined;
    const outcome = await dispatch(
      load({
        request: validationConstants.REQUEST_GET_ACCOUNT_VALIDATION,
        isBackground,
        send: async (api) => {
          let requestNumber: number;
          let response: ApiResponse<KycValidation> | undefined;
          do {
            lastRequestNumber += 1;
            requestNumber = lastRequestNumber;
            response = await api.get<KycValidation>(endpoints.validationsUrl(validationId));
          } while (requestNumber < newestResponseNumber);
          newestResponseNumber = requestNumber;
          const code = response?.data.validation_code;
          if (code) dispatch(loadEstimatedTime(code, isBackground));
          return response;
        },
        success: validationConstants.SUCCESS_GET_ACCOUNT_VALIDATION,
        failure: (failure) => {
          failureStatus = failure.status;
          return {
            type: validationConstants.FAILURE_GET_ACCOUNT_VALIDATION,
            payload: { error: getErrorMessage(failure) },
          };
        },
      }),
    );
    // A refused session (401) and too many requests (429) say nothing about the record.
    const isAboutRecord = failureStatus !== 401 && failureStatus !== TOO_MANY_REQUESTS;
    return { ...outcome, isRecordRefused: outcome.status === 'refused' && isAboutRecord };
  };

/** Loads every validation that the account names. If one of them can't be loaded, none is stored. */
export const getAccountValidationSchemas = (): AppThunk => (dispatch, getState) => {
  const ids = (getState().account.data?.schemas ?? []).flatMap(({ kyc_id }) => kyc_id || []);
  dispatch(
    load({
      request: validationConstants.REQUEST_GET_VALIDATION_SCHEMAS,
      handleErrors: false,
      send: async (api) => {
        const responses = await Promise.all(
          ids.map((id) => api.get<KycValidation>(endpoints.validationsUrl(id))),
        );
        const validations = responses.flatMap((response) => (response ? [response.data] : []));
        return validations.length === ids.length ? { data: validations } : undefined;
      },
      success: validationConstants.SUCCESS_GET_VALIDATION_SCHEMAS,
      failure: validationConstants.FAILURE_GET_VALIDATION_SCHEMAS,
    }),
  );
};

/**
 * Lets the back end select a provider for the validation. Resolves with null if that fails, and doesn't wait
 * until the record has been reloaded.
 */
export const setupProvider =
  (validationId: string): AppThunk<Promise<SelectedProvider | null>> =>
  async (dispatch) => {
    const { SETUP_PROVIDER, SETUP_PROVIDER_SUCCESS, SETUP_PROVIDER_FAILURE } = validationConstants;
    dispatch({ type: SETUP_PROVIDER, payload: {} });
    const response = await sendRequest<SelectedProvider>(SETUP_PROVIDER, (api) =>
      api.post(endpoints.validationsSetupProviderUrl(validationId), { mobile: true }),
    );
    if (response instanceof ApiFailure) {
      dispatch({ type: SETUP_PROVIDER_FAILURE, payload: {} });
      return null;
    }
    const { provider, redirect_url } = response.data;
    dispatch({ type: SETUP_PROVIDER_SUCCESS, payload: { provider, redirect_url } });
    dispatch(getAccountValidation(validationId));
    return response.data;
  };

export const setupProviderReference =
  (validationId: string, reference: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { SETUP_PROVIDER_REFERENCE } = validationConstants;
    const response = await sendRequest(SETUP_PROVIDER_REFERENCE, (api) =>
      api.post(endpoints.validationsSetupProviderReferenceUrl(validationId), {
        provider_reference: reference,
      }),
    );
    if (!(response instanceof ApiFailure)) dispatch({ type: SETUP_PROVIDER_REFERENCE, payload: {} });
  };

/** Sends a change of the record. The response contains the whole record, which is merged into the slice. */
function saveValidation(
  name: 'PUT_ACCOUNT_VALIDATION' | 'SEND_CODE_PHONE' | 'SEND_CODE_PHONE_AGAIN' | 'FINISH_VALIDATION',
  send: (api: FetchApi) => Promise<ApiResponse<KycValidation> | undefined>,
  getError: (failure: ApiFailure) => string | undefined = getBackendMessage,
): AppThunk<Promise<Outcome & { fieldErrors?: FieldErrors }>> {
  return async (dispatch) => {
    let fieldErrors: FieldErrors | undefined;
    const outcome = await dispatch(
      load({
        request: validationConstants[`REQUEST_${name}`],
        // A request for another code uses the key of the first one, so that its failures are shown in the
        // same way.
        key: name === 'SEND_CODE_PHONE_AGAIN' ? validationConstants.REQUEST_SEND_CODE_PHONE : undefined,
        send,
        success: ({ data }) => ({ type: validationConstants[`SUCCESS_${name}`], payload: { data } }),
        // The steps handle a lost response themselves.
        changes: { callerShowsOutcome: true },
        failure: (failure) => {
          fieldErrors = getFieldErrors(failure);
          return { type: validationConstants[`FAILURE_${name}`], payload: { error: getError(failure) } };
        },
      }),
    );
    return { ...outcome, fieldErrors };
  };
}

/** Saves one step. If it is refused, the first error of its first field is stored. */
export const putAccountValidationV2 = (validationId: string, body: object, step: string) =>
  saveValidation(
    'PUT_ACCOUNT_VALIDATION',
    (api) => api.put(endpoints.validationsUrlPut(validationId, step), body),
    getFirstFieldError,
  );

/**
 * Uploads a photo; `body` contains its data URL under the photo's key. A refusal is shown over the camera and
 * isn't stored: otherwise it would also appear under the previous photo.
 */
export const uploadPhotoValidation = (validationId: string, body: Record<string, string>) =>
  saveValidation(
    'PUT_ACCOUNT_VALIDATION',
    (api) => api.put(endpoints.validationsUrlPhotos(validationId), body),
    () => undefined,
  );

export const sendPhoneCode = (validationId: string, code: string) =>
  saveValidation('SEND_CODE_PHONE', (api) =>
    api.post(endpoints.validationsUrlSendPhoneCode(validationId), { validation_code: code }),
  );

export const sendPhoneCodeAgain = (validationId: string, channel: string) =>
  saveValidation('SEND_CODE_PHONE_AGAIN', (api) =>
    api.post(endpoints.validationsUrlSendPhoneCodeAgain(validationId, channel)),
  );

/** Submits the answers for review. */
export const finishValidation = (validationId: string) =>
  saveValidation('FINISH_VALIDATION', (api) => api.post(endpoints.validationsUrlFinish(validationId)));

/**
 * Loads a list of options into the store, and resolves with whether that worked. If not, the list is emptied.
 */
const loadOptions =
  (
    key: string,
    type: 'SET_MARITAL_OPTIONS' | 'SET_ADDRESS_TYPES' | 'SET_ID_TYPES' | 'SET_ACTIVITIES_OPTIONS',
    url: string,
    addLabel: (option: ValidationOption) => ValidationOption,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const response = await sendRequest<ValidationOption[]>(key, (api) => api.get(url));
    const options = response instanceof ApiFailure ? undefined : response.data.map(addLabel);
    dispatch({ type, payload: { data: options } });
    return options !== undefined;
  };

const translateOption = (keyPrefix: string, { value }: ValidationOption) =>
  i18n.t(`${keyPrefix}_${value.toLowerCase()}`);

const createLabelAdder = (keyPrefix: string) => (option: ValidationOption) => ({
  ...option,
  label: translateOption(keyPrefix, option),
});

export const getMaritalOptions = (country: string) =>
  loadOptions(
    validationConstants.REQUEST_MARITAL_OPTIONS,
    validationConstants.SET_MARITAL_OPTIONS,
    endpoints.validationMaritalStatus(country),
    createLabelAdder('marital_status'),
  );

export const getAddressTypes = () =>
  loadOptions(
    validationConstants.REQUEST_ADDRESS_TYPES,
    validationConstants.SET_ADDRESS_TYPES,
    endpoints.validationAddressTypes,
    createLabelAdder('address_types'),
  );

export const getIdTypes = (country: string) =>
  loadOptions(
    validationConstants.REQUEST_ID_TYPES,
    validationConstants.SET_ID_TYPES,
    endpoints.validationIdTypes(country),
    createLabelAdder('id_types'),
  );

/** Each option gets its translation as `text`, for Uruguay also as `label`. */
export const getActivityOptions = (country: string) =>
  loadOptions(
    validationConstants.REQUEST_ACTIVITIES_OPTIONS,
    validationConstants.SET_ACTIVITIES_OPTIONS,
    endpoints.personalActivitiesUrl(country),
    (option) => {
      const text = translateOption('personal_activities', option);
      return { ...option, text, ...(country === 'UY' && { label: text }) };
    },
  );

const cityLists = createLatestRequest();

/** If the cities can't be loaded, the stored list stays as it is. */
export const getCities =
  (state: string): AppThunk<Promise<AppAction | undefined>> =>
  async (dispatch) => {
    const { REQUEST_CITIES, SET_CITIES } = validationConstants;
    const outcome = await cityLists.send((signal) =>
      sendRequest<ValidationOption[]>(REQUEST_CITIES, (api) =>
        api.get(endpoints.validationCities(encodeURIComponent(state)), { signal }),
      ),
    );
    if (!outcome.isLatest || outcome.response instanceof ApiFailure) return undefined;
    return dispatch({ type: SET_CITIES, payload: { data: outcome.response.data } });
  };

/** `kind` is one of the option keys in `validationConstants`. */
export async function getOccupations(kind: string, country: string): Promise<ValidationOption[]> {
  const response = await sendRequest<ValidationOption[]>(validationConstants.REQUEST_OCCUPATION_DATA, (api) =>
    api.get(endpoints.validationOccupations(kind, country)),
  );
  return response instanceof ApiFailure
    ? []
    : response.data.map((option) => ({ ...option, text: option.value }));
}

/** Saves the customer's sworn declaration. Resolves with an empty list if that fails. */
export async function updateValidationTermsAndConditions(
  validationId: string,
  accepted = false,
): Promise<unknown> {
  const response = await sendRequest(validationConstants.REQUEST_VALIDATION_TERMS_AND_CONDITIONS, (api) =>
    api.put(endpoints.validationTermsAndConditions(validationId), { terms_conditions: accepted }),
  );
  return response instanceof ApiFailure ? [] : response.data;
}

/** Overwrites fields of the slice without merging: `stepsCompleted` replaces the list, `data` the record. */
export const updateValidation = (data: Partial<ValidationState>): AppAction => ({
  type: validationConstants.UPDATE_VALIDATION,
  payload: { data },
});

/** Milliseconds since the epoch. */
export const setTimeOfCompleted = (time: number): AppAction => ({
  type: validationConstants.SET_TIME_OF_COMPLETED,
  payload: { time },
});

export const setPhone = (phoneParams: { phone: string; phoneCountry: string }): AppAction => ({
  type: validationConstants.SET_PHONE,
  payload: { phoneParams },
});

export const setCEP = (cep: string): AppAction => ({
  type: validationConstants.SET_CEP,
  payload: { cep },
});

export const setIdData = (data: IdCardData): AppAction => ({
  type: validationConstants.SET_ID_DATA,
  payload: { data },
});

export const clearError = (): AppAction => ({ type: validationConstants.CLEAR_ERROR, payload: {} });

/** The scanner needs this long to leave the screen. */
const SCANNER_EXIT_MS = 500;

export const setScan =
  (scan: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch({ type: validationConstants.SET_SCAN, payload: { scan } });
    await new Promise((resolve) => setTimeout(resolve, SCANNER_EXIT_MS));
  };
