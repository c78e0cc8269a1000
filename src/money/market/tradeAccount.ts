import { whenMoneyIsCertain } from '@/api/doubt';
import { endpoints } from '@/api/endpoints';
import { createLatest } from '@/api/latest';
import { ApiFailure } from '@/api/request/answer';
import { zeltoTradeConstants } from '@/store/constants/zeltoTradeConstants';
import type { TradeBalance, ZeltoTradeState } from '@/store/slices/zeltoTrade';
import type { AppThunk } from '@/store/store';
import { ACTED_ON, type Reading } from '../readings/readings';
import { doubt, renew } from '../readings/refresh';
import { openGate, tellIfInFront } from './failures';
import { getMyOpenedOrder, isCurrent, load, loadTradeCurrencies, read } from './market';
import { getCurrenciesAmount, getPairOrders, setBalancesFailed } from './tradeActions';

type Currencies = NonNullable<ZeltoTradeState['currenciesInfoZeltoTrade']>;

/** Returns each currency once, with its icon and its name. */
function formatAmountData(currencies: Currencies, balances: TradeBalance[]): TradeBalance[] {
  const first = new Map<string, TradeBalance>();
  for (const balance of balances) {
    const { icon, name = balance.currency_code } = currencies[balance.currency_code] ?? {};
    if (!first.has(balance.currency_code))
      first.set(balance.currency_code, { ...balance, mobile_icon: icon, name });
  }
  return [...first.values()];
}

type ChangeBalances = (held: TradeBalance[]) => TradeBalance[];

const answers = createLatest();
/** The changes that the live market has reported since the balances were requested. */
let newer: ChangeBalances[] | undefined;

/**
 * Applies a change that the live market reports. A response that was requested before may arrive later, so it
 * is changed too.
 */
export const changeBalances =
  (change: ChangeBalances): AppThunk =>
  (dispatch, getState) => {
    newer?.push(change);
    const { currenciesAmount, loadingBalances } = getState().zeltoTrade;
    // Until the first list has loaded, only the pending response can be changed.
    if (!loadingBalances) dispatch(getCurrenciesAmount(change(currenciesAmount)));
  };

export const getCryptoWalletInfo = (): AppThunk<Promise<boolean>> => (dispatch) => {
  dispatch(setBalancesFailed(false));
  const openGateHere = tellIfInFront(openGate);
  const ask = async () => {
    if (!(await dispatch(loadTradeCurrencies()))) throw new ApiFailure();
    await whenMoneyIsCertain();
    const changes: ChangeBalances[] = [];
    newer = changes;
    const balances = await read<TradeBalance[]>(endpoints.balance).finally(() => {
      if (newer === changes) newer = undefined;
    });
    return changes.reduce((held, change) => change(held), balances);
  };
  return dispatch(
    load({
      send: () => answers.ask(ask),
      store: (asked, { currenciesInfoZeltoTrade }) =>
        asked.isCurrent
          ? getCurrenciesAmount(formatAmountData(currenciesInfoZeltoTrade ?? {}, asked.answer))
          : undefined,
      tell: (failure) => {
        dispatch(setBalancesFailed(true));
        openGateHere(failure);
      },
    }),
  );
};

/** The balances of the trading account. The live market changes them too. */
export const tradeAccount: Reading = {
  stateOf: ({ zeltoTrade: { loadingBalances, haveBalancesFailed } }) => {
    if (!loadingBalances) return 'known';
    return haveBalancesFailed ? 'failed' : 'loading';
  },
  read: getCryptoWalletInfo,
  failures: [zeltoTradeConstants.SET_BALANCES_FAILED_ZELTO_TRADE],
  freshFor: ACTED_ON,
};

/**
 * Loads a pair's open orders again after a change. If that fails, the old list is dropped: it would lack the
 * new order, or contain one that has ended.
 */
const readPairOrdersAgain =
  (pairCode: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isRead = await dispatch(getMyOpenedOrder(pairCode, { isQuiet: true }));
    if (!isRead && isCurrent(pairCode, getState().zeltoTrade)) dispatch(getPairOrders(null));
  };

/** Loads the customer's open orders of a pair and their trading balances again after a change. */
export const readOrdersAgain =
  (pairCode: string): AppThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all([dispatch(readPairOrdersAgain(pairCode)), renew(tradeAccount)]);

/** Does the same after an order whose response was lost, once its outcome is known. */
export const readOrdersInDoubt =
  (pairCode: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await doubt(tradeAccount);
    await dispatch(readPairOrdersAgain(pairCode));
  };
