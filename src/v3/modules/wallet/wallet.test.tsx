import { NavigationContainer, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { navigationRef } from '@/app/shared/navigation';
import type { AppAction } from '@/store/slice';
import { getFeaturesFailure, getFeaturesSuccess } from '@/store/slices/features';
import { store } from '@/store/store';
import OrvaneNavigation from './OrvaneNavigation';
import { useShowsWallet } from './useShowsWallet';

const Stack = createNativeStackNavigator();

/** Renders a stack with both routes of the wallet: the tab's and the menu's. */
const open = (Screen: () => React.ReactNode) =>
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Orvane" component={Screen} />
          <Stack.Screen name="OrvaneMenu" component={Screen} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );

const goTo = (name: string) => act(async () => navigationRef.navigate(name as never));

function Gate() {
  const { name } = useRoute();
  return useShowsWallet() ? <Text testID="wallet">{name}</Text> : null;
}

test('shows the wallet only on the screen that is in front', async () => {
  const holders = () => screen.getAllByTestId('wallet', { includeHiddenElements: true });
  await open(Gate);
  expect(holders().map(({ props }) => props.children)).toEqual(['Orvane']);
  await goTo('OrvaneMenu');
  expect(holders().map(({ props }) => props.children)).toEqual(['OrvaneMenu']);
});

test('asks for a missing identity check, unless the customer leaves the screen at once', async () => {
  jest.useFakeTimers();
  const isAsked = () => store.getState().validation.kycModal.isOpened;
  await open(OrvaneNavigation);
  await act(async () => jest.advanceTimersByTime(1000));
  expect(isAsked()).toBeFalsy();
  const account = { ...store.getState().account.data, username: 'ana', schemas: [] };
  await act(async () => store.dispatch(getAccountSuccess(account)));
  await act(async () => jest.advanceTimersByTime(400));
  await act(async () => screen.unmount());
  await act(async () => jest.advanceTimersByTime(1000));
  expect(isAsked()).toBeFalsy();
  await open(OrvaneNavigation);
  await act(async () => jest.advanceTimersByTime(600));
  expect(isAsked()).toBe(true);
  jest.useRealTimers();
});

test('shows the "coming soon" page only once it is certain that the wallet is disabled', async () => {
  jest.useFakeTimers();
  const dispatch = (action: AppAction) =>
    act(async () => {
      store.dispatch(action);
      jest.advanceTimersByTime(100);
    });
  const isComingSoon = () => screen.queryByTestId('orvane-continue-button') !== null;
  // The short identity check is enough for the wallet.
  const schemas = [{ schema: 'SHORT', status: 'OK' }];
  await dispatch(getAccountSuccess({ ...store.getState().account.data, username: 'ana', schemas }));
  await open(OrvaneNavigation);
  expect(isComingSoon()).toBe(false);
  await dispatch(getFeaturesFailure('Error'));
  expect(screen.getByRole('alert')).toBeOnTheScreen();
  await dispatch(getFeaturesSuccess({ data: { products: [] } }));
  expect(isComingSoon()).toBe(true);
  jest.useRealTimers();
});
