/** The views of the balances screen, which uses only `Summary` and `Wallet`. The values are stored on devices. */
export const EnumBalanceViews = {
  Summary: 'summary',
  Trade: 'trade',
  Defi: 'defi',
  Wallet: 'wallet',
} as const;
export type BalanceView = (typeof EnumBalanceViews)[keyof typeof EnumBalanceViews];

/** Storage key of the view on which the balances screen opens. */
export const KEY_VIEW = '@view_key';

/** Storage key whose value is "true" once the balances screen has shown its introduction on this device. */
export const KEY_BALANCE_PERSIST = '@balanceInfo';
