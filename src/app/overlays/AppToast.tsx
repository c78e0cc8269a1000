import { Toast } from '@zelto/norvela';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

/** A message that comes while another one shows takes its place, and has its whole time too: it may be about money. */
export default function AppToast() {
  const toast = useSelector((state: RootState) => state.toast_norvela);
  // Each message brings a function of its own.
  const [{ onClose, count }, setMessage] = useState({ onClose: toast.onClose, count: 0 });
  if (toast.onClose !== onClose) setMessage({ onClose: toast.onClose, count: count + 1 });
  return <Toast key={count} {...toast} />;
}
