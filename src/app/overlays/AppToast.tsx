import { Toast, useIsInDialog } from '@zelto/norvela';
import { useSelector, useStore } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { OverScreens } from './OverScreens';

/**
 * Shows the current message. A new message replaces it and is shown for its full time, because it may be
 * about money.
 */
export default function AppToast() {
  const store = useStore<RootState>();
  const toast = useSelector((state: RootState) => state.toast_norvela);
  const isInDialog = useIsInDialog();

  const handleClose = () => {
    // The next message may be in the store already without being rendered. It must not be closed.
    if (store.getState().toast_norvela.onClose === toast.onClose) toast.onClose?.();
  };

  const message = <Toast key={toast.shownAt} {...toast} onClose={handleClose} />;
  return isInDialog || !toast.showToast ? message : <OverScreens>{message}</OverScreens>;
}
