import dayjs from 'dayjs';
import { countryLists, kycSchemas } from '@/lib/core/basics';
import { plainStorage } from '@/platform/plainStorage';
import { accountConstants } from '@/store/constants/accountConstants';
import { isAccountKnownSelector } from '@/store/selectors';
import type { AppAction } from '@/store/slice';
import type { AccountRecord, AccountSliceState } from '@/store/slices/account';
import type { AppThunk } from '@/store/store';
import type { Change } from '../change';
import { endpoints } from '../endpoints';
import { countEvent } from '../host';
import { isLazy, type LoadOutcome, load } from '../load';

const LOGIN_DATES_KEY = '@loginDate';

const DOCUMENT_OF_COUNTRY: Partial<Record<string, string>> = {
  AR: 'DNI',
  BR: 'CPF',
  MX: 'CURP',
  UY: 'personal_data_document_id_uy',
};

function schemaOf({ country, validation_level, schemas }: AccountRecord): AccountSliceState['schema'] {
  if (country !== 'BR') return validation_level === kycSchemas.MAX_VALIDATION_LEVEL ? 'FULL' : undefined;
  const isPassed = (name: string) => schemas.some(({ schema, status }) => schema === name && status === 'OK');
  return (['FULL', 'SHORT'] as const).find(isPassed);
}

/** The account, and what follows from its country and its validations. */
export function getAccountSuccess(data: AccountRecord, updatedAt?: string | null) {
  const payload = {
    // Totals are in the customer's own money until another one is chosen.
    data: { ...data, reference_currency: data.reference_currency || data.currency },
    updatedAt,
    typeId: DOCUMENT_OF_COUNTRY[data.country ?? ''] ?? 'ID',
    schema: schemaOf(data),
    isGlobal: countryLists.GLOBAL.some((country) => country === data.country),
  };
  return { type: accountConstants.GET_ACCOUNT_SUCCESS, payload };
}

export const getAccountData =
  (forceFetch = false, lazy?: string, { isQuiet = false } = {}): AppThunk<Promise<LoadOutcome>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: accountConstants.GET_ACCOUNT_REQUEST,
        isQuiet,
        send: (api) => api.get<AccountRecord>(endpoints.accountMeUrl),
        success: ({ data, updatedAt }) => getAccountSuccess(data, updatedAt),
        failure: accountConstants.GET_ACCOUNT_FAILURE,
        forceFetch,
        skipIf: ({ account }) => isLazy(lazy, account.data),
      }),
    );
    if (outcome.ended === 'done') countLogin(outcome.payload.data);
    return outcome;
  };

let counting = Promise.resolve();

/** Tells the analytics once a day that a fully validated user came. One at a time: loads overlap after a login. */
function countLogin({ validation_level, username }: AccountRecord): void {
  if (validation_level !== kycSchemas.MAX_VALIDATION_LEVEL) return;
  const count = async () => {
    const today = dayjs().format('YYYY-MM-DD');
    const stored = await plainStorage.getItem(LOGIN_DATES_KEY);
    const dates: Record<string, string> = JSON.parse(stored ?? '{}') ?? {};
    if (dates[username] === today) return;
    await plainStorage.setItem(LOGIN_DATES_KEY, JSON.stringify({ ...dates, [username]: today }));
    countEvent((events) => events.loginSuccessEventLvl4(username));
  };
  counting = counting.then(count).catch(() => undefined);
}

/** For requests that change the account. What couldn't be read again after them would be taken for their own failure. */
export const accountChange: Change = { readAgain: () => getAccountData(true, undefined, { isQuiet: true }) };

/**
 * What the exchange has just accepted is the truth about these fields, and makes nothing else of the account old: all of it stays
 * known, though it can't be read again.
 */
export const keepInAccount =
  (news: Partial<AccountRecord>): AppThunk =>
  (dispatch, getState) => {
    const { data, updatedAt } = getState().account;
    if (isAccountKnownSelector(getState())) dispatch(getAccountSuccess({ ...data, ...news }, updatedAt));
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

/** The sentence that the user reads in the video of a second-factor reset. */
export const setSecretPhrase = (secretPhrase: string): AppAction => ({
  type: accountConstants.SET_SECRET_PHRASE,
  payload: { secretPhrase },
});

/** From the link of a second-factor reset, as is the `uuid` below. */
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

/** Only in the store; the back end is told by whoever changes it there. */
export const updateDepositCurrency = (deposit_currency: string): AppAction => ({
  type: accountConstants.UPDATE_DEPOSIT_CURRENCY_ACCOUNT_REQUEST,
  payload: { deposit_currency },
});

export const updateReferenceCurrency = (reference_currency: string): AppAction => ({
  type: accountConstants.UPDATE_REFERENCE_CURRENCY_ACCOUNT_REQUEST,
  payload: { reference_currency },
});
