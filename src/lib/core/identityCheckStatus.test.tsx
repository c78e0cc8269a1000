import { configureStore } from '@reduxjs/toolkit';
import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { getUserAccountState } from './accountStateRows';
import type { AccountSlice, DomainState, ValidationSlice } from './host';
import { getBannerParams } from './identityCheckBanner';
import { checkValidationAllowed, getValidationStatus, shouldGoToValidate } from './identityCheckStatus';
import { connectTestDomain } from './testHost';
import { useValidationStatus } from './useValidationStatus';

const t = (key: string, params?: object) => (params ? `${key} ${JSON.stringify(params)}` : key);
const theme = {
  stroke: { primary: 'violet', error: 'red' },
  bg: { primaryLight: 'lilac', errorLight: 'pink' },
  textColor: { error: 'crimson' },
};
const full = { schema: 'FULL', status: 'OK' };

function account(
  country: string,
  level: number,
  data: AccountSlice['data'] = {},
  schema?: string,
): AccountSlice {
  return { schema, data: { country, validation_level: level, ...data } };
}

function validation(status?: string, provider_status?: string, rest: ValidationSlice = {}): ValidationSlice {
  return { data: { process: { status, provider_status } }, ...rest };
}

beforeEach(() => connectTestDomain());

test.each<[string, AccountSlice, ValidationSlice, string | undefined]>([
  ['level 4', account('AR', 4), validation(), 'OK'],
  [
    'expired',
    account('MX', 1, { kyc_id: 'a', kyc_status: 'UNR', schemas: [{ schema: 'FULL', status: 'UNR' }] }),
    validation('EXP'),
    'DIS',
  ],
  ['an unknown status code', account('MX', 1, { kyc_id: 'a' }), validation('MAN'), 'PRO'],
  ['begun', account('MX', 1, { kyc_id: 'a' }), validation('INI'), 'WTG'],
  ['rejected, but to be reviewed', account('AR', 4, { kyc_status: 'UNR' }), validation('DIS'), 'PRO'],
  ['under review by the provider', account('MX', 1), validation('PRV', 'PRO'), 'PRO'],
  ['the provider waits for data', account('MX', 1), validation('PRV'), 'WTG'],
  ['without a validation', account('MX', 1), validation('WTG'), 'UNR'],
  ['with a validation', account('MX', 1, { kyc_id: 'a' }), validation('WTG'), 'WTG'],
  ['Brazil, new', account('BR', 1), validation(), 'UNR'],
  ['Brazil, short under review', account('BR', 1), validation('PRO'), 'SHORT_PRO'],
  ['Brazil, short', account('BR', 4, {}, 'SHORT'), validation('OK'), 'SHORT'],
  ['Brazil, full', account('BR', 4, { schemas: [full] }, 'FULL'), validation(), 'OK'],
  ['Brazil, full rejected', account('BR', 4, {}, 'FULL'), validation('DIS'), 'FULL_DIS'],
  [
    'Brazil, full, known only by its validation code',
    account('BR', 4, {}, 'SHORT'),
    { data: { validation_code: 'BR_PERSONAL_V2', process: { status: 'PRV' } } },
    'FULL_WTG',
  ],
])('validation status of an account: %s', (_name, slice, state, status) => {
  expect(getValidationStatus(state, slice)).toBe(status);
});

test('after the fifteen-days push notification, an account with the short validation is asked for the full one', () => {
  connectTestDomain({ app: { shortValidationFifteenDays: true } });
  expect(getValidationStatus(validation('OK'), account('BR', 4))).toBe('SHORT_FIFTEEN');
});

test('a passed validation allows operations, and a rejected one can be repeated', () => {
  const short = account('BR', 4, {}, 'SHORT');
  const allowed = [short, account('AR', 4), account('AR', 1)];
  expect(allowed.map((slice) => checkValidationAllowed(validation('DIS'), slice))).toEqual([
    true,
    true,
    false,
  ]);
  expect(shouldGoToValidate(validation('PRO'), account('BR', 1))).toBe(false);
  expect(shouldGoToValidate(validation('DIS'), account('BR', 1))).toBe(true);
});

const now = 1_000_000;
function banner(slice: AccountSlice, state: ValidationSlice, closed = false, amounts: string[] = []) {
  const balance = { data: amounts.map((amount) => ({ amount })) };
  return getBannerParams({ account: slice, balance, validation: state, closed, theme, t, now });
}

