/** The views of the balances screen. The values are stored on devices. */
export const EnumBalanceViews = {
  Summary: 'summary',
  Trade: 'trade',
  Defi: 'defi',
  Wallet: 'wallet',
} as const;
export type BalanceView = (typeof EnumBalanceViews)[keyof typeof EnumBalanceViews];

/** Where the device keeps the view that the balances screen opens on. */
export const KEY_VIEW = '@view_key';

/** "true" once the balances screen has explained itself on this device. */
export const KEY_BALANCE_PERSIST = '@balanceInfo';
