import { decryptText } from '@/platform/passphraseCipher';
import { settings } from '@/settings';
import { type RootState, rootReducer } from './rootReducer';
import { type PayloadOf, type PlainAction, USER_RESET } from './slice';
import type { CurrencyInfo } from './slices/currencies';

const start = rootReducer(undefined, { type: 'nothing' });

/** An action by its type and payload. */
type Step = readonly [type: string, payload?: unknown];

const action = ([type, payload]: Step): PlainAction => ({ type, payload });
const after = (steps: readonly Step[], from = start) =>
  steps.reduce((state, step) => rootReducer(state, action(step)), from);

/** The type checker fails here if it no longer checks payloads. */
const _refusedPayloads: [PayloadOf<'SET_CASHBACK_POLICY'>, PayloadOf<'GET_ACCOUNT_SUCCESS'>] = [
  // @ts-expect-error The name of the field is wrong.
  { cashbackPolicies: [] },
  // @ts-expect-error The payload suits one of the two slices that read this action, but not the other.
  { data: null },
];

type Expected = { [Slice in keyof RootState]?: unknown };

const account = { id: 7, country: 'BR', deposit_currency: 'BRL' };
const btc = { ticker: 'BTC', is_favorite: false } as CurrencyInfo;
const eth = { ticker: 'ETH', is_favorite: false } as CurrencyInfo;

