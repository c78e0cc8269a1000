import { endpoints } from '@/api/endpoints';
import { currentUserEpoch } from '@/api/userEpoch';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { getToastNorvela } from '@/app/shared/toast';
import { zeltoTradeConstants } from '@/store/constants/zeltoTradeConstants';
import type { PairSummary, TradeCurrencyInfo } from '@/store/slices/zeltoTrade';
import type { AppDispatch, AppThunk } from '@/store/store';
import { serviceRequest, TradeFailure } from './serviceRequest';

/** The back end has never seen this customer's identity. */
const NEEDS_VALIDATION = 40102;
const VALIDATION_GATE = 'ZeltoTradeCompleteValidation';

interface Answer<Data> {
  data: Data;
}

type CryptoMetadata = Pick<TradeCurrencyInfo, 'code' | 'categories'> & {
  assets?: { icons?: { mobile?: string } };
};

/** Sends customers whom the market doesn't know yet to their validation, and tells the others what went wrong. */
function presentFailure(dispatch: AppDispatch, failure: unknown): void {
  if (!(failure instanceof TradeFailure)) return;
  if (failure.data.error_code === NEEDS_VALIDATION && isOffered(VALIDATION_GATE)) {
    openRoute({ name: VALIDATION_GATE, params: { err: failure.data } });
  } else if (failure.data.message) {
    dispatch(getToastNorvela(dispatch, { textToast: failure.data.message }));
  }
}

/** What the market knows of its currencies, kept for all its screens. */
export const loadTradeCurrencies = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (getState().zeltoTrade.currenciesInfoZeltoTrade) return;
  try {
    const [currencies, metadata] = await Promise.all([
      serviceRequest<Answer<TradeCurrencyInfo[]>>('GET', endpoints.currenciesCountry),
      serviceRequest<Answer<CryptoMetadata[]>>('GET', endpoints.cryptoMetadata),
    ]);
    const described = new Map(metadata.data.map((entry) => [entry.code, entry]));
    const currenciesData = Object.fromEntries(
      currencies.data.map((currency) => {
        const { assets, categories = [] } = described.get(currency.code) ?? {};
        return [currency.code, { ...currency, icon: assets?.icons?.mobile, categories }];
      }),
    );
    dispatch({ type: zeltoTradeConstants.GET_CURRENCIES_ZELTO_TRADE, payload: { currenciesData } });
  } catch (failure) {
    presentFailure(dispatch, failure);
  }
};

/** The pairs that the customer has marked. After a failure those that are known stay. */
export const loadFavoritePairs = (): AppThunk<Promise<void>> => async (dispatch) => {
  const epoch = currentUserEpoch();
  try {
    const { data: favoritePairs } = await serviceRequest<Answer<string[]>>('GET', endpoints.favoritesPair);
    if (epoch !== currentUserEpoch()) return;
    dispatch({ type: zeltoTradeConstants.ZELTO_TRADE_FAVORITES, payload: { favoritePairs } });
  } catch (failure) {
    presentFailure(dispatch, failure);
  }
};

type Currencies = Record<string, TradeCurrencyInfo>;

/** A pair as the server sends it names its currencies by their codes alone. */
export type NamedPair = Omit<PairSummary, 'pair'> & {
  pair: Omit<PairSummary['pair'], 'base' | 'quote'> & { base: string; quote: string };
};

/** Every pair with its last day. */
export async function fetchPairsSummary(): Promise<NamedPair[]> {
  const { data } = await serviceRequest<Answer<NamedPair[]>>('GET', endpoints.marketSummary);
  return data;
}

/** The pair with all that the market knows of its currencies. */
export function describePair(summary: NamedPair, currencies: Currencies): PairSummary | undefined {
  const base = currencies[summary.pair.base];
  const quote = currencies[summary.pair.quote];
  return base && quote && { ...summary, pair: { ...summary.pair, base, quote } };
}
