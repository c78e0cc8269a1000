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
import { DEFAULT_STALE_TIME } from '@/app/shared/queryClient';
import { balanceConstants } from '@/store/constants/balanceConstants';
import { balanceWalletConstants } from '@/store/constants/balanceWalletConstants';
import { bankAccountsConstants } from '@/store/constants/bankAccountsConstants';
import { limitsConstants } from '@/store/constants/limitsConstants';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector, isAccountLoadedSelector, referenceCurrencySelector } from '@/store/selectors';
import type { AppThunk } from '@/store/store';
import { balanceWalletSelectors, getTotalsState } from '../balances/balancesModel';
import type { ResourceState } from './resourceState';

/** Data from the exchange that the store keeps. */
export interface Resource {
  selectState(state: RootState): ResourceState;
  /**
   * Loads the data in the background: screens keep what they show, and no failure is reported. Resolves with
   * false after a failure. With `forceReload` the back end must not answer from its cache.
   */
  read(forceReload?: boolean): AppThunk<Promise<boolean>>;
  /** How long the data counts as fresh, in milliseconds. */
  staleTime: number;
  /**
   * The resource that this one depends on. It is loaded first. If it has failed, and loads later, this
   * resource is loaded as well.
   */
  needs?: Resource;
  /** Whether each payment by the customer changes the data. */
  changesWithPayments?: true;
  /**
   * The types of the actions after a failed load. `discardData` takes them to remove the old data if loading
   * fails after the customer has changed the data.
   */
  failures?: readonly string[];
}

/** The fields of a slice that tell its state. Some slices have `fetching` in place of `isLoading`. */
interface LoadableSlice {
  data?: unknown;
  fetched: boolean;
  error?: unknown;
  isLoading?: boolean;
  fetching?: boolean;
}

/** Returns the state of a slice. Data that was loaded once stays `success` if loading it again fails. */
function getSliceState({ data, fetched, error, isLoading, fetching }: LoadableSlice): ResourceState {
  if (fetched || Object.keys(data ?? {}).length > 0) return 'success';
  const isError = error !== false && error !== null;
  return isError && !isLoading && !fetching ? 'error' : 'loading';
}

function selectAccountState(state: RootState): ResourceState {
  if (isAccountLoadedSelector(state)) return 'success';
  return isAccountMissingSelector(state) ? 'error' : 'loading';
}

/**
 * Resolves with whether a load has succeeded. A skipped load counts as a success, because a newer load
 * delivers the data.
 */
export const hasLoaded =
  (load: AppThunk<Promise<{ status: LoadOutcome['status'] }>>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { status } = await dispatch(load);
    return status === 'done' || status === 'skipped';
  };

/** Loads the totals, again if the customer has chosen another reference currency meanwhile. */
const loadTotals =
  (forceReload?: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    let requestedCurrency: string | undefined;
    do {
      requestedCurrency = referenceCurrencySelector(getState());
      await dispatch(loadBalancesTree(forceReload, { isBackground: true }));
    } while (requestedCurrency !== referenceCurrencySelector(getState()));
    return !balanceWalletSelectors(getState()).isError;
  };

const loadProvinces: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  // `accountCountrySelector` falls back to the device's country, but the exchange has provinces only for the
  // countries that it serves.
  const country = accountDataSelector(getState())?.country;
  return country ? dispatch(hasLoaded(getProvinces(country, { isBackground: true }))) : false;
};

/** `staleTime` of the data on which customers base a payment, such as balances and fees. In milliseconds. */
export const SHORT_STALE_TIME = DEFAULT_STALE_TIME;
/** `staleTime` of data that the exchange seldom changes, in milliseconds. */
export const LONG_STALE_TIME = 600_000;

/** The customer's account, which names their country and the currency in which totals are shown. */
const account: Resource = {
  selectState: selectAccountState,
  read: () => hasLoaded(getAccountData(true, undefined, { isBackground: true })),
  staleTime: SHORT_STALE_TIME,
};

