import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { navigationRef } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import Deeplinks from './Deeplinks';

const Nothing = () => null;
const Stack = createNativeStackNavigator();
const publicRoutes = ['Login', 'CheckDevice'];
const routes = [...publicRoutes, 'BottomTabNavigator', 'LoginPINModal', 'Rates', 'Limits'];

async function arriveWith(link: string, stack: string[]) {
  connectRoutes((name) =>
    routes.includes(name)
      ? { component: Nothing, access: publicRoutes.includes(name) ? 'everyone' : 'signedIn' }
      : undefined,
  );
  const below = stack.map((name) => ({ name }));
  await render(
    <NavigationContainer
      ref={navigationRef}
      initialState={{ routes: [...below, { name: 'Deeplinks', params: { link } }] }}
    >
      <Stack.Navigator>
        <Stack.Screen name="Deeplinks" component={Deeplinks} />
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  return navigationRef.getRootState()?.routes.map(({ name }) => name);
}

const home = 'BottomTabNavigator';

test.each([
  ['/prices', [home], [home, 'Rates']],
  ['/LIMITS', [home], [home, 'Limits']],
  ['/nowhere', [home], [home]],
  ['/deposit', [home], [home]],
  ['/prices', ['Login'], ['Login', 'Login']],
  ['/authentication/complete-login/u-1', [home, 'LoginPINModal'], [home, 'LoginPINModal', 'CheckDevice']],
  ['/prices', [home, 'LoginPINModal'], [home, 'LoginPINModal', 'Deeplinks']],
])('the link %s, opened over %j, leads to %j', async (link, below, stack) => {
  expect(await arriveWith(link, below)).toEqual(stack);
});
