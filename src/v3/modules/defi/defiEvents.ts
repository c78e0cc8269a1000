import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import type { DefiInvestment } from '@/store/slices/defi';

export const DefiEventName = {
  VIEW_DEFI_HOME: 'view_defi_home',
  VIEW_DEFI_INVESTMENT_DETAIL: 'view_defi_investment_crypto_protocol',
  VIEW_DEFI_INVESTMENT_DETAIL_DEPOSIT: 'view_defi_investment_crypto_protocol_deposit',
  VIEW_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONFIRM: 'view_defi_investment_crypto_protocol_deposit_confirm',
  VIEW_DEFI_INVESTMENT_DETAIL_WITHDRAWAL: 'view_defi_investment_crypto_protocol_withdrawal',
  VIEW_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONFIRM: 'view_defi_investment_crypto_protocol_withdrawal_confirm',
  SELECT_DEFI_HOME_ALL_OPPORTUNITIES: 'select_defi_home_all_opportunities',
  SELECT_DEFI_HOME_LEARN: 'select_defi_home_learn',
  SELECT_DEFI_INVESTMENT_DETAIL: 'select_defi_investment_detail',
  SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_ALL_BALANCE:
    'select_defi_investment_crypto_protocol_deposit_allbalance',
  SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_ALL_BALANCE:
    'select_defi_investment_detail_withdrawal_all_balance',
  SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONTINUE: 'select_defi_investment_crypto_protocol_deposit_continue',
  SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONTINUE:
    'select_defi_investment_crypto_protocol_withdrawal_continue',
  SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONFIRM_CONTINUE:
    'select_defi_investment_crypto_protocol_deposit_confirm_continue',
  SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONFIRM_CONTINUE:
    'select_defi_investment_crypto_protocol_withdrawal_confirm_continue',
  SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONFIRM_CANCEL:
    'select_defi_investment_crypto_protocol_deposit_confirm_cancel',
  SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONFIRM_CANCEL:
    'select_defi_investment_crypto_protocol_withdrawal_confirm_cancel',
  SELECT_DEFI_INVESTMENT_DETAIL_MOVEMENTS: 'select_defi_investment_crypto_protocol_movements',
  SELECT_DEFI_INVESTMENT_DETAIL_BUY: 'select_defi_investment_crypto_protocol_buy',
  SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT: 'select_defi_investment_crypto_protocol_deposit',
  SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL: 'select_defi_investment_crypto_protocol_withdrawal',
  SELECT_DEFI_INVESTMENT_MOVEMENTS: 'select_defi_investment_movements',
  SELECT_DEFI_OPPORTUNITIES: 'select_defi_opportunities',
  SELECT_DEFI_EARNING: 'select_defi_earnings',
  SELECT_DEFI_INVESTMENT: 'select_defi_investment',
  SELECT_DEFI_INVESTMENT_CRYPTO_CONTINUE: 'select_defi_investment_crypto_continue',
  /** A view event, despite the `SELECT` in its name. */
  SELECT_DEFI_INVESTMENT_CRYPTO: 'view_defi_investment_crypto',
} as const;

/**
 * The analytics events of deposits and withdrawals. `amount` is the name of the event parameter for the
 * amount.
 */
export const movementEvents = {
  deposit: {
    view: DefiEventName.VIEW_DEFI_INVESTMENT_DETAIL_DEPOSIT,
    all: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_ALL_BALANCE,
    next: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONTINUE,
    viewConfirm: DefiEventName.VIEW_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONFIRM,
    confirm: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONFIRM_CONTINUE,
    cancel: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT_CONFIRM_CANCEL,
    amount: 'deposit_crypto',
  },
  withdrawal: {
    view: DefiEventName.VIEW_DEFI_INVESTMENT_DETAIL_WITHDRAWAL,
    all: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_ALL_BALANCE,
    next: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONTINUE,
    viewConfirm: DefiEventName.VIEW_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONFIRM,
    confirm: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONFIRM_CONTINUE,
    cancel: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL_CONFIRM_CANCEL,
    amount: 'withdrawal_crypto',
  },
} as const;

interface DefiEvent {
  name: string;
  type: 'track' | 'view';
  params?: Record<string, unknown>;
}

export const logDefiEvent = ({ name, type, params }: DefiEvent): void =>
  logEvent(type === 'track' ? actionEvent(name, params) : viewEvent(name, params));

/** Formats an amount that the customer has typed: events contain it with a decimal comma. */
export const formatEventAmount = (amount: string): string => amount.replace('.', ',');

/** Event parameters with the protocol, the coin, and what the customer has invested there. */
export const getInvestmentEventParams = (crypto: string, protocol: string, investment?: DefiInvestment) => ({
  protocol: protocol.toUpperCase(),
  crypto_currency: crypto,
  total_usd: investment?.usd_amount ?? 0,
  total_crypto: investment?.crypto_amount ?? 0,
});
