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

/** Each currency once, with its picture and its name. */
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
/** What news have made of the balances since they were asked for. */
let newer: ChangeBalances[] | undefined;

/** For news, which may overtake an answer from before them: that is changed, too. */
export const changeBalances =
  (change: ChangeBalances): AppThunk =>
  (dispatch, getState) => {
    newer?.push(change);
    const { currenciesAmount, loadingBalances } = getState().zeltoTrade;
    // Before the first list there is nothing else that they could change.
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

/** What the customer has on the trading account. The live market writes it, too. */
export const tradeAccount: Reading = {
  stateOf: ({ zeltoTrade: { loadingBalances, haveBalancesFailed } }) => {
    if (!loadingBalances) return 'known';
    return haveBalancesFailed ? 'failed' : 'loading';
  },
  read: getCryptoWalletInfo,
  failures: [zeltoTradeConstants.SET_BALANCES_FAILED_ZELTO_TRADE],
  freshFor: ACTED_ON,
};

/** A list from before a change would lack the new order, or hold one that is over. */
const readPairOrdersAgain =
  (pairCode: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isRead = await dispatch(getMyOpenedOrder(pairCode, { isQuiet: true }));
    if (!isRead && isCurrent(pairCode, getState().zeltoTrade)) dispatch(getPairOrders(null));
  };

/** What a change has made of the customer's open orders of a pair, and of what they have. */
export const readOrdersAgain =
  (pairCode: string): AppThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all([dispatch(readPairOrdersAgain(pairCode)), renew(tradeAccount)]);

/** The same after an order whose answer was lost, once it is known what has become of it. */
export const readOrdersInDoubt =
  (pairCode: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await doubt(tradeAccount);
    await dispatch(readPairOrdersAgain(pairCode));
  };
