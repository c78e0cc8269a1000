export interface RateRecord {
  /** Base and quote ticker with "_" between them. */
  ticker: string;
  buy_rate: string;
  sell_rate: string;
  variation: string;
}

export interface RatesState {
  loading: boolean;
  loaded: boolean;
  error: boolean;
  rates: readonly RateRecord[];
}

interface HostState {
  library: { rates?: RatesState };
}

export class Rate implements RateRecord {
  ticker: string;
  buy_rate: string;
  sell_rate: string;
  variation: string;

  constructor(record: Partial<RateRecord> = {}) {
    this.ticker = record.ticker || '';
    this.buy_rate = record.buy_rate || '0.0';
    this.sell_rate = record.sell_rate || '0.0';
    this.variation = record.variation || '0.0';
  }

  getCurrencyPair(): string[] {
    return this.ticker.split('_');
  }

  getBuyRate(): string {
    return this.buy_rate;
  }

  getSellRate(): string {
    return this.sell_rate;
  }

  getVariation(): string {
    return this.variation;
  }
}

function findRate(rates: readonly RateRecord[], ticker: string): RateRecord {
  return rates.find((rate) => rate.ticker === ticker) ?? new Rate();
}

const isFilledString = (value: unknown): value is string => typeof value === 'string' && value.trim() !== '';

/** Positions in the ticker of a pair, such as "BTC_ARS". */
const BASE = 0;
const QUOTE = 1;

function filterRates(
  rates: readonly RateRecord[],
  position: typeof BASE | typeof QUOTE,
  currency: unknown,
): readonly RateRecord[] {
  if (!isFilledString(currency)) return [];
  return rates.filter((rate) => rate.ticker.split('_')[position] === currency);
}

export const ratesInitialState: RatesState = { loading: false, loaded: false, error: false, rates: [] };

/** Rates held by the caller itself, without a store. */
export class RateLayer {
  state: RatesState;

  constructor(rates: readonly RateRecord[] = []) {
    this.state = { ...ratesInitialState, loaded: rates.length > 0, rates };
  }

  clone(rates: readonly RateRecord[]): RateLayer {
    const layer = new RateLayer();
    layer.loadRatesFulfilled(rates);
    return layer;
  }

  getRates(): readonly RateRecord[] {
    return this.state.rates;
  }

  /** Updates the prices of the pairs in this layer. Updates of other pairs are ignored. */
  updateRates(updates: readonly RateRecord[]): void {
    const rates = this.state.rates.map((rate) => {
      const update = updates.find((candidate) => candidate.ticker === rate.ticker);
      return update ? { ...rate, sell_rate: update.sell_rate, buy_rate: update.buy_rate } : rate;
    });
    this.updateState({ rates });
  }

  shouldRenderRates(): boolean {
    return this.state.loaded && !this.state.loading;
  }

  getRateByTicker(ticker: string): RateRecord {
    return findRate(this.state.rates, ticker);
  }

  getAllTickers(): string[] {
    return this.state.rates.map((rate) => rate.ticker);
  }

  getRatesByOrigin(base: unknown): readonly RateRecord[] {
    return filterRates(this.state.rates, BASE, base);
  }

  updateState(partial: Partial<RatesState>): void {
    this.state = { ...this.state, ...partial };
  }

  loadRates(): void {
    this.updateState({ loading: true });
  }

  loadRatesRejected(): void {
    this.updateState({ loading: false, loaded: true, error: true });
  }

  loadRatesFulfilled(rates: readonly RateRecord[]): void {
    this.updateState({ loading: false, loaded: true, rates });
  }

  updateSocketRates(rates: readonly RateRecord[]): void {
    this.updateState({ rates });
  }
}

export const TYPES_RATES = {
  LOAD_RATES: 'LOAD_RATES',
  LOAD_RATES_REJECTED: 'LOAD_RATES_REJECTED',
  LOAD_RATES_FULFILLED: 'LOAD_RATES_FULFILLED',
  SOCKET_UPDATE_RATES: 'SOCKET_UPDATE_RATES',
} as const;

export const ratesActions = {
  loadRates: () => ({ type: TYPES_RATES.LOAD_RATES }),
  loadRatesRejected: () => ({ type: TYPES_RATES.LOAD_RATES_REJECTED }),
  loadRatesFulfilled: (rates: readonly RateRecord[]) => ({
    type: TYPES_RATES.LOAD_RATES_FULFILLED,
    payload: rates,
  }),
  updateSocketRates: (rates: readonly RateRecord[]) => ({
    type: TYPES_RATES.SOCKET_UPDATE_RATES,
    payload: rates,
  }),
};

type RatesAction = ReturnType<(typeof ratesActions)[keyof typeof ratesActions]>;

export function ratesStore(state: RatesState = ratesInitialState, action: RatesAction): RatesState {
  switch (action.type) {
    case TYPES_RATES.LOAD_RATES:
      return { ...ratesInitialState, loading: true };
    case TYPES_RATES.LOAD_RATES_REJECTED:
      return { ...state, loading: false, loaded: true, error: true };
    case TYPES_RATES.LOAD_RATES_FULFILLED:
      return { ...ratesInitialState, loaded: true, rates: action.payload };
    case TYPES_RATES.SOCKET_UPDATE_RATES:
      return { ...state, rates: action.payload };
    default:
      return state;
  }
}

const selectRates = (root: HostState): readonly RateRecord[] => root.library.rates?.rates ?? [];

/** Selectors for the root state of a host application that keeps the library's store under `library`. */
export const ratesSelectors = {
  getRates: (root: HostState) => root.library.rates?.rates,
  shouldRenderRates: ({ library: { rates } }: HostState) => Boolean(rates?.loaded && !rates.loading),
  getRateByTicker: (root: HostState, ticker: string) => findRate(selectRates(root), ticker),
  getRateFactory: (ticker: string) => (root: HostState) => findRate(selectRates(root), ticker),
  getAllTickers: (root: HostState) => selectRates(root).map((rate) => rate.ticker),
  getRatesByOriginFactory: (base: unknown) => (root: HostState) => filterRates(selectRates(root), BASE, base),
  getRatesByTargetFactory: (quote: unknown) => (root: HostState) =>
    filterRates(selectRates(root), QUOTE, quote),
  filterRatesByTickersFactory: (tickers: unknown) => (root: HostState) =>
    Array.isArray(tickers) ? selectRates(root).filter((rate) => tickers.includes(rate.ticker)) : [],
  /** Returns the stored rates of those pairs that `getPairs` returns for the ticker. */
  getAvailableRatesFactory:
    (ticker: unknown, getPairs: (ticker: string) => readonly RateRecord[]) => (root: HostState) => {
      const availableTickers = isFilledString(ticker) ? getPairs(ticker).map((pair) => pair.ticker) : [];
      return selectRates(root).filter((rate) => availableTickers.includes(rate.ticker));
    },
};
