import { settings } from '@/settings';

/*
 * Most URLs that the application requests. The entries insert their parameters without encoding them. A value
 * that was typed, scanned or taken from a link has to go through `pathSegment` in a path, and through
 * `encodeURIComponent` in a query string. Codes and ids from our own back ends need neither.
 */

type Id = string | number;

const { hosts, pages } = settings;

const mainV3 = `${hosts.main}/api/v3`;
const mainV4 = `${hosts.main}/api/v4`;
const { authentication } = hosts;
const kycV1 = `${hosts.kyc}/api/v1`;
const kycV2 = `${hosts.kyc}/api/v2`;
const vorrelV1 = `${hosts.vorrel}/api/v1`;
const vorrelMobile = `${hosts.vorrel}/api/bff/mobile`;
const vorrelViews = `${hosts.vorrel}/api/view/v1`;
const quessa = `${hosts.quessa}/api`;
const defi = `${hosts.defi}/api/v1`;

export const QXBaseApiV2Url = `${hosts.trade}/v2`;

/** The countries that have a payment-card service of their own. */
export const gatewayCardCountry = {
  AR: `${hosts.cardArgentina}/api/v1`,
  BR: `${hosts.cardBrazil}/api/v1`,
} as const;

/** Brazil's service also serves the countries that have none of their own. */
export function apiGatewayCard(country?: string): string {
  return country === 'AR' ? gatewayCardCountry.AR : gatewayCardCountry.BR;
}

