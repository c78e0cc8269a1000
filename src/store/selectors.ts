import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from './rootReducer';
import type { AccountRecord } from './slices/account';

const plain = (address?: string | null) => address?.trim().toLowerCase();

/** People write their address in more than one way; the service tells no capitals apart. */
export const isSameAddress = (one?: string | null, other?: string | null): boolean =>
  plain(one) === plain(other);

/** The address of whoever the records on this device belong to; nothing when nobody can tell. */
export const ownerSelector = ({ user, account, login }: RootState): string | undefined =>
  user.data?.email || account.data?.username || (login.encrypted && login.stored?.username) || undefined;

export const accountSelector = (state: RootState) => state.account;

/** A server that answers without a record leaves none. */
export const accountDataSelector = (state: RootState): AccountRecord | null | undefined => state.account.data;

/** Whether the account has been read, now or in an earlier run: the store begins with an empty record. */
export const isAccountKnownSelector = (state: RootState): boolean =>
  Boolean(accountDataSelector(state)?.username);
export const isAccountDataSelector = (state: RootState) => Boolean(accountDataSelector(state));
export const accountCurrencySelector = (state: RootState) => accountDataSelector(state)?.currency;
export const accountKycIdSelector = (state: RootState) => accountDataSelector(state)?.kyc_id;
export const depositCurrencySelector = (state: RootState) => accountDataSelector(state)?.deposit_currency;
export const referenceCurrencySelector = (state: RootState) => accountDataSelector(state)?.reference_currency;

/** The device's country stands in until the account has one. */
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
/** What has no price for now has no rate either: nobody can count with it. */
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
