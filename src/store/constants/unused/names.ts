import type { Translate } from '@/lib/core/host';

export const names = {
  APP_STATES: { INACTIVE: 'inactive', ACTIVE: 'active', BACKGROUND: 'background' },
  SESSION_AUTHENTICATED: 'authenticated',
  SESSION_UNAUTHENTICATED: 'unauthenticated',
  /** Names of the tabs, which are in `menuTabsConfig.tsx`. */
  TAB_NAVIGATION_HOME: 'home',
  TAB_NAVIGATION_MY_WALLET: 'my_wallet',
  TAB_NAVIGATION_PRODUCTS: 'products',
  TAB_NAVIGATION_ACTIVITY: 'activity',
  TAB_NAVIGATION_PROFILE: 'profile',
  CONTENT_DASHBOARD: 'dashboard',
  CONTENT_COMMUNITY: 'community',
  COINDESK: 'coindesk',
  COINDESK_NEW: 'new',
  /** Heights of a collapsing header. */
  HEADER_MAX_HEIGHT: 300,
  HEADER_MIN_HEIGHT: 80,
  VALIDATION_FIFTEEN_DAYS_PUSH_ACTION: 'VALIDATION_FIFTEEN_DAYS_PUSH_ACTION',
  EVENTS_FOR_SEGMENT: {
    HOME_MODAL_BALANCE: 'HomeModalBalance',
    PERSONAL_DATA: 'PersonalData',
    HOME_MODAL_PLUS_SLIDE_UP: 'HomeModalPlusSlideUp',
    PROMOTIONS_MODAL_SETTINGS: 'PromotionsModalSettings',
  },
  /** Code of the terms of a reward campaign. */
  ZELTO_QATAR_TYC_ID: 'global_wallet_tyc_zlt_qatar',
  DASHBOARD_BUY_SELL_MODAL: 'dashboard_buy_sell_select_crypto',
  MODAL_IMAGEN_POSITION_TOP: 'TOP',
  MODAL_IMAGEN_POSITION_CENTER: 'CENTER',
  /** Indexes in `CATEGORY_OPTIONS`. */
  CATEGORY_ACCOUNT_CONFIG: 0,
  CATEGORY_LIMITS_AND_FEES: 2,
} as const;

/** Categories of a support ticket. The back end sends those that the form offers. */
export const CATEGORY_OPTIONS = (t: Translate): string[] => [
  t('account_configuration'),
  t('account_activation'),
  t('limits_and_fees'),
  t('load_balance'),
];

export const SUB_CATEGORY_OPTIONS = (t: Translate): string[] => [
  t('mercadopago'),
  t('rapipago'),
  t('bank_transfer'),
  t('pagofacil'),
];
