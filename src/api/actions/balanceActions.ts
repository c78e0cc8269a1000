import { createBackoff } from '@zelto/core-library';
import Decimal from 'decimal.js';
import { balanceConstants } from '@/store/constants/balanceConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppAction } from '@/store/slice';
import type { BalanceEntry } from '@/store/slices/balance';
import type { Rate } from '@/store/slices/rates';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { toDecimalFields } from '../figures';
import { createLatestRequest } from '../latest';
import { load } from '../load';
import { waitForOutcomes } from '../unknownOutcome';
import { createLogoutCheck } from '../userEpoch';
import { hasBalances, loadBalancesTree } from './balancesTreeActions';

const latestRequest = createLatestRequest();

/**
 * Loads the balances, unless they are already being loaded. A refresh that is still running doesn't prevent
 * another load. A background load is always sent: after a payment, the response to an earlier request would
 * be stale.
 */
export const getBalances = (isRefresh = false, { isBackground = false } = {}) =>
  load({
    request: { type: balanceConstants.BALANCE_REQUEST, payload: { isRefresh: isRefresh || isBackground } },
    isBackground,
    before: waitForOutcomes,
    send: (api, signal) => api.get<BalanceEntry[]>(endpoints.balanceUrl, { signal }),
    success: ({ data }) => balanceSuccess(toDecimalFields(data, ['amount', 'pending'])),
    failure: balanceConstants.BALANCE_FAILURE,
    skipIf: ({ balance }) => balance.isLoading && !isBackground,
    latest: latestRequest,
  });

/** Reloads the balances of all accounts. */
export const getVorrelBalance = () => loadBalancesTree(true);

/** Whether the balances and the balances tree have both been loaded. */
const areBalancesLoaded = (state: RootState) => state.balance.success && hasBalances(state);

/**
 * For payments with an unknown outcome. Clears the stored balances at once, since they may be wrong. As soon
 * as every outcome is known, `reload` loads the balances and whatever else has changed. It is repeated until
 * the balances have been loaded.
 */
export const discardAndReloadBalances =
  (reload: () => AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch({ type: balanceConstants.BALANCES_IN_DOUBT });
    if (!(await waitForOutcomes())) return;
    const hasLoggedOut = createLogoutCheck();
    const shouldRetry = () => !hasLoggedOut() && !areBalancesLoaded(getState());
    const backoff = createBackoff();
    await dispatch(reload());
    while (shouldRetry()) {
      await new Promise((resolve) => setTimeout(resolve, backoff.begin()));
      if (shouldRetry()) await dispatch(reload());
    }
  };

export const balanceSuccess = (data: BalanceEntry[]) => ({
  type: balanceConstants.BALANCE_SUCCESS,
  payload: { data },
});

export const balanceVisible = (value: boolean): AppAction => ({
  type: balanceConstants.BALANCE_VISIBLE,
  payload: { value },
});

export const balanceCurrencySelected = (value: string): AppAction => ({
  type: balanceConstants.BALANCE_CURRENCY_SELECTED,
  payload: { value },
});

export const balanceReset = (): AppAction => ({ type: balanceConstants.BALANCE_RESET, payload: {} });

export const filterBalances = async <Entry extends { currency: string }>(list: Entry[], currency: string) =>
  list.find((entry) => entry.currency === currency);

/** NaN if the pair has no rate. */
const getBuyRate = (ticker: string, rates: Rate[]) =>
  new Decimal(rates.find((rate) => rate.ticker === ticker)?.buy_rate ?? Number.NaN);

/** `ticker` is the pair, such as "BTC_ARS". */
export const cryptoToFiat = (amount: Decimal.Value, ticker: string, rates: Rate[]): number =>
  getBuyRate(ticker, rates).times(amount).toNumber();

export const fiatToCrypto = (amount: Decimal.Value, ticker: string, rates: Rate[]): number =>
  new Decimal(amount).dividedBy(getBuyRate(ticker, rates)).toNumber();
