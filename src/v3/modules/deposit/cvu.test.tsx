import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Share } from 'react-native';
import { getAccountData } from '@/api/actions/accountActions';
import { createCvu, modifyCvu } from '@/api/actions/cvuActions';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationService } from '@/app/shared/navigation';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import CvuEdit from './screens/CvuEdit';
import CvuInfo from './screens/CvuInfo';

const sandbox = testSandbox();
const path = '/api/v3/bankaccounts/cvu/';
const showAlert = jest.fn();
const goBack = jest.spyOn(navigationService, 'goBack').mockReturnValue(undefined);
const replace = jest.spyOn(navigationService, 'replace').mockReturnValue(undefined);

beforeEach(async () => {
  jest.clearAllMocks();
  connectApi({ showAlert, showToast: jest.fn() });
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
});

const open = (component: typeof CvuInfo, params?: object) => renderScreen(component, { params });

test('creates the account at the first visit, and shows it even if the limits fail to load', async () => {
  sandbox.control.fault('/api/v3/transactions/limits/', { status: 503 });
  await open(CvuInfo);
  expect(await screen.findByText('anasuarez.zelto')).toBeTruthy();
  expect(screen.getAllByText('-')).toHaveLength(2);
  expect(sandbox.control.requests(path).map(({ method }) => method)).toEqual(['GET', 'POST']);
});

test.each([{ status: 503 }, { status: 200, body: {} }])(
  'shows an error and creates no account when loading it fails with %j',
  async (response) => {
    sandbox.control.fault(path, response);
    await open(CvuInfo);
    expect(await screen.findByRole('alert')).toBeTruthy();
    expect(sandbox.control.requests(path, 'POST')).toEqual([]);
    await userEvent.press(screen.getByRole('button'));
    expect(await screen.findByText('anasuarez.zelto')).toBeTruthy();
  },
);

test.each([null, undefined])(
  'shows and shares only the number of an account whose alias is %s',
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

test('sends a customer without the identity check to the deposit methods, and asks for the check', async () => {
  await sandbox.signIn('new@zelto.test');
  await store.dispatch(getAccountData(true));
  await open(CvuInfo);
  await waitFor(() => expect(replace).toHaveBeenCalledWith('CashInMethods'));
  expect(store.getState().validation.kycModal.isOpened).toBe(true);
  expect(sandbox.control.requests(path)).toEqual([]);
});

test('shows why an alias was refused, and closes the screen once another one is accepted', async () => {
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

test('after a lost response, updates the alias everywhere if the account has the new one, and otherwise tells the customer', async () => {
  await store.dispatch(createCvu());
  sandbox.control.fault(path, { method: 'PUT', loss: 'drop' });
  await store.dispatch(modifyCvu({ cvu_label: 'mis.dolares' }));
  expect(showAlert).toHaveBeenCalledTimes(1);
  showAlert.mockClear();
  sandbox.control.fault(path, { method: 'PUT', processed: true, loss: 'drop' });
  await store.dispatch(modifyCvu({ cvu_label: 'mis.ahorros' }));
  const { cvu, account } = store.getState();
  expect(cvu).toMatchObject({ statusCode: 200, data: { cvu_label: 'mis.ahorros' } });
  expect(account.data.cvu?.label).toBe('mis.ahorros');
  expect(showAlert).not.toHaveBeenCalled();
  // The alias was changed before this visit, so its success must not close the screen.
  await open(CvuEdit, { cvu_label: 'mis.ahorros' });
  expect(goBack).not.toHaveBeenCalled();
});