/** The last step must change exactly the slices in `expected`, and leave these values in them. */
const cases: [what: string, steps: readonly Step[], expected: Expected][] = [
  [
    'one error type clears login and validation',
    [
      ['LOGIN_FAILURE_GET', { error: 'No' }],
      ['FAILURE_GET_ACCOUNT_VALIDATION', { error: 'No' }],
      ['CLEAR_ERROR'],
    ],
    { login: { error: false }, validation: { error: false } },
  ],
  [
    'one reset empties the operation in progress and the DeFi movements',
    [
      ['SET_DATA', { ticker: 'BTC' }],
      ['OPERATIONS_SUCCESS', { data: { results: [] } }],
      ['OPERATIONS_RESET'],
    ],
    { ops: start.ops, defiOperations: { data: null } },
  ],
  [
    'the rewards own the general name',
    [['SUCCESS_GET', { maxGoal: 4 }]],
    { zlt: { maxGoal: 4, loading: false } },
  ],
  [
    'the address types serve the networks',
    [['ADDRESS_NETWORKS_FAILURE']],
    { network: { networkError: true } },
  ],

  [
    "an answer about the account leaves the token with which a lost second factor's video is sent",
    [
      ['SET_SECRET_TOKEN', { secretToken: 'sealed', resetKycId: '9' }],
      ['GET_ACCOUNT_SUCCESS', { data: account }],
    ],
    { account: { secretToken: 'sealed', resetKycId: '9', data: account }, balance: {} },
  ],
  [
    'the link of an old mail leaves the login waiting for the right one',
    [
      ['LOGIN_REQUEST', { data: { username: 'a', password: 'b' } }],
      ['COMPLETE_LOGIN_FAILURE', { error: 'Late' }],
    ],
    { login: { stored: { username: 'a', password: 'b' }, isLoading: false, error: 'Late' } },
  ],
  [
    'a mistyped e-mail code keeps them for the next try',
    [
      ['LOGIN_REQUEST', { data: { username: 'a', password: 'b' } }],
      ['COMPLETE_LOGIN_WITH_CODE_FAILURE', { error: 'Wrong' }],
    ],
    {
      login: { stored: { username: 'a', password: 'b' }, encrypted: false, isLoading: false, error: 'Wrong' },
    },
  ],
  [
    'a partial generator keeps the other fields',
    [
      ['SET_GENERATOR', { params: { secret: 'A', digits: 6 } }],
      ['SET_GENERATOR', { params: { confirmed: true } }],
    ],
    { keychain: { generator: { secret: 'A', digits: 6, confirmed: true } } },
  ],
  [
    'the PIN still opens after the biometrics are gone',
    [
      ['SET_ENCRYPTED_CREDENTIALS', { credentials: 'pin' }],
      ['SET_ENCRYPTED_BIO_CREDENTIALS', { bioCredentials: 'face', method: 'faceid' }],
      ['RESET_BIOCREDENTIALS_ONLY'],
    ],
    { biometry: { credentials: 'pin', bioCredentials: null, method: null } },
  ],
  [
    'a change of one account field keeps the record',
    [
      ['GET_ACCOUNT_SUCCESS', { data: account }],
      ['UPDATE_DEPOSIT_CURRENCY_ACCOUNT_REQUEST', { deposit_currency: 'USD' }],
    ],
    { account: { data: { ...account, deposit_currency: 'USD' } } },
  ],
  [
    'a new country that is answered without a record leaves the known one',
    [
      ['GET_ACCOUNT_SUCCESS', { data: account }],
      ['SET_ACCOUNT_COUNTRY_SUCCESS', { data: null }],
    ],
    { account: { data: account } },
  ],

  [
    'a refresh leaves the shown balance',
    [['BALANCE_REQUEST', { isRefresh: true }]],
    { balance: { isLoading: false, isRefresh: true } },
  ],
  [
    'a first load shows the skeleton',
    [['CHARTS_REQUEST', {}]],
    { charts: { isLoading: true, isRefresh: false } },
  ],
  [
    'a failed refresh keeps the balances tree',
    [
      ['GET_BALANCES_WALLET_SUCCESS', { wallet: 1 }],
      ['GET_BALANCES_WALLET_FAILURE', { detail: 'No', status: 500 }],
    ],
    { balanceWallet: { data: { wallet: 1 }, isError: { detail: 'No' } } },
  ],
  [
    'a failed list keeps what was loaded',
    [
      ['LIMITS_SUCCESS', { data: [1], updatedAt: '9' }],
      ['LIMITS_FAILURE', { error: 'No' }],
    ],
    { limits: { data: [1], updatedAt: '9', fetched: false, error: 'No' } },
  ],
  [
    'a new quote drops the old one at once',
    [['PROMISE_SUCCESS', { data: { uuid: '1' } }], ['PROMISE_REQUEST']],
    { promise: { data: null, fetching: true } },
  ],
  [
    'an answer without a body leaves a list',
    [['BANK_ACCOUNTS_REQUEST'], ['RATES_SUCCESS_GET', {}]],
    { rates: { data: [], fetched: true } },
  ],
  [
    'a favourite changes its own currency only',
    [
      ['CURRENCIES_SUCCESS', { currencies: [btc, eth] }],
      ['CURRENCIES_UPDATE_FAVORITES', { currency: 'ETH', isFavorite: true }],
    ],
    { currencies: { data: [btc, { ...eth, is_favorite: true }] } },
  ],
  [
    'a reset of the creation keeps the movements',
    [
      ['GET_TRANSACTIONS_SUCCESS', { data: { data: [1] }, updatedAt: '9' }],
      ['CREATE_TRANSACTION_FAILURE', { error: 'No' }],
      ['CREATE_TRANSACTION_RESET'],
    ],
    { transactions: { data: { data: [1] }, updatedAt: '9', error: false } },
  ],
  [
    'a payment read by id keeps the merchant of the QR code',
    [
      [
        'READ_QR_SUCCESS',
        { data: { data: { gateway: 'coelsa', payment_data: { amount: '12.5', merchant: 'Kiosk' } } } },
      ],
      ['READ_ID_SUCCESS', { data: { data: { gateway: 'uma', payment_data: { amount: '3' } } } }],
    ],
    { pay: { result: true, payData: { merchant: 'Kiosk', gateway: 'uma', toAmount: 3 } } },
  ],
  [
    'a new payment knows nothing of the answer to the one before',
    [
      ['PAY_TRANSACTION_SUCCESS', { data: { id: 7, status: 'COM', extra_data: { provider_txn_id: '7' } } }],
      ['PAY_PROMISE_SUCCESS', { data: { uuid: '1', rate: '2' } }],
    ],
    { pay: { transactionResponse: start.pay.transactionResponse } },
  ],

  [
    'the answer of a step is merged into the validation',
    [
      ['SUCCESS_GET_ACCOUNT_VALIDATION', { data: { id: '1' } }],
      ['SUCCESS_PUT_ACCOUNT_VALIDATION', { data: { phone_validated: true } }],
    ],
    { validation: { data: { id: '1', phone_validated: true } } },
  ],
  [
    'a provider can be set up before the validation is there',
    [['SETUP_PROVIDER_SUCCESS', { provider: 'VERIFF', redirect_url: 'u' }]],
    { validation: { data: { process: { provider_name: 'VERIFF', provider_token: 'u' } } } },
  ],
  [
    'a failed card request keeps its last answer',
    [
      ['DASHBOARD_SUCCESS', { data: { main_card: null } }],
      ['DASHBOARD_FAILURE', { error: { detail: 'x' } }],
    ],
    { card: { userDashboard: { data: { main_card: null }, fetched: false, error: { detail: 'x' } } } },
  ],
  [
    'a card reset empties every part',
    [['SET_UPDATED_PHONE', { phone: '1' }], ['ZELTO_CARD_RESET']],
    { card: start.card },
  ],
  [
    'a later success ends the DeFi error',
    [
      ['GET_INVESTMENTS_FAILURE', { status: 500 }],
      ['GET_INVESTMENTS_SUCCESS', { results: [] }],
    ],
    { defi: { dashboard: { investments: { isError: null }, searchInvestments: { data: { results: [] } } } } },
  ],
  [
    'a search narrows the one section of the DeFi dashboard',
    [
      ['GET_ALL_DATA_SUCCESS', [{ data: [1], footer: [] }]],
      ['GET_SEARCH_VALUE_ALL_DATA_SUCCESS', [1, 2, 3, 4, 5]],
    ],
    { defi: { dashboard: { allData: { data: [{ data: [1], footer: [1, 2, 3, 4] }] } } } },
  ],
  [
    'a transfer keeps its other two entries',
    [
      ['ZELTO_TRADE_TRANSFER_SET_ORIGIN', { origin: 'vexmarq' }],
      ['ZELTO_TRADE_TRANSFER_SET_CURRENCY', { currency: 'BTC' }],
    ],
    { zeltoTrade: { transfer: { currency: 'BTC', origin: 'vexmarq', destiny: 'vexmarq' } } },
  ],
  [
    'promotions leave the other content',
    [
      ['CONTENT_SUCCESS_GET_PUBLIC', { zeltoContent: [1] }],
      ['CONTENT_SUCCESS_GET_PUBLIC', { promotionsContent: { data: [] } }],
    ],
    { content: { zeltoContent: [1], promotionsContent: { data: [] } } },
  ],
  [
    'an unknown postal code is an answer',
    [['FAILURE_GET_CEP', { error: true }]],
    { cep: { fetched: true, data: null } },
  ],
  [
    'the sign-up form grows step by step',
    [
      ['SAVE_REGISTER_DATA', { data: { username: 'a' } }],
      ['SAVE_REGISTER_DATA', { data: { password: 'b' } }],
    ],
    { register: { stored: { username: 'a', password: 'b', country: '' } } },
  ],
  [
    'a menu without flags has none',
    [['SET_MENU_INFO', { menu: [], navbar: [] }]],
    { menu: { features: undefined } },
  ],
  [
    'a feature load without an answer tells no text',
    [['GET_FEATURES_FAILURE', null]],
    { features: { error: null, features: start.features.features } },
  ],
  [
    'the next toast has no button of the last',
    [
      ['SHOW_TOAST_NORVELA', { textToast: 'a', onPressText: 'Undo' }],
      ['SHOW_TOAST_NORVELA', { textToast: 'b' }],
    ],
    { toast_norvela: { textToast: 'b', onPressText: undefined } },
  ],
  [
    'the rewards keep their first screen through a reset',
    [['RECOLECT', { initialScreen: 'x', maxGoal: 3 }], ['RESET_ZLT']],
    { zlt: { initialScreen: 'x', maxGoal: 0 } },
  ],
];

