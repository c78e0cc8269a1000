/** Keys of the remote configuration. */
export const remoteKeys = {
  RC_CBU_MODAL_UPDATE_ENABLED: 'CBU_modal_update_enabled',
  RC_CBU_MODAL_UPDATE_CONFIRMATION_ENABLED: 'CBU_modal_update_confirmation_enabled',
  RC_CVU_ENABLED: 'cvu_enabled',
  RC_SECTION_LIMITS: 'section_limits',
  RC_IN_APP_RATING: 'in_app_rating',
  RC_MODAL_MAINTENANCE: 'modal_maintenance_enabled',
  WOOTRIC_ENABLED: 'wootric_enabled',
  RC_EARN_MODAL: 'earn_modal',
  RC_REFERRALS_ENABLED: 'referrals_enabled',
  RC_SAIS_DISABLED: 'sais_disabled',
  RAPIPAGO_CASHOUT_ENABLED: 'rapipago_cashout_enabled',
  DASHBOARD_BANNER_ENABLED: 'dashboard_banner_enabled',
  ZE_SHUTDOWN_ARGENTINA: 'zelto_earn_shutdown',
  HOME_LEGACY: 'home_legacy',
  SAIS_FAILURE_MESSAGE: 'SAIS is disabled by remote config',
} as const;

/** Products and sections of the server's feature list. */
export const featureNames = {
  FEATURE_TYPE_PRODUCTS: 'products',
  FEATURE_TYPE_SECTIONS: 'sections',
  EMPTY_FEATURE_FILTERED: { name: '', enabled: '' },
  FEATURE_PRODUCT_ZELTO_CREDIT: 'zelto-credit',
  FEATURE_PRODUCT_ZELTO_EARN: 'zelto-earn',
  FEATURE_REGISTER_VARIANT_NAV: 'registerVariantNav',
  FEATURE_SECTION_ACTIVITY: 'activity',
  FEATURE_SECTION_CATALOG: 'catalog',
  /** Also the route of the home screen. */
  FEATURE_SECTION_DASHBOARD: 'Dashboard',
  FEATURE_SECTION_DEFI_DASHBOARD: 'DeFi-Dashboard',
  FEATURE_SECTION_EXCHANGE: 'exchange',
  FEATURE_SECTION_LAUNCHPAD: 'launchpad',
  FEATURE_SECTION_LIMITS: 'limits',
  FEATURE_SECTION_MARKETPLACE: 'marketplace',
  FEATURE_SECTION_MY_WALLET: 'my-wallet',
  FEATURE_SECTION_PROFILE: 'profile',
  FEATURE_SECTION_REFERRALS: 'referrals',
  FEATURE_SECTION_SERVICES: 'services',
} as const;
