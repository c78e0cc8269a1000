import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { emitEvent } from '@/app/shared/events';
import { clipboard } from '@/platform/clipboard';
import { renderScreen } from '@/testing/renderScreen';
import OtpActionValidatonDetail from './OtpActionValidatonDetail';

jest.mock('@/platform/clipboard', () => ({
  clipboard: { copy: jest.fn(async () => undefined), read: jest.fn(async () => '') },
}));
const onClipboard = (text: string) => jest.mocked(clipboard.read).mockResolvedValue(text);

let changeAppState: (state: AppStateStatus) => void = () => undefined;
jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
  changeAppState = listener as typeof changeAppState;
  return { remove: () => undefined };
});
async function comeBack() {
  await act(async () => {
    changeAppState('background');
    changeAppState('active');
  });
}

// Silences React Navigation's warning about the function in the route's parameters. It matters only if the
// navigation state is stored, which this application doesn't do.
jest.spyOn(console, 'warn').mockReturnValue(undefined);

const field = () => screen.getByTestId('two-factor-screen-otp-input');
const proceed = () => userEvent.press(screen.getByTestId('btn-two-factor-screen-continue'));

async function openGuard(handleAction: (code: string) => Promise<unknown> = jest.fn()) {
  await renderScreen(OtpActionValidatonDetail, { params: { handleAction } });
}

test.each<[string, () => Promise<unknown>, boolean]>([
  ['true', async () => true, false],
  ['false', async () => false, true],
  ['undefined', async () => undefined, true],
  ['a rejected promise', () => Promise.reject(new Error('no answer')), true],
])('marks the code as wrong unless the handler resolves with true: %s', async (_what, handler, isWrong) => {
  const handleAction = jest.fn(handler);
  await openGuard(handleAction);
  await userEvent.type(field(), '123456');
  await proceed();
  expect(handleAction).toHaveBeenCalledWith('123456');
  await waitFor(() => expect(screen.queryByText('two_factor_error') !== null).toBe(isWrong));
});

test('calls the handler only once when the button is pressed twice', async () => {
  let response: (value: boolean) => void = () => undefined;
  const handleAction = jest.fn(() => new Promise<boolean>((resolve) => (response = resolve)));
  await openGuard(handleAction);
  await userEvent.type(field(), '123456');
  await proceed();
  await proceed();
  expect(handleAction).toHaveBeenCalledTimes(1);
  await act(async () => response(true));
});

test('fills in the code of a push message only once, so that the customer can type over it', async () => {
  await openGuard();
  await act(async () => emitEvent('Pushs', { retry: false, payload: { token: '111111' } }));
  expect(field()).toHaveDisplayValue('111111');
  await userEvent.clear(field());
  await userEvent.type(field(), '222');
  await act(async () => emitEvent('Pushs', { retry: true, payload: { token: '111111' } }));
  expect(field()).toHaveDisplayValue('222');
});

test.each([
  ['', '123'],
  ['1234567', '123'],
  ['Tu código: 654321', '123'],
  ['654 321', '123'],
  ['654321', '654321'],
])('after a return to the application with "%s" on the clipboard, the field has %s', async (text, code) => {
  await openGuard();
  await userEvent.type(field(), '123');
  onClipboard(text);
  await comeBack();
  expect(field()).toHaveDisplayValue(code);
});

test('pastes the same code again after another return, and when the paste button is pressed', async () => {
  onClipboard('777777');
  await openGuard();
  const pressPaste = () => userEvent.press(screen.getByTestId('btn-paste'));
  for (const paste of [comeBack, comeBack, pressPaste]) {
    await userEvent.clear(field());
    await paste();
    expect(field()).toHaveDisplayValue('777777');
  }
});
