import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from './rootReducer';
import type { AccountRecord } from './slices/account';

const normalizeEmail = (email?: string | null) => email?.trim().toLowerCase();

/**
 * Whether two e-mail addresses are the same. Case and surrounding blanks are ignored, because customers type
 * them differently. The service ignores case too.
 */
export const isSameEmail = (email?: string | null, otherEmail?: string | null): boolean =>
  normalizeEmail(email) === normalizeEmail(otherEmail);

/** The e-mail address of the customer whose data is on this device; undefined if it isn't known. */
export const customerEmailSelector = ({ user, account, login }: RootState): string | undefined => {
  // Until a login has succeeded, `stored` holds what was typed on the login form.
  const loginEmail = login.encrypted ? login.stored?.username : undefined;
  return user.data?.email || account.data?.username || loginEmail || undefined;
};

export const accountSelector = (state: RootState) => state.account;

export const accountDataSelector = (state: RootState): AccountRecord | null | undefined => state.account.data;

/**
 * Whether the account's data is in the store, loaded since the application was started or restored from
 * storage. Until then the store has an empty record, whose country is Argentina.
 */
export const isAccountLoadedSelector = (state: RootState): boolean =>
  Boolean(accountDataSelector(state)?.username);
export const isAccountDataSelector = (state: RootState) => Boolean(accountDataSelector(state));
export const accountCurrencySelector = (state: RootState) => accountDataSelector(state)?.currency;
export const accountKycIdSelector = (state: RootState) => accountDataSelector(state)?.kyc_id;
export const depositCurrencySelector = (state: RootState) => accountDataSelector(state)?.deposit_currency;
export const referenceCurrencySelector = (state: RootState) => accountDataSelector(state)?.reference_currency;

/** The country of the account, or the device's if the account has none. Argentina until the account is loaded. */
export const accountCountrySelector = (state: RootState) => {
  const account = accountDataSelector(state);
  return account ? account.country || state.account.deviceCountry : undefined;
};

export const userAccountSelector = createSelector(
  [accountSelector, (state: RootState) => state.user],
  (account, user) => ({
    isLoaded: account.fetched && user.fetched,
    account: account.data,
    user: user.data,
  }),
);

export const balanceSelector = (state: RootState) => state.balance;
export const balanceDataSelector = (state: RootState) => state.balance.data;
export const balanceVisibleSelector = (state: RootState) => state.balance.visible;
export const balanceSelectedCurrencySelector = (state: RootState) => state.balance.currencySelected;

export const bankAccountUsdInfoSelector = (state: RootState) => state.bankAccount.bankAccountUsdInfo;
export const bankAccountDetailsSelector = (state: RootState) => state.bankAccount.bankAccountDetails;

export const currenciesSelector = (state: RootState) => state.currencies.data;
export const ratesSelector = (state: RootState) => state.rates;
/** The rates without those that have no price at the moment, because no amount can be converted with them. */
export const ratesDataSelector = createSelector([(state: RootState) => state.rates.data], (rates) =>
  (rates ?? []).filter(({ buy_rate, sell_rate }) => Number(buy_rate) > 0 || Number(sell_rate) > 0),
);

export const menuSelector = (state: RootState) => state.menu.menu;
export const navbarSelector = (state: RootState) => state.menu.navbar;
/** The section flags of the menu service, which are not those of the slice `features`. */
export const featuresSelector = (state: RootState) => state.menu.features;
export const homeModuleSelector = (state: RootState) => state.homeModules;
export const quessaSelector = (state: RootState) => state.quessa;

export const showToastSelector = (state: RootState) => state.toast.show;
export const toastContent = (state: RootState) => state.toast.content;
