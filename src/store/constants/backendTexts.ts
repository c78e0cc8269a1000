import { addressConstants } from './addressConstants';
import { bankAccountsConstants } from './bankAccountsConstants';
import { cardConstants } from './cardConstants';
import { TYPES } from './defiTypes';
import { payConstants } from './payConstants';
import { promotionConstants } from './promotionConstants';
import { tagConstants } from './tagConstants';
import { transactionsConstants } from './transactionsConstants';
import { translatesConstants } from './translatesConstants';
import { UmaServicesKeys } from './umaServices';

/**
 * Failures for which no alert is shown, because the caller shows them itself or they don't matter to the
 * customer. An entry is either an error text of the server, which must match exactly, or a request key.
 */
export const BACKEND_IGNORED_ERRORS: readonly string[] = [
  'Invalid two factor token',
  'You are not the owner of the validation',
  'Cant start a new validation.',
  'default device is not configured',
  promotionConstants.PROCESS_PROMOCODE_REQUEST,
  translatesConstants.GET_TRANSLATES_REQUESTS,
  payConstants.PAY_TRANSACTION_REQUEST,
  cardConstants.DASHBOARD_REQUEST,
  cardConstants.ACTIVATE_CARD_REQUEST,
  cardConstants.CARD_CHANGE_PIN_REQUEST,
  cardConstants.CREATE_PHYSICAL_CARD_REQUEST,
  cardConstants.PAUSE_CARD_REQUEST,
  cardConstants.CARD_BASIC_INFO_REQUEST,
  cardConstants.CARD_DETAILS_REQUEST,
  cardConstants.SELECT_CURRENCY_REQUEST,
  cardConstants.READ_BALANCES_REQUEST,
  cardConstants.CREATE_USER_REQUEST,
  cardConstants.CREATE_VIRTUAL_CARD_REQUEST,
  cardConstants.CHANGE_CURRENCY_REQUEST,
  tagConstants.EDIT_ZELTO_TAG,
  TYPES.GET_TERMS_AND_CONDITIONS_REQUEST,
  TYPES.GET_PROVIDERS_REQUEST,
  TYPES.GET_INVESTMENTS_REQUEST,
  TYPES.GET_MOVEMENTS_LIST_REQUEST,
  transactionsConstants.CREATE_TRANSACTION_REQUEST,
  addressConstants.ADDRESS_NETWORKS_REQUEST,
  addressConstants.ADDRESS_REQUEST,
  UmaServicesKeys.CREATE_PROMISE_UMA_SERVICE,
  UmaServicesKeys.CREATE_TXN_UMA_SERVICE,
  UmaServicesKeys.VERIFY_UMA_TAG_SERVICE,
  bankAccountsConstants.BANK_ACCOUNTS_REQUEST,
];

/** Texts by which a refused request is recognised, in the response or in the request's address. */
export const refusals = {
  LIMIT_EXCEEDED: 'limit exceeded',
  ACCOUNT_REWARS: 'account-rewards',
  ALERT_BALANCE_ERROR: 'account balance is not enough',
} as const;

/** Headers of the login and the sign-up, and other conventions of requests. */
export const requestConventions = {
  X_EMAIL_ACCESS: 'x-email-access',
  X_EMAIL_WITH_CODE: 'x-email-with-code',
  X_ZELTO_OTP: 'x-zelto-otp',
  /** Value of the three headers above. */
  REQUIRED: 'required',
  REFERRAL_HEADER: 'Referral-Code',
  RSA256: 'RS256',
  /** Mode of a load that sends no request if its slice already holds data. */
  LAZY_FETCH: 'LAZY_FETCH',
} as const;
