import { Toast } from '@zelto/norvela';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

/** A message that comes while another one shows takes its place, and has its whole time too: it may be about money. */
export default function AppToast() {
  const toast = useSelector((state: RootState) => state.toast_norvela);
  return <Toast key={toast.shownAt} {...toast} />;
}
