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

const UNKNOWN_WORTH: BalanceSummary = { total_fiat: '', total_reference_currency: '' };

export function balanceWalletTransformData({ data }: TreeResponse): AccountBalances {
  const accounts = data.children.map(({ kind, name, label, success, config, ...node }) => {
    // The service may leave these out for an account that it couldn't read.
    const { children, currencies, summary } = node;
    const contents = {
      children: children ?? [],
      currencies: currencies ?? [],
      summary: summary ?? UNKNOWN_WORTH,
    };
    return [ACCOUNT_NAMES[name] ?? name, { kind, name, label, success, config, ...contents }];
  });
  return { ...Object.fromEntries(accounts), config: data.config, summary: data.summary };
}

function errorOf(failure: unknown): BalancesError {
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
    const api = await createApi(
      isBackground ? BACKGROUND_REQUEST : balanceWalletConstants.GET_BALANCES_WALLET_REQUEST,
    );
    const response = await api.get<TreeResponse>(endpoints.balanceWalletUrl(referenceCurrency, forceReload));
    if (!response) throw new ApiFailure();
    return {
      ok: true,
      data: { ...balanceWalletTransformData(response.data), requestedIn: referenceCurrency },
    };
  } catch (failure) {
    const error = errorOf(failure);
    errorMonitoring.report(new Error(error.detail), ERROR_BALANCES_WALLET);
    return { ok: false, error };
  }
}

const trees = createLatestRequest();
let runningLoad: { currency: string; hasLoggedOut: () => boolean; promise: Promise<void> } | undefined;

/**
 * Loads the balances into the store, in the customer's reference currency. Simultaneous loads, such as those
 * of several widgets, share one request. A forced reload sends its own, since money may have moved after the
 * last request.
 */
export const loadBalancesTree =
  (forceReload = false, { isBackground = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const currency = referenceCurrencySelector(getState());
    if (!currency) return;
    if (!forceReload && runningLoad?.currency === currency && !runningLoad.hasLoggedOut())
      return runningLoad.promise;

    // A customer who has seen a failure also sees that the balances are loading again.
    if ((forceReload && !isBackground) || getState().balanceWallet.isError)
      dispatch(getBalancesRefetchWalletRequest());
    const hasLoggedOut = createLogoutCheck();
    const load = async () => {
      const outcome = await trees.ask(async () => {
        await waitForOutcomes();
        return getBalancesWallet(currency, forceReload, isBackground);
      });
      if (!outcome.isLatest) return;
      runningLoad = undefined;
      if (hasLoggedOut() || currency !== referenceCurrencySelector(getState())) return;
      const { response } = outcome;
      dispatch(
        response.ok
          ? // The slice's type requires every account; the code that reads it allows for missing ones.
            getBalancesWalletSuccess(response.data as BalanceTree)
          : getBalancesWalletFailure(response.error),
      );
    };
    runningLoad = { currency, hasLoggedOut, promise: load() };
    return runningLoad.promise;
  };

/** Whether the store holds balances, however old. */
export const hasBalances = ({ balanceWallet }: RootState): boolean =>
  (balanceWallet.data as AccountBalances).requestedIn !== undefined;
