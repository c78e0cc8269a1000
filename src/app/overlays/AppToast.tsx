import { Toast, useIsInDialog } from '@zelto/norvela';
import { useSelector, useStore } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { OverScreens } from './OverScreens';

/** A message that comes while another one shows takes its place, and has its whole time too: it may be about money. */
export default function AppToast() {
  const store = useStore<RootState>();
  const toast = useSelector((state: RootState) => state.toast_norvela);
  const close = () => {
    // The next message may be there already, and not yet drawn.
    if (store.getState().toast_norvela.onClose === toast.onClose) toast.onClose?.();
  };
  const message = <Toast key={toast.shownAt} {...toast} onClose={close} />;
  return useIsInDialog() || !toast.showToast ? message : <OverScreens>{message}</OverScreens>;
}
