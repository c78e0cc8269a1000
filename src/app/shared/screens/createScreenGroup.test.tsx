import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { navigationRef, openRoute } from '../navigation';
import { createScreenGroup } from './createScreenGroup';
import { lazyScreen } from './lazyScreen';

const Stack = createNativeStackNavigator();

const { screens } = createScreenGroup({
  key: 'SWAP_SCREENS_GROUP_KEY',
  screens: [
    { name: 'BottomTabNavigator', component: lazyScreen(async () => ({ default: () => <Text>Home</Text> })) },
    {
      name: 'SwapResult',
      needs: ['id'],
      component: lazyScreen(async () => ({ default: () => <Text>Result</Text> })),
    },
  ],
});

test.each([
  [{ id: '7' }, 'Result'],
  [{ id: '', code: 'private' }, 'Home'],
  [undefined, 'Home'],
])('a screen that needs an id, opened with %j, shows: %s', async (params, shown) => {
  const report = jest.spyOn(errorMonitoring, 'report').mockReset();
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {screens.map(({ name, component }) => (
          <Stack.Screen key={name} name={name} component={component} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => openRoute({ name: 'SwapResult' as string, params }));
  expect(await screen.findByText(shown)).toBeOnTheScreen();
  expect(navigationRef.getRootState()?.routes).toHaveLength(shown === 'Home' ? 1 : 2);
  const missing = [[new Error('SwapResult was opened without id'), 'navigation']];
  expect(report.mock.calls).toEqual(shown === 'Home' ? missing : []);
});
