/**
 * Every shared action, by the name of its group. A group is loaded at its first use:
 *
 *   const { getLimits } = await actions.limitsActions();
 *
 * so that nobody pays for the groups he doesn't use. Code that belongs to one screen imports a group's own module.
 */
export const actions = {
  accountActions: () => import('./actions/accountActions'),
  addressActions: () => import('./actions/addressActions'),
  appActions: () => import('@/store/appActions'),
  balanceActions: () => import('./actions/balanceActions'),
  balanceWalletActions: () => import('@/store/slices/balanceWallet'),
  bankAccountActions: () => import('./actions/bankAccountActions'),
  cepActions: () => import('./actions/cepActions'),
  chartPriceActions: () => import('./actions/chartPriceActions'),
  contentActions: () => import('./actions/contentActions'),
  contactsActions: () => import('./actions/contactsActions'),
  countriesActions: () => import('./actions/countriesActions'),
  currenciesActions: () => import('./actions/currenciesActions'),
  cvuActions: () => import('./actions/cvuActions'),
  featuresActions: () => import('./actions/featuresActions'),
  gatewaysActions: () => import('./actions/gatewaysActions'),
  limitsActions: () => import('./actions/limitsActions'),
  netIncomeActions: () => import('./actions/netIncomeActions'),
  networkFeeActions: () => import('./actions/networkFeeActions'),
  opsActions: () => import('./actions/opsActions'),
  pairsActions: () => import('./actions/pairsActions'),
  payActions: () => import('./actions/payActions'),
  personalActivityActions: () => import('./actions/personalActivityActions'),
  promiseActions: () => import('./actions/promiseActions'),
  promotionActions: () => import('./actions/promotionActions'),
  provincesActions: () => import('./actions/provincesActions'),
  rateAppActions: () => import('./actions/rateAppActions'),
  ratesActions: () => import('./actions/ratesActions'),
  ratesPublicActions: () => import('./actions/ratesPublicActions'),
  referralsActions: () => import('./actions/referralsActions'),
  remindersActions: () => import('./actions/remindersActions'),
  resetActions: () => import('./actions/resetActions'),
  zeltoBankAccountActions: () => import('./actions/zeltoBankAccountActions'),
  taxActions: () => import('./actions/taxActions'),
  totpActions: () => import('./actions/totpActions'),
  transactionsActions: () => import('./actions/transactionsActions'),
  translatesActions: () => import('./actions/translatesActions'),
  userActions: () => import('./actions/userActions'),
  getRatesCategories: () => import('./actions/ratesCategoriesActions'),
  getChartsActions: () => import('./actions/chartsActions'),
  tagActions: () => import('./actions/tagActions'),
};
