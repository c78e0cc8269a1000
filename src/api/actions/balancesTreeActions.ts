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
import { whenMoneyIsCertain } from '../doubt';
import { endpoints } from '../endpoints';
import { createLatest } from '../latest';
import { ApiFailure } from '../request/answer';
import { createApi } from '../request/createApi';
import { QUIET_REQUEST } from '../request/interceptors';
import { noteUser } from '../userEpoch';

/** The balances of every account, as far as the service knows them. */
export interface KnownBalances extends Pick<BalanceTree, 'config' | 'summary'> {
  wallet?: BalanceTreeNode;
  trade?: BalanceTreeNode;
  defi?: BalanceTreeNode;
  /** The currency that the totals were asked for in. Absent until the first answer. */
  requestedIn?: string;
}

type BalancesTreeAnswer = { ok: true; data: KnownBalances } | { ok: false; error: BalancesError };

interface TreeAnswer {
  data: Pick<BalanceTree, 'config' | 'summary'> & { children: BalanceTreeNode[] };
}

/** The service's names of the accounts; any other keeps its own. */
const ACCOUNT_NAMES: Readonly<Record<string, string>> = { qz_wallet: 'wallet', vex_marq: 'trade' };

const UNKNOWN_WORTH: BalanceSummary = { total_fiat: '', total_reference_currency: '' };

export function balanceWalletTransformData({ data }: TreeAnswer): KnownBalances {
  const accounts = data.children.map(({ kind, name, label, success, config, ...node }) => {
    // An account that the service couldn't read may come without them.
    const { children, currencies, summary } = node;
    const known = {
      children: children ?? [],
      currencies: currencies ?? [],
      summary: summary ?? UNKNOWN_WORTH,
    };
    return [ACCOUNT_NAMES[name] ?? name, { kind, name, label, success, config, ...known }];
  });
  return { ...Object.fromEntries(accounts), config: data.config, summary: data.summary };
}

function errorOf(failure: unknown): BalancesError {
  const details = failure instanceof ApiFailure ? failure.data.detail : undefined;
  if (!Array.isArray(details)) return { detail: '', code: '' };
  const { detail, code } = details[0] ?? {};
  return { detail, code };
}

/** Never rejects. A forced reload asks past whatever the service keeps. */
async function getBalancesWallet(
  referenceCurrency: string,
  forceReload: boolean,
  isQuiet: boolean,
): Promise<BalancesTreeAnswer> {
  try {
    const api = await createApi(isQuiet ? QUIET_REQUEST : balanceWalletConstants.GET_BALANCES_WALLET_REQUEST);
    const answer = await api.get<TreeAnswer>(endpoints.balanceWalletUrl(referenceCurrency, forceReload));
    if (!answer) throw new ApiFailure();
    return { ok: true, data: { ...balanceWalletTransformData(answer.data), requestedIn: referenceCurrency } };
  } catch (failure) {
    const error = errorOf(failure);
    errorMonitoring.report(new Error(error.detail), ERROR_BALANCES_WALLET);
    return { ok: false, error };
  }
}

const trees = createLatest();
let running: { currency: string; hasLeft: () => boolean; ended: Promise<void> } | undefined;

/**
 * Brings the balances into the store, in the customer's reference currency. Widgets that show together ask once; a
 * forced reload is a question of its own, since money may have moved after the last one was sent.
 */
export const loadBalancesTree =
  (forceReload = false, { isQuiet = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const currency = referenceCurrencySelector(getState());
    if (!currency) return;
    if (!forceReload && running?.currency === currency && !running.hasLeft()) return running.ended;

    // Whoever was told of a failure sees that it is tried again.
    if ((forceReload && !isQuiet) || getState().balanceWallet.isError)
      dispatch(getBalancesRefetchWalletRequest());
    const hasLeft = noteUser();
    const load = async () => {
      const outcome = await trees.ask(async () => {
        await whenMoneyIsCertain();
        return getBalancesWallet(currency, forceReload, isQuiet);
      });
      if (!outcome.isCurrent) return;
      running = undefined;
      if (hasLeft() || currency !== referenceCurrencySelector(getState())) return;
      const { answer } = outcome;
      dispatch(
        answer.ok
          ? // The store takes every account for granted, the readers don't.
            getBalancesWalletSuccess(answer.data as BalanceTree)
          : getBalancesWalletFailure(answer.error),
      );
    };
    running = { currency, hasLeft, ended: load() };
    return running.ended;
  };

/** Whether there are balances to show, of whatever age. */
export const hasBalances = ({ balanceWallet }: RootState): boolean =>
  (balanceWallet.data as KnownBalances).requestedIn !== undefined;
