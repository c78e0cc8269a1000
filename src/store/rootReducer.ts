import { combineReducers, type Reducer } from '@reduxjs/toolkit';
import type { PlainAction } from './slice';
import { account } from './slices/account';
import { app } from './slices/app';
import { balance } from './slices/balance';
import { balanceWallet } from './slices/balanceWallet';
import { bankAccount } from './slices/bankAccount';
import { bankAccounts } from './slices/bankAccounts';
import { biometry } from './slices/biometry';
import { card } from './slices/card';
import { cep } from './slices/cep';
import { change_password } from './slices/change_password';
import { chart_price } from './slices/chart_price';
import { charts } from './slices/charts';
import { contacts } from './slices/contacts';
import { content } from './slices/content';
import { countries } from './slices/countries';
import { currencies } from './slices/currencies';
import { cvu } from './slices/cvu';
import { deeplinking } from './slices/deeplinking';
import { defi } from './slices/defi';
import { defiOperations } from './slices/defiOperations';
import { features } from './slices/features';
import { forceUpdate } from './slices/forceUpdate';
import { gateways } from './slices/gateways';
import { homeModules } from './slices/homeModules';
import { keychain } from './slices/keychain';
import { limits } from './slices/limits';
import { login } from './slices/login';
import { menu } from './slices/menu';
import { net_income } from './slices/net_income';
import { network } from './slices/network';
import { networkFee } from './slices/networkFee';
import { ops } from './slices/ops';
import { pairs } from './slices/pairs';
import { pay } from './slices/pay';
import { personal_activity } from './slices/personal_activity';
import { promise } from './slices/promise';
import { promotion } from './slices/promotion';
import { provinces } from './slices/provinces';
import { quessa } from './slices/quessa';
import { rateApp } from './slices/rateApp';
import { rates } from './slices/rates';
import { ratesCategories } from './slices/ratesCategories';
import { ratesPublic } from './slices/ratesPublic';
import { referrals } from './slices/referrals';
import { register } from './slices/register';
import { reminders } from './slices/reminders';
import { reset } from './slices/reset';
import { reset_password } from './slices/reset_password';
import { settings } from './slices/settings';
import { status } from './slices/status';
import { tag } from './slices/tag';
import { tax_payer } from './slices/tax_payer';
import { termsAndConditions } from './slices/termsAndConditions';
import { toast } from './slices/toast';
import { toast_norvela } from './slices/toast_norvela';
import { totp } from './slices/totp';
import { transactions } from './slices/transactions';
import { translates } from './slices/translates';
import { user } from './slices/user';
import { validation } from './slices/validation';
import { zeltoBankAccounts } from './slices/zeltoBankAccounts';
import { zeltoTrade } from './slices/zeltoTrade';
import { zendesk } from './slices/zendesk';
import { zlt } from './slices/zlt';

/** Don't rename the keys: code throughout the application reads the slices by them. */
const slices = combineReducers({
  account,
  app,
  balance,
  balanceWallet,
  bankAccount,
  bankAccounts,
  biometry,
  card,
  cep,
  change_password,
  chart_price,
  charts,
  contacts,
  content,
  countries,
  currencies,
  cvu,
  deeplinking,
  defi,
  defiOperations,
  features,
  forceUpdate,
  gateways,
  homeModules,
  keychain,
  limits,
  login,
  menu,
  net_income,
  network,
  networkFee,
  ops,
  pairs,
  pay,
  personal_activity,
  promise,
  promotion,
  provinces,
  quessa,
  rateApp,
  rates,
  ratesCategories,
  ratesPublic,
  referrals,
  register,
  reminders,
  reset,
  reset_password,
  settings,
  status,
  tag,
  tax_payer,
  termsAndConditions,
  toast,
  toast_norvela,
  totp,
  transactions,
  translates,
  user,
  validation,
  zeltoBankAccounts,
  zeltoTrade,
  zendesk,
  zlt,
});

export type RootState = ReturnType<typeof slices>;
export type ActionOfSlices = Parameters<typeof slices>[1];

/** Accepts any action, because slices ignore the actions that they don't read. */
export const rootReducer = slices as unknown as Reducer<RootState, PlainAction>;
