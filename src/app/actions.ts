/**
 * The actions of the whole application by the name of their group, those of the features included. A group is loaded at
 * its first use:
 *
 *   const { getLimits } = await actions.limitsActions();
 *
 * The rooms above the shell import a group's own module.
 */
export const actions = {
  accountActions: () => import('@/api/actions/accountActions'),
  addressActions: () => import('@/api/actions/addressActions'),
  appActions: () => import('@/store/appActions'),
  balanceActions: () => import('@/api/actions/balanceActions'),
  balanceWalletActions: () => import('@/store/slices/balanceWallet'),
  bankAccountActions: () => import('@/api/actions/bankAccountActions'),
  cepActions: () => import('@/api/actions/cepActions'),
  chartPriceActions: () => import('@/api/actions/chartPriceActions'),
  contentActions: () => import('@/api/actions/contentActions'),
  contactsActions: () => import('@/api/actions/contactsActions'),
  countriesActions: () => import('@/api/actions/countriesActions'),
  currenciesActions: () => import('@/api/actions/currenciesActions'),
  cvuActions: () => import('@/api/actions/cvuActions'),
  featuresActions: () => import('@/api/actions/featuresActions'),
  gatewaysActions: () => import('@/api/actions/gatewaysActions'),
  keychainActions: () => import('@/v3/modules/auth/services/totpService'),
  limitsActions: () => import('@/api/actions/limitsActions'),
  netIncomeActions: () => import('@/api/actions/netIncomeActions'),
  networkFeeActions: () => import('@/api/actions/networkFeeActions'),
  opsActions: () => import('@/api/actions/opsActions'),
  pairsActions: () => import('@/api/actions/pairsActions'),
  payActions: () => import('@/api/actions/payActions'),
  personalActivityActions: () => import('@/api/actions/personalActivityActions'),
  promiseActions: () => import('@/api/actions/promiseActions'),
  promotionActions: () => import('@/api/actions/promotionActions'),
  provincesActions: () => import('@/api/actions/provincesActions'),
  rateAppActions: () => import('@/api/actions/rateAppActions'),
  ratesActions: () => import('@/api/actions/ratesActions'),
  ratesPublicActions: () => import('@/api/actions/ratesPublicActions'),
  referralsActions: () => import('@/api/actions/referralsActions'),
  remindersActions: () => import('@/api/actions/remindersActions'),
  resetActions: () => import('@/api/actions/resetActions'),
  zeltoBankAccountActions: () => import('@/api/actions/zeltoBankAccountActions'),
  taxActions: () => import('@/api/actions/taxActions'),
  totpActions: () => import('@/api/actions/totpActions'),
  transactionsActions: () => import('@/api/actions/transactionsActions'),
  translatesActions: () => import('@/api/actions/translatesActions'),
  userActions: () => import('@/api/actions/userActions'),
  validationActions: () => import('@/api/actions/validationActions'),
  getRatesCategories: () => import('@/api/actions/ratesCategoriesActions'),
  getChartsActions: () => import('@/api/actions/chartsActions'),
  tagActions: () => import('@/api/actions/tagActions'),
  termsAndConditions: () => import('@/api/actions/termsAndConditionsActions'),
};