test.each(cases)('%s', (_what, steps, expected) => {
  const before = after(steps.slice(0, -1));
  const next = after(steps.slice(-1), before);
  const changed = Object.keys(next).filter(
    (key) => next[key as keyof RootState] !== before[key as keyof RootState],
  );
  expect(changed.sort()).toEqual(Object.keys(expected).sort());
  expect(next).toMatchObject(expected);
});

test.each([null, ''])('stores an empty list if the server sends %j instead of a list', (nothing) => {
  const { rates, currencies, bankAccounts, gateways } = after([
    ['RATES_SUCCESS_GET', { data: nothing }],
    ['CURRENCIES_SUCCESS', { currencies: nothing }],
    ['BANK_ACCOUNTS_SUCCESS', { data: nothing }],
    ['ALL_GATEWAYS_SUCCESS', { data: nothing }],
  ]);
  const lists = [rates.data, currencies.data, bankAccounts.data, gateways.allGatewaysData];
  expect(lists).toEqual([[], [], [], []]);
});

test('stores the sign-up response, which the action carries outside of its payload', () => {
  const next = rootReducer(start, { type: 'REGISTER_SUCCESS', register: { id: 5 } });
  expect(next.register).toMatchObject({ register: true, registerMessage: { id: 5 } });
});

test.each([
  ['an accepted login', [['LOGIN_SUCCESS_GET', { data: { access: 'a' }, encrypt: true }]]],
  [
    'a login that the code from the e-mail completes',
    [
      ['LOGIN_FAILURE_GET', {}],
      ['COMPLETE_LOGIN_WITH_CODE_SUCCESS', {}],
    ],
  ],
  [
    'an accepted login that the link from the e-mail completes',
    [
      ['LOGIN_SUCCESS_GET', { data: {}, encrypt: true }],
      ['COMPLETE_LOGIN_SUCCESS', {}],
    ],
  ],
] as const)('%s encrypts the typed password once', (_what, steps) => {
  const { login } = after([['LOGIN_REQUEST', { data: { username: 'ana', password: 'Secret1' } }], ...steps]);
  expect(login.encrypted).toBe(true);
  expect(decryptText(login.stored?.password ?? '', settings.secretKey)).toBe('Secret1');
});

/** Returns a value of the same shape, with 'last user' in every field. */
const traced = (value: unknown): unknown =>
  typeof value === 'object' && value?.constructor === Object
    ? Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, traced(inner)]))
    : 'last user';

test("a full logout removes the user's data from all slices except those of the device", () => {
  const next = rootReducer(traced(start) as RootState, { type: USER_RESET });
  const kept = Object.entries(next).filter(([, slice]) => JSON.stringify(slice).includes('last user'));
  expect(kept.map(([key]) => key)).toEqual([
    // Loses only the data from push notifications, which is about the customer.
    'app',
    'countries',
    'forceUpdate',
    // `keychain` and `totp` hold the device's code generators, with which their owner logs in again.
    'keychain',
    'settings',
    // Its messages neither contain nor open data of the customer.
    'toast',
    'totp',
    'translates',
    // Keeps only `initialScreen`.
    'zlt',
  ]);
  expect(next.app).toMatchObject({ notification: null, shortValidationFifteenDays: false });
});
