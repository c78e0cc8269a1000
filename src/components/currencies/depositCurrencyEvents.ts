export const DepositCurrencySelectorEvents = {
  SelectProfileDepositCurrency: 'select_profile_deposit_currency',
  SelectCashInDepositCurrency: 'select_cash_in_deposit_currency',
  SelectModalDepositCurrencyOption: 'select_modal_deposit_currency_option',
} as const;

/** The name under which the chosen currency travels. */
export const DepositCurrencySelectorEventsParams = { CurrencySelect: 'currency_selected' } as const;
