/** Widgets that the server's layout can contain. Those without an entry in the registry are ignored. */
export const ModuleName = {
  Card: 'card',
  Banner: 'banner',
  Balance: 'balance',
  Rates: 'rates',
  Defi: 'defi',
  Trade: 'trade',
  Buy: 'buy_crypto',
  Swap: 'swap',
  Alert: 'alert',
  OrdersTrade: 'orderstrade',
  Quotes: 'quotes',
  SwapStables: 'swap_stablecoins',
  SavingAccountsGraph: 'saving_accounts_graph',
  DefiTopProtocols: 'defi_top_protocols',
  Quessa: 'quessa',
  Halving: 'halving',
  Activity: 'activity',
  Operations: 'operations',
  Referrals: 'referrals',
  TotalBalance: 'total_balance',
} as const;
export type ModuleName = (typeof ModuleName)[keyof typeof ModuleName];

export const ModulesSize = {
  XSmall: 'xsmall',
  Small: 'small',
  Medium: 'medium',
  Large: 'large',
  Adapted: 'adapted',
  Banner: 'banner',
  NoCard: 'NoCard',
} as const;

/** Why a widget has nothing to show, as reported to analytics. */
export const ModuleErrorTypes = {
  Backend: 'backend',
  Connection: 'connection',
  Unexpected: 'unexpected',
} as const;

export interface WidgetProps {
  /** True for a moment after the customer has pulled to refresh. */
  refreshData: boolean;
  /** The widget's own settings, as the server sends them. */
  config?: Record<string, unknown>;
  /** The index of its row. */
  position: number;
  size: string;
}
