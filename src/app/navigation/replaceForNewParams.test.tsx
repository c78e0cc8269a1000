import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import {
  getRootRoutes,
  navigationRef,
  navigationService,
  openRoute,
  useRouteParams,
} from '@/app/shared/navigation';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import { replaceForNewParams } from './replaceForNewParams';

const Stack = createNativeStackNavigator();

/** Keeps its first parameters, as a form keeps what was typed. */
function Form() {
  const params = useRouteParams('Swap');
  const [first] = useState(JSON.stringify(params));
  return <Text>{first}</Text>;
}
const component = lazyScreen(async () => ({ default: Form }));
const { screens } = createScreenGroup({
  key: 'SWAP_SCREENS_GROUP_KEY',
  screens: [
    { name: 'BottomTabNavigator', component },
    { name: 'Swap', component },
    { name: 'ZeltoTradeCurrencyResume', component, keepsState: true },
    { name: 'Rates', component },
  ],
});

// Silences the warning about functions in route parameters. Some routes need them, and the navigation state
// is never stored.
jest.spyOn(console, 'warn').mockReturnValue(undefined);
const act1 = () => undefined;
const act2 = () => undefined;

test.each([
  [
    'with equal parameters keeps its state',
    'Swap',
    { a: { b: [1] }, c: 'x' },
    { c: 'x', a: { b: [1] }, d: undefined },
    'stands',
  ],
  ['without parameters both times keeps its state', 'Swap', undefined, {}, 'stands'],
  ['with another coin starts afresh', 'Swap', { currencyTo: 'BTC' }, { currencyTo: 'ETH' }, 'begins anew'],
  ['with a shorter list starts afresh', 'Swap', { a: [1, 2] }, { a: [1] }, 'begins anew'],
  ['with another function starts afresh', 'Swap', { act: act1 }, { act: act2 }, 'begins anew'],
  [
    'with other parameters keeps its state if its route sets `keepsState`',
    'ZeltoTradeCurrencyResume',
    { side: 'buy' },
    { side: 'sell' },
    'stands',
  ],
])('a screen that is opened again %s', async (_what, name, first, second, expected) => {
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator UNSTABLE_router={replaceForNewParams}>
        {screens.map((entry) => (
          <Stack.Screen key={entry.name} name={entry.name} component={entry.component} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => openRoute({ name, params: first }));
  const key = getRootRoutes()?.[1]?.key;
  await act(async () => openRoute({ name: 'Rates' }));
  await act(async () => openRoute({ name, params: second }));
  expect(getRootRoutes()?.map((route) => route.name)).toEqual(['BottomTabNavigator', name]);
  expect(getRootRoutes()?.[1]?.key === key ? 'stands' : 'begins anew').toBe(expected);
  if (first)
    expect(screen.getByText(JSON.stringify(expected === 'stands' ? first : second))).toBeOnTheScreen();

  // `push` opens a second instance of a screen, and a second press opens no third one.
  await act(async () => openRoute({ name: 'Rates' }));
  for (const _press of [1, 2]) await act(async () => navigationService.push('Swap'));
  expect(getRootRoutes()?.map((route) => route.name)).toEqual(['BottomTabNavigator', name, 'Rates', 'Swap']);
});
