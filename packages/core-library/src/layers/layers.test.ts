import {
  BalancesManager,
  LimitsManager,
  libraryStore,
  NetworkingManager,
  RatesManager,
  UserOperations,
} from '../index.ts';

const rate = (ticker: string, buy_rate = '1') => new RatesManager.Rate({ ticker, buy_rate });

test('rates: a failed load sets both loaded and error, and the next load clears the error', () => {
  const { ratesActions, ratesSelectors } = RatesManager;
  let state = libraryStore.rates(undefined, ratesActions.loadRates());
  state = libraryStore.rates(state, ratesActions.loadRatesRejected());
  expect(state).toEqual({ loading: false, loaded: true, error: true, rates: [] });

  state = libraryStore.rates(
    state,
    ratesActions.loadRatesFulfilled(['BTC_ARS', 'ETH_BTC'].map((t) => rate(t))),
  );
  const root = { library: { rates: state } };
  expect(state.error).toBe(false);
  expect(ratesSelectors.getRatesByOriginFactory('BTC')(root)).toEqual([rate('BTC_ARS')]);
  expect(ratesSelectors.getRatesByOriginFactory(' ')(root)).toEqual([]);
  expect(ratesSelectors.getRateByTicker(root, 'X_Y')).toMatchObject({ ticker: '', buy_rate: '0.0' });
});

test('rates: a layer updates only the pairs that it already holds', () => {
  const layer = new RatesManager.RateLayer([rate('BTC_ARS')]);
  layer.updateRates([rate('BTC_ARS', '2'), rate('ETH_ARS')]);
  expect(layer.getRates()).toMatchObject([{ ticker: 'BTC_ARS', buy_rate: '2' }]);
});

test('limits: -1 means no limit, and getValue returns the smallest remaining amount of all periods', () => {
  const [limit] = LimitsManager.normalizeLimits([
    {
      gateway: 'global',
      currency: 'ARS',
      actions: [
        {
          action: 'BUY',
          limits: { daily_amount: -1, monthly_amount: 1000, annual_amount: -5 },
          remaining: { daily_amount: -1, monthly_amount: 950, annual_amount: 2000 },
        },
      ],
    },
  ]);
  expect(limit).toMatchObject({ limits_daily_amount: Number.POSITIVE_INFINITY, limits_annual_amount: 0 });
  expect([limit?.getValue(), limit?.getValue({ getTotal: true })]).toEqual([950, Number.POSITIVE_INFINITY]);
  expect(limit?.isAlmostFull({ temporality: 'monthly' })).toBe(true);
  expect(limit?.isAlmostFull({ temporality: 'daily' })).toBe(false);
  expect(new LimitsManager.Limits().getLimit('BUY').getValue({ getTotal: true })).toBe(0);
});

test('limits: an update replaces only the limit of its action and gateway', () => {
  const { Limit, Limits, limitsActions } = LimitsManager;
  const actions = ['BUY', 'SELL'].map((action) => ({ action, remaining: { daily_amount: 5 } }));
  const response = ['global', 'bank'].map((gateway) => ({ gateway, currency: 'ARS', actions }));
  const loaded = libraryStore.limits(undefined, limitsActions.loadLimitsFulfilled(response));
  const used = new Limit({ action: 'BUY', gateway: 'global', remaining_daily_amount: 1 });
  const limits = Object.assign(new Limits(), libraryStore.limits(loaded, limitsActions.updateLimit(used)));
  const left = (action: string, gateway?: string) =>
    limits.getLimit(action, gateway).getValue({ temporality: 'daily' });
  expect([left('BUY'), left('SELL'), left('BUY', 'bank'), left('SWAP')]).toEqual([1, 5, 5, 0]);
});

