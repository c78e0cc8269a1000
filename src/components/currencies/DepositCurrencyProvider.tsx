import { type ComponentType, type ReactNode, useState } from 'react';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { DepositCurrencyContext, type DepositCurrencyState } from './depositCurrencyContext';

/** Lets every screen open the deposit currency sheet. Its script is loaded when the sheet is first opened. */
export function DepositCurrencyProvider({ children }: { children: ReactNode }) {
  const [state, setState] = useState<DepositCurrencyState>({
    depositCurrencyBottomSheetIsVisible: false,
  });
  const [Sheet, setSheet] = useState<ComponentType>();

  const hideSheet = () =>
    setState((previous) => ({ ...previous, depositCurrencyBottomSheetIsVisible: false }));
  const loadSheet = async () => {
    try {
      const { default: DepositCurrencyBottomSheet } = await import('./DepositCurrencyBottomSheet');
      setSheet(() => DepositCurrencyBottomSheet);
    } catch {
      // A browser that is offline can't load the script. The next press tries again.
      hideSheet();
      showToast(i18n.t('bad_connection_description'));
    }
  };

  const contextValue = {
    ...state,
    showDepositCurrencyBottomSheet: (
      source?: DepositCurrencyState['source'],
      ownChoice?: DepositCurrencyState['ownChoice'],
    ) => {
      if (!Sheet) loadSheet();
      setState({ depositCurrencyBottomSheetIsVisible: true, source, ownChoice });
    },
    hideDepositCurrencyBottomSheet: hideSheet,
  };
  return (
    <DepositCurrencyContext value={contextValue}>
      {children}
      {Sheet && <Sheet />}
    </DepositCurrencyContext>
  );
}
