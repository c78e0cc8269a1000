import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getOpenRouteName, navigationRef, navigationService } from '@/app/shared/navigation';
import { store } from '@/store/store';
import LoginPIN from './LoginPIN';

const Stack = createNativeStackNavigator();

test('the PIN screen comes back if iOS dismisses it, and closes after the unlock', async () => {
  const routes = [{ name: 'Home' }, { name: 'LoginPINModal', params: { isModal: true } }];
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef} initialState={{ routes }}>
        <Stack.Navigator>
          <Stack.Screen name="Home">{() => null}</Stack.Screen>
          <Stack.Screen
            name="LoginPINModal"
            component={LoginPIN}
            options={{ presentation: 'fullScreenModal' }}
          />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  const [lock] = screen.container.queryAll(({ props }) => props.stackPresentation === 'fullScreenModal');
  expect(lock?.props.preventNativeDismiss).toBe(true);
  await act(async () => navigationService.pop());
  expect(getOpenRouteName()).toBe('Home');
});