test('balances: a failed load keeps the balances that were loaded before', () => {
  const { balancesActions } = BalancesManager;
  const row = { amount: '0.5', locked_amount: '0', currency: 'BTC', currency_name: 'Bitcoin' };
  const node = {
    kind: '',
    label: '',
    success: true,
    config: null,
    summary: {},
    currencies: [row],
    children: [],
  };
  const response = {
    config: null,
    summary: { total_fiat: '10.5' },
    children: ['qz_wallet', 'vex_marq', 'defi'].map((name) => ({ ...node, name })),
  };
  const loaded = libraryStore.balances(undefined, balancesActions.fetchBalancesSuccess(response));
  const failed = libraryStore.balances(
    loaded,
    balancesActions.fetchBalancesFailure({ detail: 'Down', code: '1' }),
  );
  expect(Object.keys(failed.data)).toEqual(['config', 'summary', 'wallet', 'trade', 'defi']);
  expect(failed.data.wallet?.currencies[0]).toMatchObject({ amount: 0.5, lockedAmount: 0 });
  expect(failed).toMatchObject({ loaded: true, error: true, logs: { error: { code: '1' } } });
});

test('networking: there is only one socket, and after an error it can be connected again', async () => {
  const handlers: Record<string, (reason?: unknown) => void> = {};
  const socket = {
    connected: false,
    connect: jest.fn(),
    disconnect: jest.fn(),
    emit: jest.fn(),
    removeListener: jest.fn(),
    on: (event: string, handler: () => void) => {
      handlers[event] = handler;
    },
  };
  const io = jest.fn(() => socket);
  const client = new NetworkingManager.SocketClient();
  expect(client).toBe(NetworkingManager.socketInstance);

  const first = client.initialize('wss://host', io, { path: '/x' });
  await client.initialize('wss://host', io);
  expect(io.mock.calls).toEqual([['wss://host', { autoConnect: false, path: '/x' }]]);
  handlers.error?.(new Error('refused'));
  await expect(first).rejects.toThrow('refused');

  client.emitEvent('lost');
  client.disconnect();
  client.connect();
  expect([socket.emit, socket.disconnect, socket.connect].map((call) => call.mock.calls.length)).toEqual([
    0, 0, 1,
  ]);
});

test('networking: a lost socket is connected again, with a longer delay before each try', async () => {
  jest.useFakeTimers();
  const socket = { connected: false, connect: jest.fn() };
  const client = new NetworkingManager.SocketClient();
  client.socket = socket as unknown as typeof client.socket;
  const end = client.attemptReconnect(3, 1000);
  await jest.advanceTimersByTimeAsync(999);
  expect(socket.connect).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(1);
  expect(socket.connect).toHaveBeenCalledTimes(2);
  socket.connected = true;
  await jest.advanceTimersByTimeAsync(2000);
  await end;
  expect(socket.connect).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('operations: a gateway can be used if it is enabled and the currency includes it', () => {
  const enabled = (action: string) => ({ action, enabled: true });
  const user = new UserOperations(
    [{ ticker: 'BTC', actions: [{ action: 'BUY', included_gateways: ['bank', 'card'] }] }],
    [
      { gateway: 'bank', actions: [enabled('BUY')] },
      { gateway: 'card', actions: [{ action: 'BUY', enabled: false }] },
    ],
    [
      { ticker: 'BTC_ARS', base: 'BTC', quote: 'ARS', actions: [enabled('BUY'), enabled('SELL')] },
      { ticker: 'BTC_USD', base: 'BTC', quote: 'USD', actions: [enabled('BUY')] },
    ],
  );
  expect(user.getActionsForCurrencyAndGateway('BTC', 'bank')).toHaveLength(1);
  expect(user.getActionsForCurrencyAndGateway('BTC', 'card')).toEqual([]);
  expect(user.getEnabledGatewaysForAction('BTC', 'SELL')).toBeUndefined();
  expect(user.getActivePairs('buy')).toHaveLength(2);
  expect(user.getActivePairs()).toMatchObject([{ ticker: 'BTC_ARS' }]);
  const sellable = ['BTC_ARS', 'BTC_USD', 'ETH_ARS'].map((pair) => user.isPairActionEnabled(pair, 'SELL'));
  expect(sellable).toEqual([true, undefined, undefined]);
  expect([user.getBaseCurrencyPairs('USD'), user.getQuoteCurrencyPairs('USD')]).toMatchObject([
    [],
    [{ ticker: 'BTC_USD' }],
  ]);
});