test('banner: once dismissed, stays hidden during the review of the validation and returns after a rejection', () => {
  const mexican = account('MX', 1, { kyc_id: 'a' });
  const running = validation('PRO', undefined, { estimatedTime: '2 h' });
  expect(banner(mexican, running).banner).toMatchObject({
    text: 'reminder_text_proccessing {"estimated":"2 h"}',
    link: { route: 'AccountState' },
    canClose: true,
  });
  expect(banner(mexican, running, true)).toEqual({ banner: undefined, outdated: {} });

  const rejected = banner(mexican, validation('DIS'), true);
  expect(rejected.banner).toMatchObject({ LinkText: 'reminder_link_rejected', borderColor: 'red' });
  expect(rejected.outdated).toEqual({ closeReminderStatus: false });
  expect(banner(mexican, validation('DIS')).outdated).toEqual({});
});

test('banner: shows a validation as under review for 300 seconds after its last step, unless it has already passed', () => {
  const finished = (secondsAgo: number, level = 1) =>
    banner(
      account('MX', level),
      validation(undefined, undefined, { timeOfCompleted: now - secondsAgo * 1000 }),
    );
  expect(finished(100, 4).banner).toBeUndefined();
  expect(finished(100)).toMatchObject({ banner: { Icon: 'ReminderWatch' }, outdated: {} });
  expect(finished(300)).toMatchObject({
    banner: { text: 'reminder_text_start' },
    outdated: { timeOfCompleted: 0 },
  });
});

test("account state: a customer who passes right after the last step isn't told to wait", () => {
  const finished = validation(undefined, undefined, { timeOfCompleted: now - 1 });
  expect(getUserAccountState(finished, t, account('MX', 4), {}, now)).toEqual({
    rows: null,
    outdated: { timeOfCompleted: 0 },
  });
});

test.each(['WTG', 'PRO'])(
  "account state: after the last step of Brazil's full validation (%s), the short one stays complete",
  (status) => {
    const finished = validation(status, undefined, { timeOfCompleted: now - 1 });
    expect(getUserAccountState(finished, t, account('BR', 4, {}, 'FULL'), {}, now).rows).toMatchObject([
      { state: 'Success' },
      { info: 'account_verify_status_complete', state: 'Success' },
      { info: 'account_verify_status_processing', state: 'Clock' },
    ]);
  },
);

test('an Argentine account without money is asked for its first deposit', () => {
  const rowsOf = (slice: AccountSlice, amount: string) =>
    getUserAccountState(validation(), t, slice, { data: [{ amount }] }, now).rows;
  expect(rowsOf(account('AR', 4), '0.00')?.[2]).toMatchObject({ redirect: 'ReadyToOperate' });
  expect(rowsOf(account('AR', 4), '0.01')).toBeNull();
  expect(rowsOf(account('AR', 4, { has_balance_entries: true }), '0')).toBeNull();
  expect(rowsOf(account('MX', 4), '0')).toBeNull();
  expect(banner(account('AR', 4), validation(), true)).toEqual({
    banner: undefined,
    outdated: { closeReminderStatus: false },
  });
});

test('account state: an absent date is left empty', () => {
  const state = validation('DIS');
  const dated = { data: { ...state.data, date_created: '2024-03-05T14:30:00' } };
  const { rows } = getUserAccountState(dated, t, account('MX', 1, { kyc_id: 'a' }), {}, now);
  expect(rows).toMatchObject([
    { subtitle: '05/03/2024 14:30hs', state: 'Success' },
    { subtitle: '', state: 'Error', redirect: 'AccountValidation' },
    { title: 'account_verify_third_row_title_ar', info: 'account_verify_status_pending', state: 'Clock' },
  ]);
});

test('useValidationStatus reads the validations from the store', async () => {
  const state: DomainState = {
    account: {
      data: {
        username: 'ana',
        country: 'BR',
        schemas: [
          { schema: 'SHORT', status: 'OK', kyc_id: '7' },
          { schema: 'FULL', status: 'UNR', kyc_id: '8' },
        ],
      },
    },
    validation: {
      validationSchemas: {
        data: [
          { id: 7, process: { status: 'MAN' } },
          { id: 8, process: { status: 'UNR' } },
        ],
      },
    },
    app: {},
  };
  const store = configureStore({ reducer: () => state });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = await renderHook(() => useValidationStatus(), { wrapper });
  expect(result.current).toMatchObject({
    isFullValidated: false,
    isShortValidated: true,
    isUserWaiting: true,
  });
  expect(result.current.getUserSchemas().map(({ value }) => value)).toEqual(['SHORT', 'FULL']);
  expect(['SHORT', 'FULL'].map((name) => result.current.getSchemaStatus(name)?.badgeColor)).toEqual([
    'warningLight',
    undefined,
  ]);
});
