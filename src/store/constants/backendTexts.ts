import { addressConstants } from './addressConstants';
import { balanceConstants } from './balanceConstants';
import { balanceWalletConstants } from './balanceWalletConstants';
import { bankAccountsConstants } from './bankAccountsConstants';
import { cardConstants } from './cardConstants';
import { cepConstants } from './cepConstants';
import { contactsConstants } from './contactsConstants';
import { contentConstants } from './contentConstants';
import { cvuConstants } from './cvuConstants';
import { DefiOperationsConstants } from './defiOperationsConstants';
import { TYPES } from './defiTypes';
import { homeModulesConstants } from './homeModulesConstants';
import { limitsConstants } from './limitsConstants';
import { payConstants } from './payConstants';
import { promotionConstants } from './promotionConstants';
import { provincesConstants } from './provincesConstants';
import { ratesCategoriesConstants } from './ratesCategoriesConstants';
import { ratesConstants } from './ratesConstants';
import { remindersConstants } from './remindersConstants';
import { tagConstants } from './tagConstants';
import { transactionsConstants } from './transactionsConstants';
import { translatesConstants } from './translatesConstants';
import { twoFactorConstants } from './twoFactorConstants';
import { UmaServicesKeys } from './umaServices';
import { validationConstants } from './validationConstants';
import { zeltoBankAccountsConstants } from './zeltoBankAccountsConstants';
import { zendeskConstants } from './zendeskConstants';
import { ZLTConstants } from './zltConstants';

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

/**
 * Keys of requests for which a server error shows no alert. Their screens show the error in place of the
 * missing data or work without the data. Answers to the identity check are kept until the back end has
 * received them. An alert would repeat the error or interrupt a customer who can continue.
 */
export const TOLD_IN_PLACE: readonly string[] = [
  balanceConstants.BALANCE_REQUEST,
  balanceWalletConstants.GET_BALANCES_WALLET_REQUEST,
  cepConstants.REQUEST_GET_CEP,
  contactsConstants.FREQUENT_CONTACTS,
  contentConstants.CONTENT_REQUEST,
  cvuConstants.CVU_REQUEST,
  DefiOperationsConstants.OPERATIONS_REQUEST,
  homeModulesConstants.REQUEST_HOME_MODULES,
  limitsConstants.LIMITS_REQUEST,
  payConstants.READ_ID_REQUEST,
  provincesConstants.REQUEST_GET_PROVINCES,
  ratesCategoriesConstants.CATEGORIES_REQUEST,
  ratesConstants.RATES_REQUEST,
  remindersConstants.REMINDERS_REQUEST,
  transactionsConstants.GET_TRANSACTIONS,
  twoFactorConstants.REQUEST_GET_METHODS,
  validationConstants.REQUEST_FINISH_VALIDATION,
  validationConstants.REQUEST_PUT_ACCOUNT_VALIDATION,
  validationConstants.REQUEST_SEND_CODE_PHONE,
  validationConstants.SET_ESTIMATED_TIME,
  zeltoBankAccountsConstants.ZELTO_BANK_ACCOUNTS_REQUEST,
  zendeskConstants.REQUEST_GET_CATEGORIES,
  ZLTConstants.ZLT_REQUEST,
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
