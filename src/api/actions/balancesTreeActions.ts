import { errorMonitoring } from '@/platform/errorMonitoring';
import { balanceWalletConstants } from '@/store/constants/balanceWalletConstants';
import { ERROR_BALANCES_WALLET } from '@/store/constants/crashReports';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import {
  type BalanceSummary,
  type BalancesError,
  type BalanceTree,
  type BalanceTreeNode,
  getBalancesRefetchWalletRequest,
  getBalancesWalletFailure,
  getBalancesWalletSuccess,
} from '@/store/slices/balanceWallet';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { ApiFailure } from '../request/answer';
import { createApi } from '../request/createApi';
import { BACKGROUND_REQUEST } from '../request/interceptors';
import { waitForOutcomes } from '../unknownOutcome';
import { createLogoutCheck } from '../userEpoch';

/** The balances of every account, as far as the service knows them. */
export interface AccountBalances extends Pick<BalanceTree, 'config' | 'summary'> {
  wallet?: BalanceTreeNode;
  trade?: BalanceTreeNode;
  defi?: BalanceTreeNode;
  /** The currency in which the totals were requested. Undefined until the first response. */
  requestedIn?: string;
}

type BalancesTreeResponse = { ok: true; data: AccountBalances } | { ok: false; error: BalancesError };

interface TreeResponse {
  data: Pick<BalanceTree, 'config' | 'summary'> & { children: BalanceTreeNode[] };
}

/** The application's names for the service's accounts. Accounts that aren't listed keep their names. */
const ACCOUNT_NAMES: Readonly<Record<string, string>> = { qz_wallet: 'wallet', vex_marq: 'trade' };

const EMPTY_SUMMARY: BalanceSummary = { total_fiat: '', total_reference_currency: '' };

export function balanceWalletTransformData({ data }: TreeResponse): AccountBalances {
  const accounts = data.children.map((node) => {
    const { kind, name, label, success, config, children, currencies, summary } = node;
    const account = {
      kind,
      name,
      label,
      success,
      config,
      // The service may leave out the balances of an account that it couldn't read.
      children: children ?? [],
      currencies: currencies ?? [],
      summary: summary ?? EMPTY_SUMMARY,
    };
    return [ACCOUNT_NAMES[name] ?? name, account];
  });
  return { ...Object.fromEntries(accounts), config: data.config, summary: data.summary };
}

function toBalancesError(failure: unknown): BalancesError {
  const details = failure instanceof ApiFailure ? failure.data.detail : undefined;
  if (!Array.isArray(details)) return { detail: '', code: '' };
  const { detail, code } = details[0] ?? {};
  return { detail, code };
}

/** Never rejects. With `forceReload` the service doesn't answer from its cache. */
async function getBalancesWallet(
  referenceCurrency: string,
  forceReload: boolean,
  isBackground: boolean,
): Promise<BalancesTreeResponse> {
  try {
    const requestKey = isBackground ? BACKGROUND_REQUEST : balanceWalletConstants.GET_BALANCES_WALLET_REQUEST;
    const api = await createApi(requestKey);
    const response = await api.get<TreeResponse>(endpoints.balanceWalletUrl(referenceCurrency, forceReload));
    if (!response) throw new ApiFailure();
    const balances = balanceWalletTransformData(response.data);
    return { ok: true, data: { ...balances, requestedIn: referenceCurrency } };
  } catch (failure) {
    const error = toBalancesError(failure);
    errorMonitoring.report(error.detail ? new Error(error.detail) : failure, ERROR_BALANCES_WALLET);
    return { ok: false, error };
  }
}

const trees = createLatestRequest();
let runningLoad:
  | { currency: string; isForced: boolean; hasLoggedOut: () => boolean; promise: Promise<void> }
  | undefined;

/**
 * Loads the balances into the store, in the customer's reference currency. Simultaneous loads share one
 * request. A forced reload sends its own, since money may have moved after the last request. So does a load in
 * the background, whose caller decides whether a running request will do.
 */
export const loadBalancesTree =
  (forceReload = false, { isBackground = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const currency = referenceCurrencySelector(getState());
    if (!currency) return;
    const canShare = !forceReload && !isBackground;
    if (canShare && runningLoad?.currency === currency && !runningLoad.hasLoggedOut())
      return runningLoad.promise;

    // A customer who has seen a failure also sees that the balances are loading again.
    const shouldShowLoading = (forceReload && !isBackground) || getState().balanceWallet.isError;
    if (shouldShowLoading) dispatch(getBalancesRefetchWalletRequest());
    const hasLoggedOut = createLogoutCheck();
    // This load replaces the running one.
    const isForced = forceReload || Boolean(runningLoad?.isForced);
    const load = async () => {
      const outcome = await trees.send(async () => {
        await waitForOutcomes();
        return getBalancesWallet(currency, isForced, isBackground);
      });
      if (!outcome.isLatest) return;
      runningLoad = undefined;
      if (hasLoggedOut() || currency !== referenceCurrencySelector(getState())) return;
      const { response } = outcome;
      // The cast is safe: the slice's type requires every account, but its readers allow for missing ones.
      if (response.ok) dispatch(getBalancesWalletSuccess(response.data as BalanceTree));
      else dispatch(getBalancesWalletFailure(response.error));
    };
    runningLoad = { currency, isForced, hasLoggedOut, promise: load() };
    return runningLoad.promise;
  };

/** Whether the store holds balances, however old. */
export const hasBalances = ({ balanceWallet }: RootState): boolean =>
  (balanceWallet.data as AccountBalances).requestedIn !== undefined;
