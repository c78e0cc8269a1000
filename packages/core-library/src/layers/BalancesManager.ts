interface Summary {
  total_fiat?: string;
  total_reference_currency?: string;
}

interface CurrencyRow {
  amount?: string;
  amount_fiat?: string;
  amount_reference?: string;
  currency: string;
  currency_name: string;
  locked_amount?: string;
}

export interface BalanceTreeNode {
  kind: string;
  name: string;
  label: string;
  success: boolean;
  config: unknown;
  summary: Summary;
  currencies: readonly CurrencyRow[];
  children: readonly BalanceTreeNode[];
}

export interface BalancesResponse {
  config: unknown;
  summary: Summary;
  children: readonly BalanceTreeNode[];
}

/** The products known so far; the server may send others. */
type Product = 'wallet' | 'trade' | 'defi';

/** Products whose key differs from the server's name. */
const PRODUCT_KEYS: Readonly<Record<string, string>> = { qz_wallet: 'wallet', vex_marq: 'trade' };

const parseAmount = (text: string | undefined) => Number.parseFloat(text ?? '');

function transformSummary(summary: Summary) {
  return {
    totalFiat: parseAmount(summary.total_fiat),
    totalReferenceCurrency: parseAmount(summary.total_reference_currency),
  };
}

function transformProduct({ currencies, summary, ...product }: BalanceTreeNode) {
  return {
    ...product,
    summary: transformSummary(summary),
    currencies: currencies.map((row) => ({
      amount: parseAmount(row.amount),
      amountFiat: parseAmount(row.amount_fiat),
      amountReference: parseAmount(row.amount_reference),
      currency: row.currency,
      currencyName: row.currency_name,
      lockedAmount: parseAmount(row.locked_amount),
    })),
  };
}

/** One balance. The host application decides which fields it has. */
export class Balance {}

export class Balances {
  balances: Balance[] = [];
}

/** Converts the back end's tree of balances: amounts become numbers, and each product becomes a property. */
export function balanceWalletTransformData(response: BalancesResponse) {
  const productEntries = response.children.map((child) => [
    PRODUCT_KEYS[child.name] ?? child.name,
    transformProduct(child),
  ]);
  return {
    config: response.config,
    summary: transformSummary(response.summary),
    ...(Object.fromEntries(productEntries) as Partial<Record<Product, ReturnType<typeof transformProduct>>>),
  };
}

type TransformedBalances = ReturnType<typeof balanceWalletTransformData>;

export interface BalancesFailure {
  detail: string;
  code: string;
}

export interface BalancesState {
  loading: boolean;
  loaded: boolean;
  error: boolean;
  logs: { error: BalancesFailure | null };
  data: Partial<TransformedBalances>;
}

export const balancesInitialState: BalancesState = {
  loading: false,
  loaded: false,
  error: false,
  logs: { error: null },
  data: {},
};

export const TYPES_BALANCES = {
  FETCH_BALANCES: 'FETCH_BALANCES',
  FETCH_BALANCES_SUCCESS: 'FETCH_BALANCES_SUCCESS',
  FETCH_BALANCES_FAILURE: 'FETCH_BALANCES_FAILURE',
} as const;

export const balancesActions = {
  fetchBalances: () => ({ type: TYPES_BALANCES.FETCH_BALANCES }),
  fetchBalancesSuccess: (response: BalancesResponse) => ({
    type: TYPES_BALANCES.FETCH_BALANCES_SUCCESS,
    payload: response,
  }),
  fetchBalancesFailure: (failure: BalancesFailure) => ({
    type: TYPES_BALANCES.FETCH_BALANCES_FAILURE,
    payload: failure,
  }),
};

type BalancesAction = ReturnType<(typeof balancesActions)[keyof typeof balancesActions]>;

export function balancesStore(
  state: BalancesState = balancesInitialState,
  action: BalancesAction,
): BalancesState {
  switch (action.type) {
    case TYPES_BALANCES.FETCH_BALANCES:
      return { ...state, loading: true, error: false, logs: { error: null } };
    case TYPES_BALANCES.FETCH_BALANCES_SUCCESS:
      return { ...balancesInitialState, loaded: true, data: balanceWalletTransformData(action.payload) };
    case TYPES_BALANCES.FETCH_BALANCES_FAILURE: {
      const { detail, code } = action.payload;
      return { ...state, loading: false, loaded: true, error: true, logs: { error: { detail, code } } };
    }
    default:
      return state;
  }
}

/** The names under which host applications use the parts of this layer. */
export { balancesActions as BalancesActions, balancesStore as BalancesStore };
export const BalancesUtils = { balanceWalletTransformData };
