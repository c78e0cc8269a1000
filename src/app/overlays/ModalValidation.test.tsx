import { screen } from '@testing-library/react-native';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { showValidationModal } from '@/app/shared/validationPrompt';
import '@/i18n/i18n';
import { setLogged } from '@/store/appActions';
import { validationConstants } from '@/store/constants/validationConstants';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { ModalValidation } from './ModalValidation';

jest.mock('@/app/lock/appLock', () => ({ useUnlockPending: () => false }));

/** The account of a customer who has passed the identity check before. */
const renewal = { needs_revalidation_kyc: true, validation_level: 4, kyc_status: 'OK' };

test.each([
  [{ status: 'WTG' }, {}, 'validation_incomplete_modal_activate_account_title'],
  [{ status: 'PRO' }, {}, 'validation_processing_title'],
  [{ status: 'PRV', provider_status: 'PRO' }, renewal, 'validation_processing_title'],
  [{ status: 'DIS' }, renewal, 'validation_incomplete_title'],
])('for the identity check %j and the account %j, shows %s', async (process, known, text) => {
  connectRoutes(() => ({ component: () => null, access: 'signedIn' }));
  store.dispatch(setLogged(true));
  store.dispatch(
    getAccountSuccess({
      ...store.getState().account.data,
      ...{ username: 'ana', kyc_id: '1', kyc_status: process.status },
      ...known,
    }),
  );
  store.dispatch({
    type: validationConstants.UPDATE_VALIDATION,
    payload: { data: { data: { id: '1', process } } },
  });
  store.dispatch(showValidationModal('ButtonMethod'));
  await renderScreen(ModalValidation);
  expect(screen.getByText(text)).toBeOnTheScreen();
});
