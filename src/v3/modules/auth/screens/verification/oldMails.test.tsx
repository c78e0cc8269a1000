import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { setCredentials } from '@/app/shared/unlock';
import { store } from '@/store/store';
import CheckDevice from './CheckDevice';
import ConfirmEmail from './ConfirmEmail';

const sandbox = testSandbox();
const Stack = createNativeStackNavigator();
const Nothing = () => null;
const screens = { BottomTabNavigator: Nothing, ResetPasswordSteps: Nothing, CheckDevice, ConfirmEmail };

test.each([
  { name: 'CheckDevice', params: { uuid: 'older' }, path: '/authentication/complete-login/*' },
  { name: 'ConfirmEmail', params: { key: 'older' }, path: '/api/users/confirm-mail/' },
])('the response to the link of an old e-mail closes only $name', async ({ name, params, path }) => {
  connectRoutes((route) => ({
    component: Nothing,
    access: route === 'BottomTabNavigator' ? 'signedIn' : 'everyone',
  }));
  store.dispatch(setCredentials({ username: 'ana', password: 'x' }, '123456'));
  const response = sandbox.control.hold(path);
  await render(
    <Provider store={store}>
      <NavigationContainer
        ref={navigationRef}
        initialState={{ routes: [{ name: 'BottomTabNavigator' }, { name, params }] }}
      >
        <Stack.Navigator>
          {Object.entries(screens).map(([route, component]) => (
            <Stack.Screen key={route} name={route} component={component} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  if (name === 'CheckDevice') await fireEvent.press(screen.getByTestId('btn-confirm-login'));
  await response.arrived;
  await act(async () => navigationRef.dispatch(StackActions.push('ResetPasswordSteps')));
  response.release();
  const left = () => navigationRef.getRootState()?.routes.map((route) => route.name);
  await waitFor(() => expect(left()).not.toContain(name));
  expect(left()).toEqual(['BottomTabNavigator', 'ResetPasswordSteps']);
});
