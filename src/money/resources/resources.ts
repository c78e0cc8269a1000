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
import { balanceWalletSelectors, totalsStateOf } from '../balances/balancesModel';
import type { ResourceState } from './resourceState';

/** Data from the exchange that the store keeps. */
export interface Resource {
  selectState(state: RootState): ResourceState;
  /**
   * Loads the data in the background: screens keep what they show, and no failure is reported. Resolves with
   * false after a failure.
   */
  read(): AppThunk<Promise<boolean>>;
  /** How long the data counts as current, in milliseconds. */
  staleTime: number;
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

/** Data that was loaded once stays `success` if loading it again fails. */
function sliceState({ data, fetched, error, isLoading, fetching }: ReadSlice): ResourceState {
  if (fetched || Object.keys(data ?? {}).length > 0) return 'success';
  const isError = error !== false && error !== null;
  return isError && !isLoading && !fetching ? 'error' : 'loading';
}

function accountState(state: RootState): ResourceState {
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

const readTotals: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  let requestedCurrency: string | undefined;
  do {
    requestedCurrency = referenceCurrencySelector(getState());
    await dispatch(loadBalancesTree(true, { isBackground: true }));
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

/** `staleTime` of the data on which customers base a payment, such as balances and fees. In milliseconds. */
export const SHORT_STALE_TIME = DEFAULT_STALE_TIME;
/** `staleTime` of data that the exchange seldom changes, in milliseconds. */
export const LONG_STALE_TIME = 600_000;

/** The customer's account, which names their country and the currency in which totals are shown. */
const account: Resource = {
  selectState: accountState,
  read: () => hasLoaded(getAccountData(true, undefined, { isBackground: true })),
  staleTime: SHORT_STALE_TIME,
};

export const resources = {
  account,
  /** The profile of the user who is logged in. */
  user: {
    selectState: ({ user }) => sliceState(user),
    read: () => hasLoaded(getUser({ isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
  /**
   * The features that are switched on for the customer. They don't age until the next login, so that none
   * disappears while the customer uses it.
   */
  features: {
    selectState: ({ features: { fetched, error, isLoading } }) => sliceState({ fetched, error, isLoading }),
    read: () => hasLoaded(getFeatures({ isBackground: true })),
    staleTime: Number.POSITIVE_INFINITY,
  },
  /** What the customer has earned by missions, if missions are rewarded. */
  rewards: {
    selectState: ({ zlt: { ZLTEnabled, error, loading } }) =>
      sliceState({ fetched: ZLTEnabled !== null, error, isLoading: loading }),
    read: checkZLT,
    staleTime: LONG_STALE_TIME,
  },
  /** The available balance of each currency. */
  balances: {
    selectState: ({ balance }) => sliceState(balance),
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
        : totalsStateOf(balanceWalletSelectors(state), referenceCurrencySelector(state)),
    read: () => readTotals,
    failures: [balanceWalletConstants.GET_BALANCES_WALLET_FAILURE],
    staleTime: SHORT_STALE_TIME,
    needs: account,
    changesWithPayments: true,
  },
  rates: {
    selectState: ({ rates }) => sliceState(rates),
    read: () => hasLoaded(getRates(true, { isBackground: true })),
    staleTime: SHORT_STALE_TIME,
  },
  /** The ways in which money can be moved, and their fees. */
  gateways: {
    selectState: ({ gateways }) => sliceState({ ...gateways, data: gateways.allGatewaysData }),
    read: () => hasLoaded(getAllGateways({ isBackground: true })),
    staleTime: SHORT_STALE_TIME,
  },
  limits: {
    selectState: ({ limits }) => sliceState(limits),
    read: () => hasLoaded(getLimits({ isBackground: true })),
    failures: [limitsConstants.LIMITS_FAILURE],
    staleTime: SHORT_STALE_TIME,
    changesWithPayments: true,
  },
  /** The customer's own bank accounts, to which money can be sent. */
  bankAccounts: {
    selectState: ({ bankAccounts }) => sliceState(bankAccounts),
    read: () => hasLoaded(getBankAccounts({ isBackground: true })),
    failures: [bankAccountsConstants.BANK_ACCOUNTS_FAILURE],
    staleTime: SHORT_STALE_TIME,
  },
  /** The exchange's bank accounts, to which customers send money. */
  exchangeAccounts: {
    selectState: ({ zeltoBankAccounts }) => sliceState(zeltoBankAccounts),
    read: () => hasLoaded(getZeltoBankAccounts({ isBackground: true })),
    staleTime: SHORT_STALE_TIME,
  },
  currencies: {
    selectState: ({ currencies }) => sliceState(currencies),
    read: () => hasLoaded(getCurrencies(true, { isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
  pairs: {
    selectState: ({ pairs }) => sliceState(pairs),
    read: () => hasLoaded(getPairs(true, undefined, { isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
  /**
   * The provinces of the account's country. They don't age, because reading them again empties the lists that
   * show them.
   */
  provinces: {
    selectState: ({ provinces }) => sliceState(provinces),
    read: () => readProvinces,
    staleTime: Number.POSITIVE_INFINITY,
    needs: account,
  },
  charts: {
    selectState: ({ charts }) => sliceState(charts),
    read: () => hasLoaded(getCharts(undefined, { isBackground: true })),
    staleTime: LONG_STALE_TIME,
  },
} satisfies Record<string, Resource>;
