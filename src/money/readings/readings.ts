import { getAccountData } from '@/api/actions/accountActions';
import { getBalances } from '@/api/actions/balanceActions';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import { getBankAccounts } from '@/api/actions/bankAccountActions';
import { getCharts } from '@/api/actions/chartsActions';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { getFeatures } from '@/api/actions/featuresActions';
import { getAllGateways } from '@/api/actions/gatewaysActions';
import { getLimits } from '@/api/actions/limitsActions';
import { isAccountMissingSelector } from '@/api/actions/missingAccount';
import { getPairs } from '@/api/actions/pairsActions';
import { getProvinces } from '@/api/actions/provincesActions';
import { getRates } from '@/api/actions/ratesActions';
import { getUser } from '@/api/actions/userActions';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import { checkZLT } from '@/api/actions/zltActions';
import type { LoadOutcome } from '@/api/load';
import { FRESH_FOR_MS } from '@/app/shared/queryClient';
import { balanceConstants } from '@/store/constants/balanceConstants';
import { balanceWalletConstants } from '@/store/constants/balanceWalletConstants';
import { bankAccountsConstants } from '@/store/constants/bankAccountsConstants';
import { limitsConstants } from '@/store/constants/limitsConstants';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector, isAccountKnownSelector, referenceCurrencySelector } from '@/store/selectors';
import type { AppThunk } from '@/store/store';
import { balanceWalletSelectors, totalsStateOf } from '../balances/balancesModel';
import type { ReadingState } from './readingState';

/** Data from the exchange that the store keeps. */
export interface Reading {
  stateOf(state: RootState): ReadingState;
  /**
   * Loads the data in the background: screens keep what they show, and no failure is reported. Resolves with
   * false after a failure.
   */
  read(): AppThunk<Promise<boolean>>;
  /** How long the data counts as current, in milliseconds. */
  freshFor: number;
  /**
   * The reading that this one depends on. It is read first, and once it is known after a failure, this one is
   * read as well.
   */
  needs?: Reading;
  /** Each payment by the customer changes the data. */
  followsMoney?: true;
  /**
   * The action types of its failed loads. `forget` takes them to remove the old data if loading fails after
   * the customer has changed it.
   */
  failures?: readonly string[];
}

interface ReadSlice {
  data?: unknown;
  fetched: boolean;
  error?: unknown;
  isLoading?: boolean;
  fetching?: boolean;
}

/** Data that was loaded once stays `known` if loading it again fails. */
function sliceState({ data, fetched, error, isLoading, fetching }: ReadSlice): ReadingState {
  if (fetched || Object.keys(data ?? {}).length > 0) return 'known';
  const hasFailed = error !== false && error !== null;
  return hasFailed && !isLoading && !fetching ? 'failed' : 'loading';
}

function accountState(state: RootState): ReadingState {
  if (isAccountKnownSelector(state)) return 'known';
  return isAccountMissingSelector(state) ? 'failed' : 'loading';
}

/** Resolves whether a load has succeeded. Skipped ones count, because a newer load delivers the data. */
export const ending =
  (load: AppThunk<Promise<{ ended: LoadOutcome['ended'] }>>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { ended } = await dispatch(load);
    return ended === 'done' || ended === 'skipped';
  };

const readTotals: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  let asked: string | undefined;
  do {
    asked = referenceCurrencySelector(getState());
    await dispatch(loadBalancesTree(true, { isQuiet: true }));
    // The customer may have chosen another reference currency meanwhile.
  } while (asked !== referenceCurrencySelector(getState()));
  return !balanceWalletSelectors(getState()).isError;
};

const readProvinces: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  // Other data falls back to the device's country, but the exchange only has provinces for the countries that
  // it serves.
  const country = accountDataSelector(getState())?.country;
  return country ? dispatch(ending(getProvinces(country))) : false;
};

/** `freshFor` in milliseconds for what customers act on: their money, and what it costs to move it. */
export const ACTED_ON = FRESH_FOR_MS;
/** `freshFor` of data that the exchange seldom changes, in milliseconds. */
export const SETTLED = 600_000;