export const resources = {
  account,
  /** The profile of the user who is logged in. */
  user: {
    selectState: ({ user }) => getSliceState(user),
    read: () => hasLoaded(getUser({ isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
  /**
   * The features that are switched on for the customer. They don't age until the next login, so that none
   * disappears while the customer uses it.
   */
  features: {
    selectState: ({ features: { fetched, error, isLoading } }) =>
      getSliceState({ fetched, error, isLoading }),
    read: () => hasLoaded(getFeatures({ isBackground: true })),
    staleTime: Number.POSITIVE_INFINITY,
  },
  /** What the customer has earned by missions, if missions are rewarded. */
  rewards: {
    selectState: ({ zlt: { ZLTEnabled, error, loading } }) =>
      getSliceState({ fetched: ZLTEnabled !== null, error, isLoading: loading }),
    read: checkZLT,
    staleTime: LONG_STALE_TIME,
  },
  /** The available balance of each currency. */
  balances: {
    selectState: ({ balance }) => getSliceState(balance),
    read: () => hasLoaded(getBalances(true, { isBackground: true })),
    failures: [balanceConstants.BALANCE_FAILURE],
    staleTime: SHORT_STALE_TIME,
    changesWithPayments: true,
  },
  /** The balances of all accounts, and what they are worth. */
  totals: {
    selectState: (state) =>
      isAccountMissingSelector(state)
        ? 'error'
        : getTotalsState(balanceWalletSelectors(state), referenceCurrencySelector(state)),
    read: loadTotals,
    failures: [balanceWalletConstants.GET_BALANCES_WALLET_FAILURE],
    staleTime: SHORT_STALE_TIME,
    needs: account,
    changesWithPayments: true,
  },
  rates: {
    selectState: ({ rates }) => getSliceState(rates),
    read: () => hasLoaded(getRates(true, { isBackground: true })),
    staleTime: SHORT_STALE_TIME,
  },
  /** The ways in which money can be moved, and their fees. */
  gateways: {
    selectState: ({ gateways }) => getSliceState({ ...gateways, data: gateways.allGatewaysData }),
    read: () => hasLoaded(getAllGateways({ isBackground: true })),
    staleTime: SHORT_STALE_TIME,
  },
  limits: {
    selectState: ({ limits }) => getSliceState(limits),
    read: () => hasLoaded(getLimits({ isBackground: true })),
    failures: [limitsConstants.LIMITS_FAILURE],
    staleTime: SHORT_STALE_TIME,
    changesWithPayments: true,
  },
  /** The customer's own bank accounts, to which money can be sent. */
  bankAccounts: {
    selectState: ({ bankAccounts }) => getSliceState(bankAccounts),
    read: () => hasLoaded(getBankAccounts({ isBackground: true })),
    failures: [bankAccountsConstants.BANK_ACCOUNTS_FAILURE],
    staleTime: SHORT_STALE_TIME,
  },
  /** The exchange's bank accounts, to which customers send money. */
  exchangeAccounts: {
    selectState: ({ zeltoBankAccounts }) => getSliceState(zeltoBankAccounts),
    read: () => hasLoaded(getZeltoBankAccounts({ isBackground: true })),
    staleTime: SHORT_STALE_TIME,
  },
  currencies: {
    selectState: ({ currencies }) => getSliceState(currencies),
    read: () => hasLoaded(getCurrencies(true, { isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
  pairs: {
    selectState: ({ pairs }) => getSliceState(pairs),
    read: () => hasLoaded(getPairs(true, undefined, { isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
  /**
   * The provinces of the account's country. They don't age, because loading them again empties the lists that
   * show them.
   */
  provinces: {
    selectState: ({ provinces }) => getSliceState(provinces),
    read: () => loadProvinces,
    staleTime: Number.POSITIVE_INFINITY,
    needs: account,
  },
  charts: {
    selectState: ({ charts }) => getSliceState(charts),
    read: () => hasLoaded(getCharts(undefined, { isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
} satisfies Record<string, Resource>;
