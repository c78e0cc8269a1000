import { accountConstants } from '../accountConstants';
import { balanceConstants } from '../balanceConstants';
import { bankAccountsConstants } from '../bankAccountsConstants';
import { biometryConstants } from '../biometryConstants';
import { cardConstants } from '../cardConstants';
import { cepConstants } from '../cepConstants';
import { chartPriceConstants } from '../chartPriceConstants';
import { ChartsConstants } from '../chartsConstants';
import { contactsConstants } from '../contactsConstants';
import { contentConstants } from '../contentConstants';
import { countriesConstants } from '../countriesConstants';
import { currenciesConstants } from '../currenciesConstants';
import { cvuConstants } from '../cvuConstants';
import { featuresConstants } from '../featuresConstants';
import { keychainConstants } from '../keychainConstants';
import { limitsConstants } from '../limitsConstants';
import { loginConstants } from '../loginConstants';
import { netIncomeConstants } from '../netIncomeConstants';
import { opsConstants } from '../opsConstants';
import { pairsConstants } from '../pairsConstants';
import { personalActivityConstants } from '../personalActivityConstants';
import { promiseConstants } from '../promiseConstants';
import { promotionConstants } from '../promotionConstants';
import { provincesConstants } from '../provincesConstants';
import { rateAppConstants } from '../rateAppConstants';
import { ratesCategoriesConstants } from '../ratesCategoriesConstants';
import { ratesConstants } from '../ratesConstants';
import { ratesPublicConstants } from '../ratesPublicConstants';
import { referralsConstants } from '../referralsConstants';
import { remindersConstants } from '../remindersConstants';
import { resetConstants } from '../resetConstants';
import { resetPaswordConstants } from '../resetPaswordConstants';
import { tagConstants } from '../tagConstants';
import { taxConstants } from '../taxConstants';
import { termsAndConditionsConstants } from '../termsAndConditionsConstants';
import { totpConstants } from '../totpConstants';
import { transactionsConstants } from '../transactionsConstants';
import { translatesConstants } from '../translatesConstants';
import { twoFactorConstants } from '../twoFactorConstants';
import { userConstants } from '../userConstants';
import { validationConstants } from '../validationConstants';
import { zeltoBankAccountsConstants } from '../zeltoBankAccountsConstants';
import { zeltoTradeConstants } from '../zeltoTradeConstants';
import { ZLTConstants } from '../zltConstants';
import { globalConstants } from './globalConstants';

export { balanceWalletConstants } from '../balanceWalletConstants';

/** Most tables of action types, and `globalConstants`, in one object. */
export const allConstants = {
  loginConstants,
  resetPaswordConstants,
  validationConstants,
  chartPriceConstants,
  accountConstants,
  balanceConstants,
  rateAppConstants,
  ratesConstants,
  ratesPublicConstants,
  cardConstants,
  currenciesConstants,
  cvuConstants,
  contactsConstants,
  referralsConstants,
  userConstants,
  opsConstants,
  transactionsConstants,
  globalConstants,
  zeltoBankAccountsConstants,
  bankAccountsConstants,
  pairsConstants,
  promiseConstants,
  limitsConstants,
  personalActivityConstants,
  netIncomeConstants,
  cepConstants,
  provincesConstants,
  countriesConstants,
  taxConstants,
  twoFactorConstants,
  promotionConstants,
  biometryConstants,
  featuresConstants,
  translatesConstants,
  contentConstants,
  remindersConstants,
  keychainConstants,
  totpConstants,
  resetConstants,
  ZLTConstants,
  ratesCategoriesConstants,
  ChartsConstants,
  tagConstants,
  termsAndConditionsConstants,
  zeltoTradeConstants,
} as const;
