import { act, render, screen } from '@testing-library/react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { Provider } from 'react-redux';
import * as navigation from '@/app/shared/navigation';
import { getToastNorvela } from '@/app/shared/toast';
import { createAppStore } from '@/store/store';
import AppToast from './AppToast';

test.each([
  ['shortly before', 4_700],
  ['in the moment in which', 4_800],
])('a message that comes %s another one disappears is shown for its full time', async (_, moment) => {
  jest.useFakeTimers();
  const store = createAppStore();
  const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
  const tell = (textToast: string) => store.dispatch(getToastNorvela(store.dispatch, { textToast }));
  await render(
    <Provider store={store}>
      <AppToast />
    </Provider>,
  );
  setTimeout(tell, moment, 'Your order has been executed');
  tell('Something went wrong');
  // Renders the first message, whose time begins then.
  await pass(1);
  await pass(moment - 1);
  await pass(4_700);
  expect(screen.getByText('Your order has been executed')).toBeOnTheScreen();
  // On an iPhone, the toast lies over modal screens, which a screen reader can still read.
  const [window] = screen.container.queryAll(({ type }) => type === 'RNSFullWindowOverlay');
  expect(window?.props.accessibilityContainerViewIsModal).toBe(false);
  await pass(200);
  expect(screen.queryByRole('alert')).toBeNull();
  jest.useRealTimers();
});

test('a message on the lock screen does not cover the keys for the PIN', async () => {
  jest.useFakeTimers();
  jest.spyOn(navigation, 'getOpenRouteName').mockReturnValue('LoginPIN');
  const store = createAppStore();
  store.dispatch(getToastNorvela(store.dispatch, { textToast: 'Your session has expired' }));
  await render(
    <Provider store={store}>
      <AppToast />
    </Provider>,
  );
  await act(async () => jest.advanceTimersByTime(3_000));
  const [card] = screen.container.queryAll(({ props }) => props.role === 'alert');
  const { transform } = getAnimatedStyle(card as never);
  expect((transform as { translateY: number }[])[0]?.translateY).toBeLessThan(100);
  jest.useRealTimers();
});
