import { screen } from '@testing-library/react-native';
import { i18n } from '@/i18n/i18n';
import { validationConstants } from '@/store/constants/validationConstants';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import ZeltoTradeCompleteValidation from './ZeltoTradeCompleteValidation';

test.each([
  ['WTG', 'zeltotrade_activate_account_button_title'],
  ['PRO', 'understood'],
])('a customer whose identity check has the status %s sees the button %s', async (status, button) => {
  store.dispatch({
    type: validationConstants.UPDATE_VALIDATION,
    payload: { data: { data: { id: '1', process: { status } } } },
  });
  await renderScreen(ZeltoTradeCompleteValidation);
  expect(screen.getByRole('button', { name: i18n.t(button) })).toBeOnTheScreen();
});
