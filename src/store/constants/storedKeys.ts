import { LANGUAGE_KEY } from './languages';

/** Keys in plain storage for what screens remember on this device, for example that a notice was shown. */
export const storedKeys = {
  CREDIT_MODAL_KEY: 'CREDIT_MODAL',
  SWAP_MODAL_KEY: 'SWAP_MODAL',
  TERMS_ITEM_KEY: 'INVEST_TERMS',
  /** Holds a flag for each user name. */
  CVU_ADVERTISEMENT_KEY: 'CVU_ADVERTISEMENT',
  CVU_ADVERTISEMENT_MODAL_KEY: 'CVU_ADVERTISEMENT_MODAL',
  INVESTMENTS_MODAL_KEY: 'INVESTMENTS_MODAL',
  ZELTO_QR_MODAL_KEY: 'ZELTO_QR_MODAL',
  /** "true" once the introduction to the social feed was seen. */
  LENS_ONBOARDING_KEY: 'LENS_ONBOARDING_KEY',
  /** How often the Mexican bank-transfer notice was shown. */
  BANK_TRANSFER_MODAL_KEY: 'BANK_TRANSFER_MODAL_KEY',
  ZELTO_QATAR_MODAL_KEY: 'ZELTO_QATAR_MODAL_KEY',
  /** Whether the user has agreed to the processing of their data. */
  CONSENT_KEY: '@isUserDataPermissions',
  /** Payments whose response hasn't arrived yet. */
  PAYMENTS_KEY: '@paymentsUnderWay',
} as const;

/**
 * Keys in plain storage that a logout keeps, besides the persisted state: some notices that were shown, the
 * language, and the payments in progress, which must not be sent twice.
 */
export const ASYNC_PERSISTED_KEYS: readonly string[] = [
  storedKeys.CREDIT_MODAL_KEY,
  storedKeys.SWAP_MODAL_KEY,
  storedKeys.TERMS_ITEM_KEY,
  storedKeys.CVU_ADVERTISEMENT_KEY,
  storedKeys.CVU_ADVERTISEMENT_MODAL_KEY,
  storedKeys.INVESTMENTS_MODAL_KEY,
  storedKeys.ZELTO_QR_MODAL_KEY,
  storedKeys.LENS_ONBOARDING_KEY,
  storedKeys.PAYMENTS_KEY,
  '@balanceInfo',
  LANGUAGE_KEY,
  'KEY_SHOW_COACHMARK_FIRST_MODAL',
];
