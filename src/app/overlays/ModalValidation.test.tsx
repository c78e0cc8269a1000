import { NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { showValidationModal } from '@/app/shared/validationPrompt';
import '@/i18n/i18n';
import { setLogged } from '@/store/appActions';
import { validationConstants } from '@/store/constants/validationConstants';
import { store } from '@/store/store';
import { ModalValidation } from './ModalValidation';

jest.mock('@/app/lock/appLock', () => ({ useUnlockPending: () => false }));

test.each([
  ['WTG', 'validation_incomplete_modal_activate_account_title'],
  ['PRO', 'validation_processing_title'],
  ['DIS', 'account_rejected_modal_title'],
])('a customer whose check stands at %s reads %s', async (status, title) => {
  connectRoutes(() => ({ component: () => null, access: 'signedIn' }));
  store.dispatch(setLogged(true));
  store.dispatch(
    getAccountSuccess({ ...store.getState().account.data, username: 'ana', kyc_id: '1', kyc_status: status }),
  );
  store.dispatch({
    type: validationConstants.UPDATE_VALIDATION,
    payload: { data: { data: { id: '1', process: { status } } } },
  });
  store.dispatch(showValidationModal('ButtonMethod'));
  await render(
    <Provider store={store}>
      <NavigationContainer>
        <ModalValidation />
      </NavigationContainer>
    </Provider>,
  );
  expect(screen.getByText(title)).toBeOnTheScreen();
});
