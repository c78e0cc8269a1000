import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { i18n } from '@/i18n/i18n';
import { validationConstants } from '@/store/constants/validationConstants';
import { store } from '@/store/store';
import ZeltoTradeCompleteValidation from './ZeltoTradeCompleteValidation';

const Stack = createNativeStackNavigator();

test.each([
  ['WTG', 'zeltotrade_activate_account_button_title'],
  ['PRO', 'understood'],
])('a customer whose identity check has the status %s sees the button %s', async (status, button) => {
  store.dispatch({
    type: validationConstants.UPDATE_VALIDATION,
    payload: { data: { data: { id: '1', process: { status } } } },
  });
  await render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="ZeltoTradeCompleteValidation" component={ZeltoTradeCompleteValidation} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  expect(screen.getByRole('button', { name: i18n.t(button) })).toBeOnTheScreen();
});
