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
import type { ResourceState } from './resourceState';

/** Data from the exchange that the store keeps. */
export interface Resource {
  stateOf(state: RootState): ResourceState;
  /**
   * Loads the data in the background: screens keep what they show, and no failure is reported. Resolves with
   * false after a failure.
   */
  read(): AppThunk<Promise<boolean>>;
  /** How long the data counts as current, in milliseconds. */
  freshFor: number;
  /**
   * The resource that this one depends on. It is loaded first, and once it is known after a failure, this one
   * is loaded as well.
   */
  needs?: Resource;
  /** Each payment by the customer changes the data. */
  changesWithPayments?: true;
  /**
   * The action types of its failed loads. `discardData` takes them to remove the old data if loading fails
   * after the customer has changed it.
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
function sliceState({ data, fetched, error, isLoading, fetching }: ReadSlice): ResourceState {
  if (fetched || Object.keys(data ?? {}).length > 0) return 'known';
  const hasFailed = error !== false && error !== null;
  return hasFailed && !isLoading && !fetching ? 'failed' : 'loading';
}

function accountState(state: RootState): ResourceState {
  if (isAccountKnownSelector(state)) return 'known';
  return isAccountMissingSelector(state) ? 'failed' : 'loading';
}

/**
 * Resolves with whether a load has succeeded. A skipped load counts as a success, because a newer load
 * delivers the data.
 */
export const hasLoaded =
  (load: AppThunk<Promise<{ ended: LoadOutcome['ended'] }>>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { ended } = await dispatch(load);
    return ended === 'done' || ended === 'skipped';
  };

const readTotals: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  let requestedCurrency: string | undefined;
  do {
    requestedCurrency = referenceCurrencySelector(getState());
    await dispatch(loadBalancesTree(true, { isQuiet: true }));
    // The customer may have chosen another reference currency meanwhile.
  } while (requestedCurrency !== referenceCurrencySelector(getState()));
  return !balanceWalletSelectors(getState()).isError;
};

const readProvinces: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  // This uses only the account's country. Other data falls back to the device's country, but the exchange has
  // provinces only for the countries that it serves.
  const country = accountDataSelector(getState())?.country;
  return country ? dispatch(hasLoaded(getProvinces(country))) : false;
};

/** `freshFor` of the data on which customers base a payment, such as balances and fees. In milliseconds. */
export const SHORT_FRESH_MS = FRESH_FOR_MS;
/** `freshFor` of data that the exchange seldom changes, in milliseconds. */
export const LONG_FRESH_MS = 600_000;

/** The customer's account, which names their country and the currency in which totals are shown. */
const account: Resource = {
  stateOf: accountState,
  read: () => hasLoaded(getAccountData(true, undefined, { isQuiet: true })),
  freshFor: SHORT_FRESH_MS,
};

export const resources = {
  account,
  /** The profile of the user who is logged in. */
  user: {
    stateOf: ({ user }) => sliceState(user),
    read: () => hasLoaded(getUser({ isQuiet: true })),
    freshFor: LONG_FRESH_MS,
  },
  /**
   * The features that are switched on for the customer. They don't age until the next login, so that none
   * disappears while the customer uses it.
   */
  features: {
    stateOf: ({ features: { fetched, error, isLoading } }) => sliceState({ fetched, error, isLoading }),
    read: () => hasLoaded(getFeatures({ isQuiet: true })),
    freshFor: Number.POSITIVE_INFINITY,
  },
  /** What the customer has earned by missions, if missions are rewarded. */
  rewards: {
    stateOf: ({ zlt: { ZLTEnabled, error, loading } }) =>
      sliceState({ fetched: ZLTEnabled !== null, error, isLoading: loading }),
    read: checkZLT,
    freshFor: LONG_FRESH_MS,
  },
  /** The available balance of each currency. */
  balances: {
    stateOf: ({ balance }) => sliceState(balance),
    read: () => hasLoaded(getBalances(true, { isQuiet: true })),
    failures: [balanceConstants.BALANCE_FAILURE],
    freshFor: SHORT_FRESH_MS,
    changesWithPayments: true,
  },
  /** The balances of all accounts, and what they are worth. */
  totals: {
    stateOf: (state) =>
      isAccountMissingSelector(state)
        ? 'failed'
        : totalsStateOf(balanceWalletSelectors(state), referenceCurrencySelector(state)),
    read: () => readTotals,
    failures: [balanceWalletConstants.GET_BALANCES_WALLET_FAILURE],
    freshFor: SHORT_FRESH_MS,
    needs: account,
    changesWithPayments: true,
  },
  rates: {
    stateOf: ({ rates }) => sliceState(rates),
    read: () => hasLoaded(getRates(true, { isQuiet: true })),
    freshFor: SHORT_FRESH_MS,
  },
  /** The ways in which money can be moved, and their fees. */
  gateways: {
    stateOf: ({ gateways }) => sliceState({ ...gateways, data: gateways.allGatewaysData }),
    read: () => hasLoaded(getAllGateways({ isQuiet: true })),
    freshFor: SHORT_FRESH_MS,
  },
  limits: {
    stateOf: ({ limits }) => sliceState(limits),
    read: () => hasLoaded(getLimits({ isQuiet: true })),
    failures: [limitsConstants.LIMITS_FAILURE],
    freshFor: SHORT_FRESH_MS,
    changesWithPayments: true,
  },
  /** The customer's own bank accounts, to which money can be sent. */
  bankAccounts: {
    stateOf: ({ bankAccounts }) => sliceState(bankAccounts),
    read: () => hasLoaded(getBankAccounts({ isQuiet: true })),
    failures: [bankAccountsConstants.BANK_ACCOUNTS_FAILURE],
    freshFor: SHORT_FRESH_MS,
  },
  /** The exchange's bank accounts, to which customers send money. */
  exchangeAccounts: {
    stateOf: ({ zeltoBankAccounts }) => sliceState(zeltoBankAccounts),
    read: () => hasLoaded(getZeltoBankAccounts({ isQuiet: true })),
    freshFor: SHORT_FRESH_MS,
  },
  currencies: {
    stateOf: ({ currencies }) => sliceState(currencies),
    read: () => hasLoaded(getCurrencies(true, { isQuiet: true })),
    freshFor: LONG_FRESH_MS,
  },
  pairs: {
    stateOf: ({ pairs }) => sliceState(pairs),
    read: () => hasLoaded(getPairs(true, undefined, { isQuiet: true })),
    freshFor: LONG_FRESH_MS,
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
    read: () => hasLoaded(getCharts(undefined, { isQuiet: true })),
    freshFor: LONG_FRESH_MS,
  },
} satisfies Record<string, Resource>;
