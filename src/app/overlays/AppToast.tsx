import { Toast } from '@zelto/norvela';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

export default function AppToast() {
  const toast = useSelector((state: RootState) => state.toast_norvela);
  return <Toast {...toast} />;
}
