import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { getBalances } from '@/api/actions/balanceActions';
import { getReminders } from '@/api/actions/remindersActions';
import { getUser } from '@/api/actions/userActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { changeLanguage } from '@/i18n/i18n';
import { connectTestDomain } from '@/lib/core/testHost';
import { setAlert } from '@/store/appActions';
import { store } from '@/store/store';
import { getOpenReminders } from '../../../sandbox/services/main/reminders';
import { Reminders } from './Reminders';

const sandbox = testSandbox();
const customer = 'mexico@zelto.test';

/** Each reminder gets a new id, because the application remembers the ids that it has closed. */
let lastId = 100;

const offer = (...routes: string[]) =>
  connectRoutes((name) =>
    routes.includes(name) ? { access: 'signedIn', component: () => null } : undefined,
  );

beforeAll(async () => {
  offer('Rates');
  connectTestDomain();
  await changeLanguage('en');
});

/** Renders the reminders of the home screen after the back end was given reminders with these texts. */
async function openHome(...descriptions: string[]) {
  await sandbox.signIn(customer);
  const { factors } = sandbox.control.customer('sms@zelto.test');
  const person = Object.assign(sandbox.control.customer(customer), { factors });
  const open = getOpenReminders(person, sandbox.control.world);
  open.splice(0);
  for (const description of descriptions) {
    lastId += 1;
    open.push({ id: lastId, description, deep_link: '/prices' });
  }
  await load();
  sandbox.control.clearRequests();
  await render(
    <Provider store={store}>
      <Reminders newHome />
    </Provider>,
  );
}

async function load() {
  await act(async () => {
    await store.dispatch(getAccountData());
    await store.dispatch(getUser());
    await store.dispatch(getBalances());
    await store.dispatch(getReminders());
  });
}

const closings = () => sandbox.control.requests('/api/v3/reminders/*', 'PUT').length;

test('a reminder has no link if its screen is not available', async () => {
  offer();
  await openHome('One');
  expect(screen.getByText('One.')).toBeOnTheScreen();
  expect(screen.getAllByRole('button')).toHaveLength(1);
  offer('Rates');
});

async function changeStoreOften() {
  for (let change = 0; change < 20; change += 1) {
    await act(async () => {
      store.dispatch(setAlert(change % 2 === 0));
      await new Promise((resolve) => setTimeout(resolve, 0));
    });
  }
}

/** Expects exactly this number of closing requests, even if the store keeps changing. */
async function expectClosings(count: number) {
  await waitFor(() => expect(closings()).toBe(count));
  await changeStoreOften();
  expect(closings()).toBe(count);
}

test('shows the first reminder and closes the others once, however often the store changes', async () => {
  await openHome('One', 'Two.', 'Three');
  expect(screen.getByText(/^One\. View/)).toBeOnTheScreen();
  await expectClosings(2);

  await fireEvent.press(screen.getByTestId('close-reminder'));
  await expectClosings(3);
  expect(screen.queryByTestId('open-reminder')).toBeNull();
});

test('retries a failed closing only when the list is loaded again', async () => {
  sandbox.control.failNext('/api/v3/reminders/*', 500, undefined, { method: 'PUT' });
  await openHome('One', 'Two');
  await expectClosings(1);
  await load();
  await expectClosings(2);
});

test('a reminder that is closed while the list is loading does not come back', async () => {
  await openHome('One');
  const body = [...getOpenReminders(sandbox.control.customer(customer), sandbox.control.world)];
  const late = sandbox.control.hold('/api/v3/reminders/', { method: 'GET', status: 200, body });
  const loading = load();
  await late.arrived;
  await fireEvent.press(screen.getByTestId('close-reminder'));
  await expectClosings(1);
  late.release();
  await loading;
  expect(screen.queryByTestId('open-reminder')).toBeNull();
});

test('reminds a customer without a second factor, even if the account cannot be loaded again', async () => {
  await openHome('One');
  sandbox.control.customer(customer).factors = [];
  await load();
  const reminder = /2FA/;
  expect(screen.getByText(reminder)).toBeOnTheScreen();
  sandbox.control.failNext('/api/v3/accounts/me/', 503);
  await act(async () => {
    await store.dispatch(getAccountData(true, undefined, { isBackground: true }));
  });
  await changeStoreOften();
  expect(screen.getByText(reminder)).toBeOnTheScreen();
});
