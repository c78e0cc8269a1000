import { store } from '@/store/store';
import { hideToast, hideToastNorvela, showPaymentToast, showToast } from './toast';

test('a toast that is hidden while it waits for one about money is never shown', async () => {
  showPaymentToast('Your purchase was recorded');
  showToast("We couldn't load this information");
  hideToast("We couldn't load this information");
  store.dispatch(hideToastNorvela());
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(store.getState().toast_norvela.showToast).toBe(false);
});
