import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getContent, getContentPromotions } from '@/api/actions/contentActions';
import { endpoints } from '@/api/endpoints';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { BannerWidgetMedium } from './BannerWidgetMedium';

const sandbox = testSandbox();

test('hides the widget if the notices fail to load, and shows it once they are loaded', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await render(
    <Provider store={store}>
      <BannerWidgetMedium />
    </Provider>,
  );
  const isThere = (expected: boolean) => waitFor(() => expect(screen.toJSON() !== null).toBe(expected));
  sandbox.control.failNext(new URL(endpoints.contentPromotionsUrl).pathname, 503);
  await act(() => store.dispatch(getContentPromotions()));
  await isThere(false);
  await act(() => store.dispatch(getContent('AR', 'community')));
  await act(() => store.dispatch(getContentPromotions()));
  await isThere(true);
});
