import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { changeLanguage } from '@/i18n/i18n';
import { clipboard } from '@/platform/clipboard';
import { plainStorage } from '@/platform/plainStorage';
import { completeWalkthrough } from '@/store/appActions';
import { store } from '@/store/store';
import { ModalCbuUpdate } from './ModalCbuUpdate';
import { ModalCbuUpdateWithConfirmation } from './ModalCbuUpdateWithConfirmation';

jest.mock('@/platform/remoteConfiguration', () => ({
  fetchConfig: jest.fn(),
  getRemoteValueBoolean: () => true,
  subscribeToRemoteValues: () => () => undefined,
}));
jest.mock('@/platform/alert', () => ({ isBlockingAlert: () => false, showNativeAlert: jest.fn() }));
jest.mock('@/platform/clipboard', () => ({ clipboard: { copy: jest.fn(async () => undefined) } }));

const sandbox = testSandbox();
const accounts = '/api/v3/bankaccounts/zelto/';
const marks = ['@rcModalUpdateEnabled', '@rcModalUpdateWithConfirmationEnabled'];
const written = () => Promise.all(marks.map((mark) => plainStorage.getItem(mark)));

beforeAll(() => changeLanguage('en'));
beforeEach(() => Promise.all(marks.map((mark) => plainStorage.removeItem(mark))));

/** Like the home screen, shows the notices before the account is loaded. */
async function openHome(email = 'argentina@zelto.test') {
  await sandbox.signIn(email);
  store.dispatch(completeWalkthrough());
  const home = await render(
    <Provider store={store}>
      <ModalCbuUpdate />
      <ModalCbuUpdateWithConfirmation />
    </Provider>,
  );
  await act(async () => {
    await store.dispatch(getAccountData());
  });
  return home;
}

/** Waits until the bank data is loaded and rendered. */
async function bankDataShown() {
  await waitFor(() => expect(store.getState().zeltoBankAccounts.isLoading).toBe(false));
  await act(() => new Promise((resolve) => setTimeout(resolve, 0)));
}

const update = () => screen.queryByText('Our CBU has changed');
const confirmation = () => screen.queryByText("We've changed our bank details");
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('shows one notice after the other, and each only once', async () => {
  const home = await openHome();
  await waitFor(() => expect(update()).toBeOnTheScreen());
  expect(confirmation()).toBeNull();
  await press('Got it');
  await waitFor(() => expect(confirmation()).toBeOnTheScreen());

  await press('Copy CBU');
  expect(clipboard.copy).toHaveBeenCalledWith(expect.stringMatching(/^\d{22}$/));
  await press('Continue');
  expect(confirmation()).toBeOnTheScreen();
  await fireEvent.press(screen.getByRole('checkbox'));
  await press('Continue');
  await waitFor(() => expect(confirmation()).toBeNull());
  expect(await written()).toEqual(['true', 'true']);

  await home.unmount();
  await openHome();
  await bankDataShown();
  expect([update(), confirmation()]).toEqual([null, null]);
});

test('if the bank account cannot be loaded, the second notice is left for another visit', async () => {
  sandbox.control.failNext(accounts, 500);
  await openHome();
  await waitFor(() => expect(update()).toBeOnTheScreen());
  await press('Got it');
  await waitFor(() => expect(update()).toBeNull());
  expect(confirmation()).toBeNull();
  expect(await written()).toEqual(['true', null]);
});

test('customers of other countries see neither notice', async () => {
  await openHome('mexico@zelto.test');
  await bankDataShown();
  expect([update(), confirmation()]).toEqual([null, null]);
  expect(await written()).toEqual([null, null]);
});
