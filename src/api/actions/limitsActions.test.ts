import { accountConstants } from '@/store/constants/accountConstants';
import { gatewaysConstants } from '@/store/constants/gatewaysConstants';
import { limitsConstants } from '@/store/constants/limitsConstants';
import { type AppAction, discardData } from '@/store/slice';
import { store } from '@/store/store';
import { getGateways } from './gatewaysActions';
import { filterLimits, filterLimitsByAction, filterLimitsSection } from './limitsActions';

const none = { daily_amount: -1, monthly_amount: -1, annual_amount: -1 };

const limit = (action: string, limits: object = {}, remaining: object = {}) => ({
  action,
  currency: 'ARS',
  limits: { ...none, min_amount: -1, max_amount: -1, ...limits },
  remaining: { ...none, ...remaining },
});

const storeLimits = (gateway: string, ...actions: object[]) =>
  store.dispatch({
    type: limitsConstants.LIMITS_SUCCESS,
    payload: { data: [{ gateway, actions }] },
  } as AppAction);

test.each([
  {
    what: 'at most what is left of the smallest limit',
    limits: { max_amount: 1000 },
    remaining: { daily_amount: 500, annual_amount: 2000 },
    max: 500,
    min: null,
  },
  {
    what: 'a maximum and a minimum, without remaining amounts',
    limits: { max_amount: '1000.5', min_amount: '10.5' },
    remaining: {},
    max: 1000.5,
    min: 10.5,
  },
  {
    what: 'nothing if the monthly limit is used up',
    limits: {},
    remaining: { monthly_amount: 0 },
    max: 0,
    min: null,
  },
  { what: 'any amount without limits', limits: {}, remaining: {}, max: Number.POSITIVE_INFINITY, min: null },
])('returns the allowed amounts: $what', ({ limits, remaining, max, min }) => {
  storeLimits('balance', limit('BUY', limits, remaining));
  expect(filterLimits('balance', 'BUY')).toMatchObject({ maxAmount: max, minAmount: min, currency: 'ARS' });
});

test('returns no bounds for an operation without limits', () => {
  storeLimits('balance', limit('BUY'));
  expect(filterLimits('balance', 'SWAP')).toEqual({
    gateway: 'balance',
    action: 'SWAP',
    limits: {},
    remaining: {},
    maxAmount: undefined,
    minAmount: Number.NaN,
  });
});

test('leaves out a gateway that lists the operation twice', async () => {
  storeLimits('balance', limit('BUY'), limit('SELL'), limit('SELL'));
  expect(Object.keys((await filterLimitsByAction('BUY')).limits)).toEqual(['balance']);
  expect(await filterLimitsByAction('SELL')).toEqual({ limits: {}, remaining: {} });
});

test.each([
  { country: 'AR', rows: ['daily_limit', 'monthly_limit', 'annual_limit'] },
  { country: 'BR', rows: ['monthly_limit'] },
])('returns the sections and periods of the limits screen in $country', async ({ country, rows }) => {
  store.dispatch({ type: accountConstants.GET_ACCOUNT_SUCCESS, payload: { data: { country } } } as AppAction);
  const monthly = limit('SELL', { monthly_amount: 1000.3 }, { monthly_amount: 250.1 });
  storeLimits('global', limit('WITHDRAWAL'), limit('SWAP'), monthly, limit('DEPOSIT'), limit('BUY'));
  const sections = await filterLimitsSection('global', ['DEPOSIT', 'WITHDRAWAL', 'SELL', 'SWAP']);
  expect(sections.map(({ gateway }) => gateway)).toEqual(['swap', 'deposit', 'withdrawal', 'sell']);
  const sales = sections.at(-1)?.limits ?? [];
  expect(sales.map(({ name }) => name)).toEqual(rows);
  expect(sales).toContainEqual({ name: 'monthly_limit', limit: 1000.3, remaining: 750.2 });
});

test('a period that the server leaves out has no limit', async () => {
  store.dispatch({
    type: accountConstants.GET_ACCOUNT_SUCCESS,
    payload: { data: { country: 'BR' } },
  } as AppAction);
  storeLimits('global', limit('SELL', { monthly_amount: null }, { monthly_amount: null }));
  const [sales] = await filterLimitsSection('global', ['SELL']);
  expect(sales?.limits).toEqual([{ name: 'monthly_limit', limit: -1, remaining: 0 }]);
});

test('shows and applies the limits even if the remaining amounts are unknown', async () => {
  const sale = { ...limit('SELL', { monthly_amount: 1000, max_amount: 50 }), remaining: undefined };
  storeLimits('global', sale);
  const [sales] = await filterLimitsSection('global', ['SELL']);
  expect(sales?.limits).toEqual([{ name: 'monthly_limit', limit: 1000, remaining: undefined }]);

  // After a payment, the stored remaining amounts are discarded if the limits can't be loaded again.
  storeLimits('global', limit('SELL', { monthly_amount: 1000, max_amount: 50 }, { monthly_amount: 10 }));
  expect(filterLimits('global', 'SELL').maxAmount).toBe(10);
  store.dispatch(discardData(limitsConstants.LIMITS_FAILURE));
  expect(filterLimits('global', 'SELL').maxAmount).toBe(50);
});

test("returns the gateways that offer an operation, in the back end's order", () => {
  const gateway = (name: string, ...actions: object[]) => ({
    gateway: name,
    name: name.toUpperCase(),
    actions,
  });
  const data = [
    gateway(
      'pix',
      { action: 'BUY', enabled: true, account_enabled: true },
      { action: 'SELL', enabled: true },
    ),
    gateway('cash', { action: 'BUY', enabled: false }),
    gateway('cvu', { action: 'BUY', enabled: true }),
    gateway('balance', { action: 'BUY', enabled: true }),
  ];
  store.dispatch({ type: gatewaysConstants.ALL_GATEWAYS_SUCCESS, payload: { data } } as AppAction);
  const { payload } = store.dispatch(getGateways('BUY', ['cvu']));
  expect(payload.data.map((option) => option.gateway)).toEqual(['pix', 'balance']);
  expect(payload.data[0]).toMatchObject({ label: 'PIX', action: 'BUY', accountEnabled: true });
  expect(store.getState().gateways.data).toBe(payload.data);
});
