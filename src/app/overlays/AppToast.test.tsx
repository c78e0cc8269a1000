import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getToastNorvela } from '@/app/shared/toast';
import { createAppStore } from '@/store/store';
import AppToast from './AppToast';

test.each([
  ['shortly before', 4_700],
  ['in the moment in which', 4_800],
])('a message that comes %s another one leaves stays as long as any', async (_, moment) => {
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
  // It is drawn, and its time begins.
  await pass(1);
  await pass(moment - 1);
  await pass(4_700);
  expect(screen.getByText('Your order has been executed')).toBeOnTheScreen();
  // Over an iPhone's presented screens, which can still be read out.
  const [window] = screen.container.queryAll(({ type }) => type === 'RNSFullWindowOverlay');
  expect(window?.props.accessibilityContainerViewIsModal).toBe(false);
  await pass(200);
  expect(screen.queryByRole('alert')).toBeNull();
  jest.useRealTimers();
});
