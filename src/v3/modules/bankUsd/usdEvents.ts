export const BankAccountModalEvents = {
  ViewModalDepositUsd: 'view_modal_deposit_usd',
  SelectoModalDepositUsdContinue: 'select_modal_deposit_usd_continue',
  SelectModalDepositUsdTycContinue: 'select_modal_deposit_usd_tyc_continue',
} as const;

export const BankAccountCreateEvents = {
  ViewDepositUsdPayment: 'view_deposit_usd_payment',
  SelectDepositUsdPaymentContinue: 'select_deposit_usd_payment_continue',
  SelectDepositUsdPaymentCancel: 'select_deposit_usd_payment_cancel',
} as const;

export const BankAccountDetailsEvents = {
  ViewDepositUsdAccount: 'view_deposit_usd_account',
  SelectDepositUsdAccountCopy: 'select_deposit_usd_account_copy',
} as const;

export const ErrorEvents = {
  ViewDepositUsdError: 'view_deposit_usd_error',
  SelectDepositUsdErrorContinue: 'select_deposit_usd_error_continue',
  SelectDepositUsdErrorHome: 'select_deposit_usd_error_home',
} as const;

export const TimeoutEvents = {
  ViewDepositUsdInProcess: 'view_deposit_usd_in_process',
  SelectDepositUsdInProcessHome: 'select_deposit_usd_in_process_home',
  SelectDepositUsdInProcessProfile: 'select_deposit_usd_in_process_profile',
} as const;

export const DepositEvents = {
  SelectDepositUsdPaymentCashIn: 'select_deposit_usd_payment_cash_in',
  SelectDepositUsdPaymentSwap: 'select_deposit_usd_payment_swap',
  SelectDepositUsdPaymentHome: 'select_deposit_usd_payment_home',
} as const;

export const RiskEvents = {
  ViewDepositUsdInRisk: 'view_deposit_usd_in_risk',
  SelectDepositUsdInRiskHome: 'select_deposit_usd_in_risk_home',
  SelectDepositUsdInRiskProfile: 'select_deposit_usd_in_risk_profile',
} as const;
