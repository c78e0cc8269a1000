import { createPauses } from '@zelto/core-library';
import Decimal from 'decimal.js';
import { balanceConstants } from '@/store/constants/balanceConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppAction } from '@/store/slice';
import type { BalanceEntry } from '@/store/slices/balance';
import type { Rate } from '@/store/slices/rates';
import type { AppThunk } from '@/store/store';
import { whenMoneyIsCertain } from '../doubt';
import { endpoints } from '../endpoints';
import { inDigits } from '../figures';
import { createLatest } from '../latest';
import { load } from '../load';
import { noteUser } from '../userEpoch';
import { hasBalances, loadBalancesTree } from './balancesTreeActions';

const readings = createLatest();

/**
 * A refresh doesn't hold up the loads after it, and none holds up a quiet one, as after money has moved: what was asked
 * before knows nothing of it.
 */
export const getBalances = (isRefresh = false, { isQuiet = false } = {}) =>
  load({
    request: { type: balanceConstants.BALANCE_REQUEST, payload: { isRefresh: isRefresh || isQuiet } },
    isQuiet,
    before: whenMoneyIsCertain,
    send: (api, signal) => api.get<BalanceEntry[]>(endpoints.balanceUrl, { signal }),
    success: ({ data }) => balanceSuccess(inDigits(data, ['amount', 'pending'])),
    failure: balanceConstants.BALANCE_FAILURE,
    skipIf: ({ balance }) => balance.isLoading && !isQuiet,
    latest: readings,
  });

/** Reads the tree of all accounts again. */
export const getVorrelBalance = () => loadBalancesTree(true);

/** Whether both readings of what the customer has have succeeded. */
const areKnown = (state: RootState) => state.balance.success && hasBalances(state);

/**
 * After money may have moved: the old figures are gone at once, for nobody must take them for the truth. `read` reads the
 * balances again, with whatever else has changed: once that is certain, and until it is known.
 */
export const readBalancesInDoubt =
  (read: () => AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch({ type: balanceConstants.BALANCES_IN_DOUBT });
    if (!(await whenMoneyIsCertain())) return;
    const hasLeft = noteUser();
    const isWanted = () => !hasLeft() && !areKnown(getState());
    const pauses = createPauses();
    await dispatch(read());
    while (isWanted()) {
      await new Promise((resolve) => setTimeout(resolve, pauses.begin()));
      if (isWanted()) await dispatch(read());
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

/** Not a number without a rate. */
const rateOf = (ticker: string, rates: Rate[]) =>
  new Decimal(rates.find((rate) => rate.ticker === ticker)?.buy_rate ?? Number.NaN);

/** `ticker` is the pair, such as "BTC_ARS". */
export const cryptoToFiat = (amount: Decimal.Value, ticker: string, rates: Rate[]): number =>
  rateOf(ticker, rates).times(amount).toNumber();

export const fiatToCrypto = (amount: Decimal.Value, ticker: string, rates: Rate[]): number =>
  new Decimal(amount).dividedBy(rateOf(ticker, rates)).toNumber();
