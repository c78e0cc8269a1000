import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { contentConstants } from '@/store/constants/contentConstants';
import { store } from '@/store/store';
import { BannerWidgetMedium } from './BannerWidgetMedium';

test('notices that failed to load leave no bar, though other content has come', async () => {
  jest.useFakeTimers();
  await render(
    <Provider store={store}>
      <BannerWidgetMedium />
    </Provider>,
  );
  await act(async () => {
    store.dispatch({ type: contentConstants.CONTENT_FAILURE, payload: { error: 'Unavailable' } });
    store.dispatch({ type: contentConstants.CONTENT_SUCCESS, payload: { zeltoContent: [] } });
  });
  expect(screen.toJSON()).not.toBeNull();
  await act(async () => jest.advanceTimersByTime(2000));
  expect(screen.toJSON()).toBeNull();
});
