import { getToastNorvela } from '@/app/shared/toast';
import { store } from '@/store/store';

export function showToast(textToast: string): void {
  store.dispatch(getToastNorvela(store.dispatch, { textToast }));
}
