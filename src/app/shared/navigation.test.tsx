import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { getRootRoutes, navigationRef, navigationService } from './navigation';

const Stack = createNativeStackNavigator();
const Tab = createBottomTabNavigator();
const Nothing = () => null;
const Tabs = () => (
  <Tab.Navigator>
    <Tab.Screen name="Panel" component={Nothing} />
    <Tab.Screen name="History" component={Nothing} />
  </Tab.Navigator>
);

test('closing a screen beneath one with tabs keeps the open tab', async () => {
  const routes = [{ name: 'Home' }, { name: 'Payment' }, { name: 'Wallet' }];
  await render(
    <NavigationContainer ref={navigationRef} initialState={{ routes }}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Nothing} />
        <Stack.Screen name="Payment" component={Nothing} />
        <Stack.Screen name="Wallet" component={Tabs} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const payment = getRootRoutes()?.[1]?.key ?? '';
  await act(async () => navigationService.close([payment]));
  expect(getRootRoutes()?.map(({ name, state }) => [name, state?.index])).toEqual([
    ['Home', undefined],
    ['Wallet', 0],
  ]);
});
