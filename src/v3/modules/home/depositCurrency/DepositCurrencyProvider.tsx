import { lazy, type ReactNode, Suspense, useState } from 'react';
import { DepositCurrencyContext, type DepositCurrencyState } from './depositCurrencyContext';

/** The application starts without it: it comes with its first opening. */
const DepositCurrencyBottomSheet = lazy(() => import('./DepositCurrencyBottomSheet'));

/** Lets every screen open the sheet of deposit currencies. */
export function DepositCurrencyProvider({ children }: { children: ReactNode }) {
  const [state, setState] = useState<DepositCurrencyState>({
    depositCurrencyBottomSheetIsVisible: false,
    sendDataBack: true,
  });
  const [wasOpened, setWasOpened] = useState(false);
  const sheet = {
    ...state,
    showDepositCurrencyBottomSheet: (source?: DepositCurrencyState['source'], sendDataBack = true) => {
      setWasOpened(true);
      setState({ depositCurrencyBottomSheetIsVisible: true, source, sendDataBack });
    },
    hideDepositCurrencyBottomSheet: () =>
      setState((opened) => ({ ...opened, depositCurrencyBottomSheetIsVisible: false })),
  };
  return (
    <DepositCurrencyContext value={sheet}>
      {children}
      {wasOpened && (
        <Suspense fallback={null}>
          <DepositCurrencyBottomSheet />
        </Suspense>
      )}
    </DepositCurrencyContext>
  );
}
