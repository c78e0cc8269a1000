import { act, fireEvent, screen } from '@testing-library/react-native';
import { getAccountData } from '@/api/actions/accountActions';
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
