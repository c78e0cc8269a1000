import dayjs from 'dayjs';
import { countryLists, findCountry } from '@/lib/core/countries';
import { kycSchemas } from '@/lib/core/identityCheckStatus';
import { plainStorage } from '@/platform/plainStorage';
import { accountConstants } from '@/store/constants/accountConstants';
import { isAccountLoadedSelector } from '@/store/selectors';
import type { AppAction } from '@/store/slice';
import type { AccountRecord, AccountSliceState } from '@/store/slices/account';
import type { AppThunk } from '@/store/store';
import type { Change } from '../change';
import { endpoints } from '../endpoints';
import { trackEvent } from '../host';
import { acceptsStoredData, type LoadOutcome, load } from '../load';

const LOGIN_DATES_KEY = '@loginDate';

/** Returns the most complete identity validation that the customer has passed. */
function getPassedSchema({ country, validation_level, schemas }: AccountRecord): AccountSliceState['schema'] {
  if (country !== 'BR') return validation_level === kycSchemas.MAX_VALIDATION_LEVEL ? 'FULL' : undefined;
  const isPassed = (name: string) => schemas.some(({ schema, status }) => schema === name && status === 'OK');
  return (['FULL', 'SHORT'] as const).find(isPassed);
}

/**
 * Creates the action that stores the account, with the fields that follow from its country and its
 * validations.
 */
export function getAccountSuccess(data: AccountRecord, updatedAt?: string | null) {
  const payload = {
    // Totals are shown in the account's own currency until the customer chooses another one.
    data: { ...data, reference_currency: data.reference_currency || data.currency },
    updatedAt,
    typeId: findCountry(data.country)?.documentLabelKey ?? 'ID',
    schema: getPassedSchema(data),
    isGlobal: countryLists.GLOBAL.some((country) => country === data.country),
  };
  return { type: accountConstants.GET_ACCOUNT_SUCCESS, payload };
}

export const getAccountData =
  (forceFetch = false, lazy?: string, { isBackground = false } = {}): AppThunk<Promise<LoadOutcome>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: accountConstants.GET_ACCOUNT_REQUEST,
        isBackground,
        send: (api) => api.get<AccountRecord>(endpoints.accountMeUrl),
        success: ({ data, updatedAt }) => getAccountSuccess(data, updatedAt),
        failure: accountConstants.GET_ACCOUNT_FAILURE,
        forceFetch,
        skipIf: ({ account }) => acceptsStoredData(lazy, account.data),
      }),
    );
    if (outcome.status === 'done') trackDailyLogin(outcome.payload.data);
    return outcome;
  };

let lastTracking = Promise.resolve();

/**
 * Reports a fully validated customer to analytics once a day. Several account loads overlap after a login, so
 * the calls run one after another: otherwise each of them would report.
 */
function trackDailyLogin({ validation_level, username }: AccountRecord): void {
  if (validation_level !== kycSchemas.MAX_VALIDATION_LEVEL) return;
  const trackOncePerDay = async () => {
    const today = dayjs().format('YYYY-MM-DD');
    const stored = await plainStorage.getItem(LOGIN_DATES_KEY);
    const loginDates: Record<string, string> = JSON.parse(stored ?? '{}') ?? {};
    if (loginDates[username] === today) return;
    await plainStorage.setItem(LOGIN_DATES_KEY, JSON.stringify({ ...loginDates, [username]: today }));
    trackEvent((events) => events.loginSuccessEventLvl4(username));
  };
  lastTracking = lastTracking.then(trackOncePerDay).catch(() => undefined);
}

/**
 * For requests that change the account. The account is then reloaded in the background, since the customer
 * would take the message of a failed reload for a failure of the change.
 */
export const accountChange: Change = {
  reload: () => getAccountData(true, undefined, { isBackground: true }),
};

/**
 * Writes fields that the exchange has just accepted into the stored account. The other fields keep their age,
 * and the account stays loaded even if it can't be loaded again.
 */
export const updateStoredAccount =
  (fields: Partial<AccountRecord>): AppThunk =>
  (dispatch, getState) => {
    const { data, updatedAt } = getState().account;
    if (isAccountLoadedSelector(getState())) dispatch(getAccountSuccess({ ...data, ...fields }, updatedAt));
  };

export const setAccountCountry = (body: { country: string }) =>
  load({
    request: accountConstants.SET_ACCOUNT_COUNTRY_REQUEST,
    send: (api) => api.put<AccountRecord>(endpoints.setCountryUrl, body),
    success: accountConstants.SET_ACCOUNT_COUNTRY_SUCCESS,
    failure: accountConstants.SET_ACCOUNT_COUNTRY_FAILURE,
    changes: accountChange,
  });

export const closeAccount = () =>
  load({
    request: accountConstants.CLOSE_ACCOUNT_REQUEST,
    send: (api) => api.post(endpoints.closeAccountUrl),
    success: accountConstants.CLOSE_ACCOUNT_SUCCESS,
    failure: accountConstants.CLOSE_ACCOUNT_FAILURE,
    changes: {},
  });

export const setDeviceCountry = (country: string): AppAction => ({
  type: accountConstants.SET_DEVICE_COUNTRY,
  payload: { country },
});

/** Stores the sentence that the customer reads aloud in the video of a second-factor reset. */
export const setSecretPhrase = (secretPhrase: string): AppAction => ({
  type: accountConstants.SET_SECRET_PHRASE,
  payload: { secretPhrase },
});

/**
 * Stores what the back end returns for the link of a second-factor reset. The link itself contains the `uuid`
 * below.
 */
export const setSecretToken = (secretToken: string, resetKycId: string): AppAction => ({
  type: accountConstants.SET_SECRET_TOKEN,
  payload: { secretToken, resetKycId },
});

export const set2faUuid = (uuid: string): AppAction => ({
  type: accountConstants.SET_UUID,
  payload: { uuid },
});

export const setKycId = (kyc_id: string): AppAction => ({
  type: accountConstants.SET_KYC_ID,
  payload: { kyc_id },
});

/** Changes the currency in the store only: the caller has to save it at the back end. */
export const updateDepositCurrency = (deposit_currency: string): AppAction => ({
  type: accountConstants.UPDATE_DEPOSIT_CURRENCY_ACCOUNT_REQUEST,
  payload: { deposit_currency },
});

export const updateReferenceCurrency = (reference_currency: string): AppAction => ({
  type: accountConstants.UPDATE_REFERENCE_CURRENCY_ACCOUNT_REQUEST,
  payload: { reference_currency },
});