export const endpoints = {
  // The main application, version 3.
  accountMeUrl: `${mainV3}/accounts/me/`,
  responsibleEnable: `${mainV3}/accounts/account-verified/`,
  balanceUrl: `${mainV3}/balance/`,
  txsUrl: `${mainV3}/transactions/`,
  promiseUrl: `${mainV3}/transactions/promises/`,
  promiseSwap: `${mainV3}/transactions/promises/swap/`,
  balanceTransferUrl: `${mainV3}/balance/transfer/`,
  limitsUrl: `${mainV3}/transactions/limits/`,
  gatewaysUrl: `${mainV3}/transactions/gateways/`,
  servicesUrl: `${mainV3}/services/`,
  phoneRefillUrl: `${mainV3}/services/phone-refill/`,
  getBanks: (country: string) => `${mainV3}/bankaccounts/bankservice/?country=${country}`,
  bankAccountsUrl: `${mainV3}/bankaccounts/`,
  bankAccountsUrlV3: `${mainV3}/bankaccounts/verify-cbu-alias/`,
  deleteBankAccount: (bankAccountId: Id) => `${mainV3}/bankaccounts/${bankAccountId}/`,
  zeltoBankAccountsUrl: `${mainV3}/bankaccounts/zelto/`,
  cvuUrl: `${mainV3}/bankaccounts/cvu/`,
  pairsUrl: `${mainV3}/currency-pairs/`,
  historyPairsUrl: (pair: string, days: Id) => `${mainV3}/currency-pairs/${pair}/history/?days=${days}`,
  ratesUrl: `${mainV3}/rates/`,
  ratesCategiriesUrl: `${mainV3}/currencies/categories/`,
  getFavoritesUrl: `${mainV3}/currencies/favorites/`,
  addFavoritesUrl: `${mainV3}/currencies/favorites/`,
  deleteFavoritesUrl: (currency: string) => `${mainV3}/currencies/favorites/${currency}/`,
  publicRatesUrl: `${mainV3}/public/rates/`,
  currencyUrl: `${mainV3}/currencies/`,
  contentUrl: `${mainV3}/contents/`,
  compropagoProvidersUrl: `${mainV3}/compropago/`,
  portfolioUrl: `${mainV3}/accounts/portfolio/`,
  referralsUrl: `${mainV3}/referrals/`,
  referralsInfoUrl: `${mainV3}/referrals/info/`,
  remindersUrl: `${mainV3}/reminders/`,
  changeRequestUrl: `${mainV3}/accounts/change_request/`,
  promotionsUrl: `${mainV3}/promotions/`,
  promotionsCustomActiveUrl: `${mainV3}/promotions/custom/active/`,
  validatePromotionsUrl: `${mainV3}/promotions/validate/`,
  zendeskTicketUrl: `${mainV3}/accounts/zendesk-ticket/`,
  startValidationUrl: `${mainV3}/accounts/startvalidation/`,
  provincesUrl: (country: string) => `${mainV3}/states?country=${country}`,
  historyUrl: (currency: string) => `${mainV3}/currencies/${currency}/history/`,
  historyCharts: `${mainV3}/currencies/history-days/15/`,
  rateApp: `${mainV3}/reviews/app/`,
  rateAppLater: `${mainV3}/reviews/app-delay/`,
  setCountryUrl: `${mainV3}/accounts/country/`,
  translatesUrl: `${mainV3}/i18n/mobile`,
  closeReminderUrl: (reminderId: Id) => `${mainV3}/reminders/${reminderId}`,
  rewards: `${mainV3}/rewards/`,
  accountRewards: `${mainV3}/account-rewards/`,
  airdropClaim: `${mainV3}/airdrops/claim/`,
  getPixInfo: (key: string) => `${mainV3}/pix/key-info/?key=${key}`,
  postPixInfoQR: `${mainV3}/pix/key-qr-info/`,
  defiBetaRequestUrl: `${mainV3}/defi/beta-request/`,
  zendeskCategories: `${mainV3}/accounts/help/`,
  /** Without `page` the back end returns the first one. */
  searchContacts: (tag: string, page?: Id) =>
    `${mainV3}/contacts/search/?qz_tag=${tag}${page ? `&page=${page}` : ''}`,
  editZeltoTag: `${mainV3}/accounts/update-tag/`,
  getPayPromise: `${mainV3}/transactions/promises/pay/`,
  tagfrequentContacts: `${mainV3}/contacts/frequents/`,
  termsAndConditionsByCodeUrl: (code: string) => `${mainV3}/tycs/?code=${code}`,
  termsAndConditionsUrl: `${mainV3}/tycs/summary/`,
  aceptedTermsAndConditionsUrl: `${mainV3}/tycs/`,
  internalMovement: `${mainV3}/balance/internal-movement/`,
  getZeltoTradeBalances: `${mainV3}/balance/zelto-trade/`,
  featuresMobile: `${mainV3}/features/mobile/`,
  verifyNeedOtp: `${mainV3}/transactions/need-otp/`,
  referenceCurrency: `${mainV3}/accounts/reference-currency/`,
  depositCurrency: `${mainV3}/accounts/deposit-currency/`,

  // The main application, version 4.
  addAddressUrl: `${mainV4}/address/addresses/`,
  addressUrl: (currency: string) => `${mainV4}/address/currency-addresses/${currency}/?create_default=1`,
  addresLnUrl: `${mainV4}/network/lnurl/pay/`,
  addresNetworksUrl: (currency: string) => `${mainV4}/network/currency-networks/${currency}/`,
  addressInvoice: `${mainV4}/address/invoices/`,
  networkFeeUrl: `${mainV4}/network/networks/`,
  payReadQr: `${mainV4}/pay/qr/`,
  payReadId: (paymentId: Id) => `${mainV4}/pay/id/?destination_payment_id=${paymentId}`,
  contentPromotionsUrl: `${mainV4}/content/contents/`,
  verifyAddress: `${mainV4}/address/verify/`,
  verifyAddressLN: (address: string) => `${mainV4}/network/lnurl/handle/${address}/`,
  profilesIds: `${mainV4}/content/lens/profileids/`,
  umaPay: `${mainV4}/uma/pay/`,
  umaHandle: (handle: string) => `${mainV4}/uma/handle/${handle}`,
  umaPayUuid: (uuid: string) => `${mainV4}/uma/pay/${uuid}`,
  getCurrencyProfits: (currency: string, period: string, graphType: string) =>
    `${mainV4}/graphs/currency-profits/${currency}/?period=${period}&graph_type=${graphType}`,
  bankAccounts: `${mainV4}/banking/bridge/accounts/`,
  bankAccountsInfo: `${mainV4}/banking/bridge/info/`,
  bankAccountsExternalKyc: `${mainV4}/banking/bridge/accounts/kyc-link/`,
  halvingCountDown: `${mainV4}/network/countdown/`,
  referralsSendNotification: `${mainV4}/internal/referral/notify-referred/`,

  // Pelna, the authentication service.
  interestsUrl: `${authentication}/api/surveys/`,
  userMeUrl: `${authentication}/api/users/me/`,
  changeLanguageUrl: `${authentication}/api/users/language/`,
  changeAvatarUrl: `${authentication}/api/users/avatar/`,
  changePasswordUrl: `${authentication}/api/users/password/`,
  twoFactorDevicesUrl: `${authentication}/api/2fa/devices/`,
  twoFactorDevicesConfirmUrl: (deviceId: Id) => `${authentication}/api/2fa/devices/${deviceId}/confirm/`,
  twoFactorDevicesDeleteUrl: (deviceId: Id) => `${authentication}/api/2fa/devices/${deviceId}/delete/`,
  twoFactorDisableUrl: `${authentication}/api/2fa/disable/`,
  changeSecurityEmailUrl: `${authentication}/api/users/security/`,
  channelsUrl: `${authentication}/api/notifications/channels/`,
  loginUrl: `${authentication}/authentication/login/`,
  registerUrl: `${authentication}/authentication/register/`,
  resetPasswordUrl: `${authentication}/api/users/reset-password/`,
  confirmEmailUrl: `${authentication}/api/users/confirm-mail/`,
  resendEmailUrl: `${authentication}/api/users/resend-email/`,
  twoFactorUrl: `${authentication}/api/2fa/`,
  freezeUrl: (token: string) => `${authentication}/api/login-attempt/freeze/${token}/`,
  countriesUrl: `${authentication}/api/users/country/`,
  generateChallenge: (devicePersistentId: Id) =>
    `${authentication}/api/2fa/devices/${devicePersistentId}/generate-challenge/`,
  logoutUrl: `${authentication}/api/sso/logout/`,
  devicesUrl: `${authentication}/api/notifications/devices/`,
  completeLoginUrl: (token: string) => `${authentication}/authentication/complete-login/${token}/`,
  completeLoginWithCodeUrl: `${authentication}/authentication/complete-login-code/`,
  retryEmailCode: `${authentication}/authentication/resend-complete-login-code/`,
  refreshTokenUrl: `${authentication}/api/sso/token/refresh/`,

  // Identity verification, version 1.
  validationsSetupProviderUrl: (validationId: Id) => `${kycV1}/validations/${validationId}/setup_provider/`,
  validationsSetupProviderReferenceUrl: (validationId: Id) =>
    `${kycV1}/validations/${validationId}/setup_provider_reference/`,
  validationsUrlSendPhoneCode: (validationId: Id) => `${kycV1}/validations/${validationId}/phone/`,
  validationsUrlFinish: (validationId: Id) => `${kycV1}/validations/${validationId}/to_review/`,
  netIncomeUrl: `${kycV1}/validations/constants/mx_net_income/`,
  personalActivityUrl: `${kycV1}/validations/constants/mx_personal_activities/`,

  // Identity verification, version 2.
  validationsUrl: (validationId: Id) => `${kycV2}/validations/${validationId}/`,
  validationsUrlPut: (validationId: Id, step: string) => `${kycV2}/validations/${validationId}/${step}/`,
  validationsUrlPhotos: (validationId: Id) => `${kycV2}/validations/${validationId}/photos/`,
  validationsUrlSendPhoneCodeAgain: (validationId: Id, channel: string) =>
    `${kycV2}/validations/${validationId}/phone/retry/${channel}/`,
  validationsEstimatedTime: (validationCode: string) => `${kycV2}/validations/average/${validationCode}/`,
  validationMaritalStatus: (country: string) =>
    `${kycV2}/validations/constants/marital-status/?country=${country}`,
  validationTermsAndConditions: (validationId: Id) => `${kycV2}/validations/${validationId}/terms/`,
  validationAddressTypes: `${kycV2}/validations/constants/address-types/`,
  validationCities: (state: string) => `${kycV2}/validations/constants/cities?state=${state}`,
  validationIdTypes: (country: string) =>
    `${kycV2}/validations/constants/id-number-types/?country=${country}`,
  personalActivitiesUrl: (country: string) =>
    `${kycV2}/validations/constants/personal-activities/?country=${country}`,
  uploadFilesKYC: (validationId: Id) => `${kycV2}/validations/${validationId}/link-photos/`,
  confirmFilesKYC: (validationId: Id) => `${kycV2}/validations/${validationId}/confirm-link-photos/`,
  validationOccupations: (listName: string, country: string) =>
    `${kycV2}/validations/constants/${listName}?country=${country}`,

  // The web page of the identity verification.
  validationsWebUrl: (
    token: string,
    id: Id,
    country: string,
    schema: string,
    language: string,
    theme: string,
  ) =>
    `${hosts.webValidation}/?token=${token}&id=${id}&country=${country}&schema=${schema}&lng=${language}&theme=${theme}`,

  // Vorrel, the internal service.
  balanceWalletUrl: (referenceCurrency: string, forceReload: boolean) =>
    `${vorrelV1}/balances/?ref_currency=${referenceCurrency}&force_reload=${forceReload}`,
  jiraTicketUrl: `${vorrelV1}/cx/tickets/`,
  closeAccountUrl: `${vorrelV1}/cx/tickets/close-account/`,
  jiraOptionsUrl: `${vorrelV1}/cx/tickets/reasons-options/`,
  betaRequest: `${vorrelV1}/beta-request/`,
  balancePnl: `${vorrelV1}/balances/pnl/daily/`,

  // Vorrel, made for the phone application.
  homeModules: `${vorrelMobile}/views/home/`,
  mobileVersion: `${vorrelMobile}/version-check/`,
  menu: (menuName: string) => `${vorrelMobile}/navigation/${menuName}/`,

  // Vorrel, the data of whole screens.
  referralsInfo: `${vorrelViews}/mobile/wallet/referrals/info/`,
  referralsHistory: `${vorrelViews}/mobile/wallet/referrals/`,

  // Quessa, the premium programme.
  quessaExecutiveUrl: `${quessa}/core/users/account-executive/`,
  quessaLimitUrl: `${quessa}/core/users/limits/`,

  // Payment card: Argentina and Brazil have a service each.
  userDashboardCashbackCurrencies: (country?: string) =>
    `${apiGatewayCard(country)}/users/cashback-currencies/`,
  userDashboardUrl: (country?: string) => `${apiGatewayCard(country)}/dashboard/`,
  userDashboardUpdateSecondaryPayment: (country?: string) =>
    `${apiGatewayCard(country)}/users/update-secondary-payment/`,
  getCardPromotionsUrl: (country?: string) => `${apiGatewayCard(country)}/promotions/active-promotions/`,
  getCardBasicInfoUrl: (cardId: Id, country?: string) =>
    `${apiGatewayCard(country)}/cards/basic-info/${cardId}/`,
  getCardDetailsUrl: (cardId: Id, country?: string) => `${apiGatewayCard(country)}/cards/details/${cardId}/`,
  readBalancesUrl: (country?: string) => `${apiGatewayCard(country)}/balances/`,
  pauseCardUrl: (country?: string) => `${apiGatewayCard(country)}/cards/pause/`,
  cardChangeCurrencyUrl: (country?: string) => `${apiGatewayCard(country)}/cards/change-currency/`,
  createUserUrl: (country?: string) => `${apiGatewayCard(country)}/users/`,
  createVirtualCardUrl: (country?: string) => `${apiGatewayCard(country)}/cards/virtual/`,
  createPhysicalCardUrl: (country?: string) => `${apiGatewayCard(country)}/cards/physical/`,
  activatePhysicalCard: (country?: string) => `${apiGatewayCard(country)}/cards/activate/`,
  cardChangePinUrl: (country?: string) => `${apiGatewayCard(country)}/cards/change-pin/`,
  zeltoCardLatestAddress: (country?: string) => `${apiGatewayCard(country)}/addresses/latest/`,
  zeltoCardCashbackPolicy: (country?: string) => `${apiGatewayCard(country)}/cashback-policy/`,

  // DeFi investments.
  getDefiInvestments: `${defi}/investments`,
  getDefiProviders: `${defi}/providers`,
  getDefiIncrementInvestment: `${defi}/increase`,
  getDeFiRemoveAndDecrementInvestment: `${defi}/withdraw`,
  getDeFiMovementsList: `${defi}/operations`,
  getDeFiMovementsPaginatedList: (page: Id, investmentId?: Id) =>
    `${defi}/operations-paginated?page=${page}${investmentId ? `&investment_id=${investmentId}` : ''}`,

  // Pro trading, version 2.
  categoriesMarket: `${QXBaseApiV2Url}/crypto_currency/categories/`,
  favoritesPair: `${QXBaseApiV2Url}/pairs/favorites`,
  marketSummary: `${QXBaseApiV2Url}/market/summary/`,
  currenciesCountry: `${QXBaseApiV2Url}/settings/currencies/?country=1`,
  cryptoMetadata: `${QXBaseApiV2Url}/crypto/metadata/`,
  createOrder: `${QXBaseApiV2Url}/market/create_order/`,
  zeltoTradeUserProfile: `${QXBaseApiV2Url}/user/profile`,
  deleteOrders: `${QXBaseApiV2Url}/market/my_orders/`,
  allMyOpenedOrders: `${QXBaseApiV2Url}/market/my_orders/list?status=3&status=2&current_page=1&page_size=200`,
  networks: `${QXBaseApiV2Url}/crypto_currency/networks/`,
  websocketTicket: `${QXBaseApiV2Url}/trader/ticket/`,
  setUserPreferences: `${QXBaseApiV2Url}/user/preferences`,
  allMyOrders: (page: Id) => `${QXBaseApiV2Url}/market/my_orders/all/?page_size=10&current_page=${page}`,
  allOrders: (pair: string) => `${QXBaseApiV2Url}/market?pair=${pair}`,
  myOrders: (pair: string, status: string, page: Id) =>
    `${QXBaseApiV2Url}/market/my_orders/list?status=2&status=${status}&pair=${pair}&current_page=${page}&page_size=100`,
  minimumValues: (pair: { code: string }) =>
    `${QXBaseApiV2Url}/market/order/minimum_values/?pair_code=${pair.code}`,

  // Pro trading, without version.
  balance: `${hosts.trade}/balance/`,
  cancelAllOrders: `${hosts.trade}/user/market/order`,
  progressiveFees: `${hosts.trade}/user-trading-fees/fees-and-volume`,
  ordersDistinctDevices: `${hosts.trade}/user/orders/distinct_devices`,
  executedOrders: (pair: string) => `${hosts.trade}/market/order-book/executed/${pair}`,
  myExecutedOrders: (pair: string, userFilter: string) =>
    `${hosts.trade}/market/trade/${pair}?filter_user=${userFilter}`,
  transferLimits: (currency: string) =>
    `${hosts.trade}/zelto-wallet/transfer/limit?currency_code=${currency}`,
  marketPairsInfo: (pair: string) => `${hosts.trade}/market/order-book/level-2/${pair}`,
  cancelAllPairOrders: (pair: string) => `${hosts.trade}/user/market/order/${pair}`,
  tradingFees: (pair: string, side: string) => `${hosts.trade}/user-trading-fees?pair=${pair}&side=${side}`,
  promotionalPairs: (country: string) => `${hosts.trade}/pairs/with-fees?country=${country}`,
  EstimateMarketPrice: (pair: string, side: string, extraQuery: string) =>
    `${hosts.trade}/market/order/price/estimate?pair=${pair}&side=${side}${extraQuery}`,

  // Configuration of the pro-trading charts.
  tradingViewConfig: `${hosts.tradeCharts}/v1/trading_view/config`,

  // Public lookup of Brazilian postal codes: it gets none of our headers.
  CEPUrl: (postalCode: string) => `${hosts.postalCodes}/ws/${postalCode}/json/`,

  // Pages outside the back ends.
  helpUrl: pages.help,
  rapipagoOfficesUrl: pages.rapipagoOffices,
  youtubeUrl: pages.youtube,
  blogUrl: pages.blog,
  xchgBuyUrl: pages.webTrading,
  playStore: pages.playStore,
  appStore: pages.appStore,
} as const;
