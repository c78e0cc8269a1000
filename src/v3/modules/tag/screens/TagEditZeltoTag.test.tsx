import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getAccountData } from '@/api/actions/accountActions';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import TagEditZeltoTag from './TagEditZeltoTag';

const sandbox = testSandbox();

test('removes the old UMA address with the old handle, even if the account cannot be reloaded', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
  sandbox.control.fault('*/accounts/me/', { method: 'GET', status: 503, body: '', times: 'always' });
  await renderScreen(TagEditZeltoTag);
  await fireEvent.changeText(screen.getByTestId('input-edit-zelto-tag'), 'anaahorra');
  await act(async () => fireEvent.press(screen.getByTestId('btn-edit-zelto-tag-primary')));
  expect(await screen.findByText('edit_zelto_tag_modal_title')).toBeOnTheScreen();
  expect(store.getState().account.data).toMatchObject({ qz_tag: 'anaahorra', uma_handle: null });
});

test.each([
  { what: 'confirms the new handle if it was changed', processed: true, modalCount: 1, alertCount: 0 },
  { what: 'tells the customer to check if it was not', processed: false, modalCount: 0, alertCount: 1 },
])('after a lost response, $what', async ({ processed, modalCount, alertCount }) => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
  sandbox.control.fault('*/accounts/update-tag/', { loss: 'drop', processed });
  const showAlert = jest.fn();
  connectApi({ showAlert });
  await renderScreen(TagEditZeltoTag);
  await fireEvent.changeText(screen.getByTestId('input-edit-zelto-tag'), 'anaahorra');
  await act(async () => fireEvent.press(screen.getByTestId('btn-edit-zelto-tag-primary')));
  await waitFor(() => {
    expect(screen.queryAllByText('edit_zelto_tag_modal_title')).toHaveLength(modalCount);
    expect(showAlert).toHaveBeenCalledTimes(alertCount);
  });
});
