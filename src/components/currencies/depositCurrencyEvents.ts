export const DepositCurrencySelectorEvents = {
  SelectProfileDepositCurrency: 'select_profile_deposit_currency',
  SelectCashInDepositCurrency: 'select_cash_in_deposit_currency',
  SelectModalDepositCurrencyOption: 'select_modal_deposit_currency_option',
} as const;

/** Name of the event parameter that holds the chosen currency. */
export const DepositCurrencySelectorEventsParams = { CurrencySelect: 'currency_selected' } as const;
