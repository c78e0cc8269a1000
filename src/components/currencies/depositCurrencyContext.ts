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

/** Of a screen that sends it with something else: neither the server nor the account in the store hears of it. */
interface OwnChoice {
  selected: string;
  onSelect: (currency: string) => void;
}

export interface DepositCurrencyState {
  depositCurrencyBottomSheetIsVisible: boolean;
  source?: DepositCurrencySelectorSource;
  /** Without one the account's is chosen. */
  ownChoice?: OwnChoice;
}

interface DepositCurrencySheet extends DepositCurrencyState {
  showDepositCurrencyBottomSheet: (source?: DepositCurrencySelectorSource, ownChoice?: OwnChoice) => void;
  hideDepositCurrencyBottomSheet: () => void;
}

const doNothing = () => undefined;

/** The one sheet in which the customer chooses what deposits are turned into. */
export const DepositCurrencyContext = createContext<DepositCurrencySheet>({
  depositCurrencyBottomSheetIsVisible: false,
  showDepositCurrencyBottomSheet: doNothing,
  hideDepositCurrencyBottomSheet: doNothing,
});