/** The customer's account, which has the country and the currency of the totals. */
const account: Reading = {
  stateOf: accountState,
  read: () => ending(getAccountData(true, undefined, { isQuiet: true })),
  freshFor: ACTED_ON,
};

export const readings = {
  account,
  /** The profile of the user who is logged in. */
  user: {
    stateOf: ({ user }) => sliceState(user),
    read: () => ending(getUser({ isQuiet: true })),
    freshFor: SETTLED,
  },
  /**
   * The features that are switched on for the customer. They don't age until the next login, so that none
   * disappears while the customer uses it.
   */
  features: {
    stateOf: ({ features: { fetched, error, isLoading } }) => sliceState({ fetched, error, isLoading }),
    read: () => ending(getFeatures({ isQuiet: true })),
    freshFor: Number.POSITIVE_INFINITY,
  },
  /** What the customer has earned by missions, if missions are rewarded. */
  rewards: {
    stateOf: ({ zlt: { ZLTEnabled, error, loading } }) =>
      sliceState({ fetched: ZLTEnabled !== null, error, isLoading: loading }),
    read: checkZLT,
    freshFor: SETTLED,
  },
  /** The available balance of each currency. */
  balances: {
    stateOf: ({ balance }) => sliceState(balance),
    read: () => ending(getBalances(true, { isQuiet: true })),
    failures: [balanceConstants.BALANCE_FAILURE],
    freshFor: ACTED_ON,
    followsMoney: true,
  },
  /** The balances of all accounts, and what they are worth. */
  totals: {
    stateOf: (state) =>
      isAccountMissingSelector(state)
        ? 'failed'
        : totalsStateOf(balanceWalletSelectors(state), referenceCurrencySelector(state)),
    read: () => readTotals,
    failures: [balanceWalletConstants.GET_BALANCES_WALLET_FAILURE],
    freshFor: ACTED_ON,
    needs: account,
    followsMoney: true,
  },
  rates: {
    stateOf: ({ rates }) => sliceState(rates),
    read: () => ending(getRates(true, { isQuiet: true })),
    freshFor: ACTED_ON,
  },
  /** The ways in which money can be moved, and their fees. */
  gateways: {
    stateOf: ({ gateways }) => sliceState({ ...gateways, data: gateways.allGatewaysData }),
    read: () => ending(getAllGateways({ isQuiet: true })),
    freshFor: ACTED_ON,
  },
  limits: {
    stateOf: ({ limits }) => sliceState(limits),
    read: () => ending(getLimits({ isQuiet: true })),
    failures: [limitsConstants.LIMITS_FAILURE],
    freshFor: ACTED_ON,
    followsMoney: true,
  },
  /** The customer's own bank accounts, to which money can be sent. */
  bankAccounts: {
    stateOf: ({ bankAccounts }) => sliceState(bankAccounts),
    read: () => ending(getBankAccounts({ isQuiet: true })),
    failures: [bankAccountsConstants.BANK_ACCOUNTS_FAILURE],
    freshFor: ACTED_ON,
  },
  /** The exchange's bank accounts, to which customers send money. */
  exchangeAccounts: {
    stateOf: ({ zeltoBankAccounts }) => sliceState(zeltoBankAccounts),
    read: () => ending(getZeltoBankAccounts({ isQuiet: true })),
    freshFor: ACTED_ON,
  },
  currencies: {
    stateOf: ({ currencies }) => sliceState(currencies),
    read: () => ending(getCurrencies(true, { isQuiet: true })),
    freshFor: SETTLED,
  },
  pairs: {
    stateOf: ({ pairs }) => sliceState(pairs),
    read: () => ending(getPairs(true, undefined, { isQuiet: true })),
    freshFor: SETTLED,
  },
  /**
   * The provinces of the account's country. They don't age, because reading them again empties the lists that
   * show them.
   */
  provinces: {
    stateOf: ({ provinces }) => sliceState(provinces),
    read: () => readProvinces,
    freshFor: Number.POSITIVE_INFINITY,
    needs: account,
  },
  charts: {
    stateOf: ({ charts }) => sliceState(charts),
    read: () => ending(getCharts(undefined, { isQuiet: true })),
    freshFor: SETTLED,
  },
} satisfies Record<string, Reading>;
