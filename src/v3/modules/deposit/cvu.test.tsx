import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Share } from 'react-native';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { createCvu, modifyCvu } from '@/api/actions/cvuActions';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef, navigationService } from '@/app/shared/navigation';
import { store } from '@/store/store';
import CvuEdit from './screens/CvuEdit';
import CvuInfo from './screens/CvuInfo';

const sandbox = testSandbox();
const path = '/api/v3/bankaccounts/cvu/';
const Stack = createNativeStackNavigator();
const goBack = jest.spyOn(navigationService, 'goBack').mockReturnValue(undefined);
const replace = jest.spyOn(navigationService, 'replace').mockReturnValue(undefined);

beforeEach(async () => {
  jest.clearAllMocks();
  connectApi({ showAlert: jest.fn(), showToast: jest.fn() });
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
});

const open = (component: typeof CvuInfo, params?: object) =>
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Screen" component={component} initialParams={params} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );

test('the first visit opens the account, which shows although the limits cannot be read', async () => {
  sandbox.control.fault('/api/v3/transactions/limits/', { status: 503 });
  await open(CvuInfo);
  expect(await screen.findByText('anasuarez.zelto')).toBeTruthy();
  expect(screen.getAllByText('-')).toHaveLength(2);
  expect(sandbox.control.requests(path).map(({ method }) => method)).toEqual(['GET', 'POST']);
});

test.each([{ status: 503 }, { status: 200, body: {} }])(
  'an account that cannot be read is neither empty nor opened: %j',
  async (answer) => {
    sandbox.control.fault(path, answer);
    await open(CvuInfo);
    expect(await screen.findByRole('alert')).toBeTruthy();
    expect(sandbox.control.requests(path, 'POST')).toEqual([]);
    await userEvent.press(screen.getByRole('button'));
    expect(await screen.findByText('anasuarez.zelto')).toBeTruthy();
  },
);

test.each([null, undefined])(
  'an account whose alias is %s shows and shares its number alone',
  async (cvu_label) => {
    const share = jest
      .spyOn(Share, 'share')
      .mockResolvedValue({ action: Share.sharedAction, activityType: undefined });
    sandbox.control.fault(path, { status: 200, body: { cvu_id: '0000003100012345678901', cvu_label } });
    await open(CvuInfo);
    await userEvent.press(await screen.findByTestId('btn-cvu-info-share-data'));
    expect(share.mock.lastCall?.[0]).toMatchObject({
      message: 'ready_this_is_bank_data:\n\ncvu_info_cvu_id 0000003100012345678901',
    });
  },
);

test('whoever has not been identified is led to the methods, and asked for that', async () => {
  await sandbox.signIn('new@zelto.test');
  await store.dispatch(getAccountData(true));
  await open(CvuInfo);
  await waitFor(() => expect(replace).toHaveBeenCalledWith('CashInMethods'));
  expect(store.getState().validation.kycModal.isOpened).toBe(true);
  expect(sandbox.control.requests(path)).toEqual([]);
});

test('a refused alias stays with its reason, and the next one leads back', async () => {
  await store.dispatch(createCvu());
  await open(CvuEdit, { cvu_label: 'anasuarez.zelto' });
  const save = async (alias: string) => {
    await fireEvent.changeText(screen.getByTestId('input-cvu-alias'), alias);
    await fireEvent.press(screen.getByTestId('btn-cvu-edit-save'));
  };
  sandbox.control.fault(path, { method: 'PUT', status: 400, body: { error_code: 'CVU_1002' } });
  await save('mis.pesos');
  expect(await screen.findByText('edit_cvu_error_code_400_1002')).toBeTruthy();
  expect(goBack).not.toHaveBeenCalled();
  await save('mis.pesos-2');
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
});

test('an alias whose answer is lost is the new one everywhere, once the account says so', async () => {
  await store.dispatch(createCvu());
  sandbox.control.fault(path, { method: 'PUT', processed: true, loss: 'drop' });
  await store.dispatch(modifyCvu({ cvu_label: 'mis.ahorros' }));
  const { cvu, account } = store.getState();
  expect(cvu).toMatchObject({ statusCode: 200, data: { cvu_label: 'mis.ahorros' } });
  expect(account.data.cvu?.label).toBe('mis.ahorros');
  // The customer had left the screen before: the next visit has nothing to do with it.
  await open(CvuEdit, { cvu_label: 'mis.ahorros' });
  expect(goBack).not.toHaveBeenCalled();
});
