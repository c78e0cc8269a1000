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

export interface DepositCurrencyState {
  depositCurrencyBottomSheetIsVisible: boolean;
  source?: DepositCurrencySelectorSource;
  /** The server is told of a choice; otherwise it only changes the account in the store. */
  sendDataBack: boolean;
}

interface DepositCurrencySheet extends DepositCurrencyState {
  showDepositCurrencyBottomSheet: (source?: DepositCurrencySelectorSource, sendDataBack?: boolean) => void;
  hideDepositCurrencyBottomSheet: () => void;
}

const doNothing = () => undefined;

/** The one sheet in which the customer chooses what deposits are turned into. */
export const DepositCurrencyContext = createContext<DepositCurrencySheet>({
  depositCurrencyBottomSheetIsVisible: false,
  sendDataBack: true,
  showDepositCurrencyBottomSheet: doNothing,
  hideDepositCurrencyBottomSheet: doNothing,
});
