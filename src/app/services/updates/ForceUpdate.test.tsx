import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ThemeProvider } from '@zelto/norvela';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { testSandbox } from '@/api/testing/testSandbox';
import { changeLanguage } from '@/i18n/i18n';
import { openStorePage } from '@/platform/storeReview';
import { store } from '@/store/store';
import ForceUpdate from './ForceUpdate';
import { fetchForceUpdate } from './versionCheck';

jest.mock('@/platform/storeReview');
const sandbox = testSandbox();

const answer = (data: object) => {
  sandbox.control.failNext(endpoints.mobileVersion, 200, { data });
  return store.dispatch(fetchForceUpdate());
};

beforeAll(() => changeLanguage('en'));

test.each([
  [
    { need_update: false, force: false },
    { appUpToDate: true, force: false },
  ],
  [
    { need_update: true, force: false },
    { appUpToDate: false, force: false },
  ],
  [{ need_update: true }, { appUpToDate: true, force: false }],
  [{ force: true }, { appUpToDate: false, force: true }],
  [{ force: 'false' }, { appUpToDate: true, force: false }],
])('a version check answered with %j sets %j', async (data, verdict) => {
  await answer(data);
  expect(store.getState().forceUpdate).toMatchObject(verdict);
});

test('a failed version check keeps the last result and shows one toast', async () => {
  await answer({ need_update: true, force: false });
  sandbox.control.failNext(endpoints.mobileVersion, 500);
  await store.dispatch(fetchForceUpdate());
  expect(store.getState().forceUpdate).toMatchObject({ appUpToDate: false, error: true });
  expect(store.getState().toast_norvela.textToast).toBe('There was an error, try again later');
  expect(store.getState().app.alert).toBe(false);
});

const show = () =>
  render(
    <ThemeProvider>
      <Provider store={store}>
        <ForceUpdate />
      </Provider>
    </ThemeProvider>,
  );

test('an optional update can be skipped after the customer returns from the store without it', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest.mocked(openStorePage).mockResolvedValue(true);
  await answer({ need_update: true, force: false });
  await show();

  await fireEvent.press(screen.getByRole('button', { name: 'Update now' }));
  expect(screen.queryByRole('button', { name: 'Skip for now' })).toBeNull();
  await act(async () => {
    for (const [, hear] of listen.mock.calls) hear('active');
  });
  await fireEvent.press(screen.getByRole('button', { name: 'Skip for now' }));
  await waitFor(() => expect(screen.queryByText('Update the app to continue')).toBeNull());
});

test("a forced update can't be skipped, and its button stays if the store doesn't open", async () => {
  jest.mocked(openStorePage).mockResolvedValue(false);
  await answer({ force: true });
  await show();
  await fireEvent.press(screen.getByRole('button', { name: 'Update now' }));
  expect(screen.getByRole('button', { name: 'Update now' })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Skip for now' })).toBeNull();
});
