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

/** Something that the store keeps of what the exchange tells. */
export interface Reading {
  stateOf(state: RootState): ReadingState;
  /** Asks the exchange behind the screens: what they show stays, and no failure is told. Resolves with false after one. */
  read(): AppThunk<Promise<boolean>>;
  /** Milliseconds for which an answer counts as today's. */
  freshFor: number;
  /** What must be known before: it is read first, and as soon as it can be had this one is read, too. */
  needs?: Reading;
  /** Each payment of the customer's changes it. */
  followsMoney?: true;
  /** The types under which its loads fail: what the customer has changed since is forgotten then. */
  failures?: readonly string[];
}

interface ReadSlice {
  data?: unknown;
  fetched: boolean;
  error?: unknown;
  isLoading?: boolean;
  fetching?: boolean;
}

/** What was read once stays known when it can't be read again. */
function sliceState({ data, fetched, error, isLoading, fetching }: ReadSlice): ReadingState {
  if (fetched || Object.keys(data ?? {}).length > 0) return 'known';
  const hasFailed = error !== false && error !== null;
  return hasFailed && !isLoading && !fetching ? 'failed' : 'loading';
}

function accountState(state: RootState): ReadingState {
  if (isAccountKnownSelector(state)) return 'known';
  return isAccountMissingSelector(state) ? 'failed' : 'loading';
}

/** A load that another one has overtaken leaves the answer to that. */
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
    // The customer may have chosen another one meanwhile.
  } while (asked !== referenceCurrencySelector(getState()));
  return !balanceWalletSelectors(getState()).isError;
};

const readProvinces: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  // The device's stands in for many things, but the exchange has provinces of its own countries alone.
  const country = accountDataSelector(getState())?.country;
  return country ? dispatch(ending(getProvinces(country))) : false;
};

/** Milliseconds for what customers act on: their own money, and what it costs to move it. */
export const ACTED_ON = FRESH_FOR_MS;
/** What the exchange seldom changes. */
export const SETTLED = 600_000;

/** It has the currency of the totals, and the country. */
const account: Reading = {
  stateOf: accountState,
  read: () => ending(getAccountData(true, undefined, { isQuiet: true })),
  freshFor: ACTED_ON,
};

export const readings = {
  account,
  /** The profile that the login belongs to. */
  user: {
    stateOf: ({ user }) => sliceState(user),
    read: () => ending(getUser({ isQuiet: true })),
    freshFor: SETTLED,
  },
  /** What is switched on for the customer. Nothing is taken from under their hands until the next login. */
  features: {
    stateOf: ({ features: { fetched, error, isLoading } }) => sliceState({ fetched, error, isLoading }),
    read: () => ending(getFeatures({ isQuiet: true })),
    freshFor: Number.POSITIVE_INFINITY,
  },
  /** What the customer has earned by missions, where those are rewarded. */
  rewards: {
    stateOf: ({ zlt: { ZLTEnabled, error, loading } }) =>
      sliceState({ fetched: ZLTEnabled !== null, error, isLoading: loading }),
    read: checkZLT,
    freshFor: SETTLED,
  },
  /** What can be used of each currency. */
  balances: {
    stateOf: ({ balance }) => sliceState(balance),
    read: () => ending(getBalances(true, { isQuiet: true })),
    failures: [balanceConstants.BALANCE_FAILURE],
    freshFor: ACTED_ON,
    followsMoney: true,
  },
  /** What lies in every account, and what that is worth. */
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
  /** The customer's own, which money can be sent to. */
  bankAccounts: {
    stateOf: ({ bankAccounts }) => sliceState(bankAccounts),
    read: () => ending(getBankAccounts({ isQuiet: true })),
    failures: [bankAccountsConstants.BANK_ACCOUNTS_FAILURE],
    freshFor: ACTED_ON,
  },
  /** The exchange's own, to which customers send money. */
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
  /** Of the account's country. Reading them empties the lists that show them. */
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
