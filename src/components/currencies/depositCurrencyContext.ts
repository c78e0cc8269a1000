import { createContext } from 'react';

/** Where the sheet was opened from. */
export const DepositCurrencySelectorSource = {
  Profile: 'perfil',
  CashIn: 'cash_in',
  WelcomeModal: 'welcome_modal',
  Buy: 'buy',
} as const;
export type DepositCurrencySelectorSource =
  (typeof DepositCurrencySelectorSource)[keyof typeof DepositCurrencySelectorSource];

/** A choice that the bottom sheet doesn't save, because the calling screen sends it with other data. */
interface OwnChoice {
  selected: string;
  onSelect: (currency: string) => void;
}

export interface DepositCurrencyState {
  depositCurrencyBottomSheetIsVisible: boolean;
  source?: DepositCurrencySelectorSource;
  /** Without it, the customer chooses the account's deposit currency. */
  ownChoice?: OwnChoice;
}

interface DepositCurrencySheet extends DepositCurrencyState {
  showDepositCurrencyBottomSheet: (source?: DepositCurrencySelectorSource, ownChoice?: OwnChoice) => void;
  hideDepositCurrencyBottomSheet: () => void;
}

const doNothing = () => undefined;

/** The bottom sheet for the deposit currency. All screens share one. */
export const DepositCurrencyContext = createContext<DepositCurrencySheet>({
  depositCurrencyBottomSheetIsVisible: false,
  showDepositCurrencyBottomSheet: doNothing,
  hideDepositCurrencyBottomSheet: doNothing,
});
