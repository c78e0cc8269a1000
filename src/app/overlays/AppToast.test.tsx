import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getToastNorvela } from '@/app/shared/toast';
import { createAppStore } from '@/store/store';
import AppToast from './AppToast';

test('a message that takes the place of another one stays as long as any', async () => {
  jest.useFakeTimers();
  const store = createAppStore();
  const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
  const tell = (textToast: string) =>
    act(async () => store.dispatch(getToastNorvela(store.dispatch, { textToast })));
  await render(
    <Provider store={store}>
      <AppToast />
    </Provider>,
  );
  await tell('Something went wrong');
  await pass(4_700);
  await tell('Your order has been executed');
  await pass(4_700);
  expect(screen.getByText('Your order has been executed')).toBeOnTheScreen();
  await pass(200);
  expect(screen.queryByRole('alert')).toBeNull();
  jest.useRealTimers();
});
