import { endpoints } from '@/api/endpoints';
import { createLatestRequest } from '@/api/latest';
import { ApiFailure } from '@/api/request/answer';
import { waitForOutcomes } from '@/api/unknownOutcome';
import { zeltoTradeConstants } from '@/store/constants/zeltoTradeConstants';
import type { TradeBalance, ZeltoTradeState } from '@/store/slices/zeltoTrade';
import type { AppThunk } from '@/store/store';
import { discardAndReload, reloadChanged } from '../resources/refresh';
import { type Resource, SHORT_STALE_TIME } from '../resources/resources';
import { createFailureReporter, openValidationScreen } from './failures';
import { getMyOpenedOrder, isCurrentPair, load, loadTradeCurrencies, read } from './market';
import { getCurrenciesAmount, getPairOrders, setBalancesFailed } from './tradeActions';

type Currencies = NonNullable<ZeltoTradeState['currenciesInfoZeltoTrade']>;

/** Returns the balances with the icons and names of their currencies, and each currency only once. */
function formatAmountData(currencies: Currencies, balances: TradeBalance[]): TradeBalance[] {
  const balancesByCode = new Map<string, TradeBalance>();
  for (const balance of balances) {
    const { icon, name = balance.currency_code } = currencies[balance.currency_code] ?? {};
    if (!balancesByCode.has(balance.currency_code))
      balancesByCode.set(balance.currency_code, { ...balance, mobile_icon: icon, name });
  }
  return [...balancesByCode.values()];
}

type ChangeBalances = (balances: TradeBalance[]) => TradeBalance[];

const balancesRequest = createLatestRequest();
/** The changes that the live market has reported since the running request; undefined if none is running. */
let changesSinceRequest: ChangeBalances[] | undefined;

/**
 * Applies a change that the live market reports to the stored balances. If a request for the balances is
 * running, its response may be older than the change, so the change is applied to the response too.
 */
export const applyBalanceChange =
  (change: ChangeBalances): AppThunk =>
  (dispatch, getState) => {
    changesSinceRequest?.push(change);
    const { currenciesAmount, loadingBalances } = getState().zeltoTrade;
    // Until the first response, there are no stored balances to change.
    if (!loadingBalances) dispatch(getCurrenciesAmount(change(currenciesAmount)));
  };

export const getCryptoWalletInfo = (): AppThunk<Promise<boolean>> => (dispatch) => {
  dispatch(setBalancesFailed(false));
  const reportFailure = createFailureReporter(openValidationScreen);
  const fetchBalances = async () => {
    if (!(await dispatch(loadTradeCurrencies()))) throw new ApiFailure();
    await waitForOutcomes();
    const changes: ChangeBalances[] = [];
    changesSinceRequest = changes;
    const loadedBalances = await read<TradeBalance[]>(endpoints.balance).finally(() => {
      // A newer request has set its own list.
      if (changesSinceRequest === changes) changesSinceRequest = undefined;
    });
    return changes.reduce((balances, change) => change(balances), loadedBalances);
  };
  return dispatch(
    load({
      send: () => balancesRequest.send(fetchBalances),
      store: (result, { currenciesInfoZeltoTrade }) =>
        result.isLatest
          ? getCurrenciesAmount(formatAmountData(currenciesInfoZeltoTrade ?? {}, result.response))
          : undefined,
      onFailure: (failure) => {
        dispatch(setBalancesFailed(true));
        reportFailure(failure);
      },
    }),
  );
};

/** The balances of the trading account. The live market changes them too. */
export const tradeAccountResource: Resource = {
  selectState: ({ zeltoTrade: { loadingBalances, haveBalancesFailed } }) => {
    if (!loadingBalances) return 'success';
    return haveBalancesFailed ? 'error' : 'loading';
  },
  read: getCryptoWalletInfo,
  failures: [zeltoTradeConstants.SET_BALANCES_FAILED_ZELTO_TRADE],
  staleTime: SHORT_STALE_TIME,
};

/**
 * Loads a pair's open orders again after a change. If that fails, the old list is discarded: it would lack
 * the new order, or contain one that has ended.
 */
const reloadPairOrders =
  (pairCode: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSuccess = await dispatch(getMyOpenedOrder(pairCode, { isBackground: true }));
    if (!isSuccess && isCurrentPair(pairCode, getState().zeltoTrade)) dispatch(getPairOrders(null));
  };

/** Loads the customer's open orders of a pair and their trading balances again after a change. */
export const reloadOrders =
  (pairCode: string): AppThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all([dispatch(reloadPairOrders(pairCode)), reloadChanged(tradeAccountResource)]);

/**
 * Like `reloadOrders`, for an order whose response was lost: discards the old balances at once, and loads the
 * new data when the order's outcome is known.
 */
export const discardAndReloadOrders =
  (pairCode: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await discardAndReload(tradeAccountResource);
    await dispatch(reloadPairOrders(pairCode));
  };
