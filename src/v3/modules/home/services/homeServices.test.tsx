import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { getRates, ratesSuccess } from '@/api/actions/ratesActions';
import { SessionManager } from '@/api/session/SessionManager';
import { emitEvent } from '@/app/shared/events';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { retry } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { plainStorage } from '@/platform/plainStorage';
import { type AppAction, USER_RESET } from '@/store/slice';
import { getFeaturesSuccess } from '@/store/slices/features';
import { store } from '@/store/store';
import { useOperationsCoachMark } from '../widgets/useOperationsCoachMark';
import { usePendingTermsOffers } from './pendingTerms';
import { useIdentityPrompt } from './useIdentityPrompt';
import { usePricesWatchdog } from './usePricesWatchdog';

jest.mock('@/api/actions/ratesActions', () => ({
  ...jest.requireActual('@/api/actions/ratesActions'),
  getRates: jest.fn(),
}));
jest.mock('@/app/shared/navigation', () => ({
  navigationService: { navigate: jest.fn() },
  openRoute: jest.fn(),
}));
jest.mock('@/money/resources/refresh', () => ({ loadIfStale: jest.fn(), retry: jest.fn() }));
jest.mock('@/platform/remoteConfiguration', () => ({ getRemoteValueBoolean: () => true }));

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const pass = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));
/** Waits until a change in the store has been rendered. */
const settle = () => pass(50);
const account = { ...store.getState().account.data, username: 'ana', country: 'AR', deposit_currency: 'ARS' };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  store.dispatch({ type: USER_RESET });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const Stack = createNativeStackNavigator();
function Home() {
  usePricesWatchdog();
  return null;
}

describe('the identity prompt', () => {
  const isOpen = () => store.getState().validation.kycModal.isOpened;

  test.each([
    ['does not open for a validated customer whose account loads late', 'OK', false, true, false],
    ['opens for a customer who has yet to pass the check', 'UNR', false, true, true],
    ['opens for a customer who must repeat the check', 'OK', true, true, true],
    ['does not open over another screen', 'UNR', false, false, false],
  ])('%s', async (_what, status, isOutdated, isAtHome, opens) => {
    await renderHook(useIdentityPrompt, { wrapper, initialProps: isAtHome });
    expect(isOpen()).toBe(false);
    const schemas = [{ schema: 'FULL', status }];
    store.dispatch(getAccountSuccess({ ...account, schemas, needs_revalidation_kyc: isOutdated }));
    await settle();
    await settle();
    expect(isOpen()).toBe(opens);
  });
});

describe('the prices watchdog', () => {
  const openHome = () =>
    render(
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
        </Stack.Navigator>
      </NavigationContainer>,
      { wrapper },
    );

  const answerRates = (status: string, httpStatus?: number) =>
    jest.mocked(getRates).mockReturnValue((async () => ({ status, httpStatus, type: '' })) as never);

  const expiredToken = 'access';
  const validToken = `.${btoa(JSON.stringify({ exp: 4_000_000_000 }))}.`;
  test.each([
    ['the back end does not respond', 'unknown', undefined, expiredToken],
    ['there are too many requests', 'refused', 429, expiredToken],
    ["the expired session can't be renewed", 'refused', 401, expiredToken],
    ["a refused token can't be replaced", 'refused', 401, validToken],
  ])('requests the prices again and stays at home while %s', async (_what, status, httpStatus, token) => {
    SessionManager.getInstance().setTokens(token, 'refresh');
    answerRates(status, httpStatus);
    await openHome();
    await pass(50_000);
    expect(retry).toHaveBeenCalledWith([resources.rates]);
    await pass(120_000);
    expect(jest.mocked(retry).mock.calls.length).toBeGreaterThan(1);
    expect(navigationService.navigate).not.toHaveBeenCalled();
  });

  test.each([
    ['the back end refuses the prices', 403, 'refresh'],
    ['the expired session has lost its refresh token', 401, ''],
  ])('asks for a new login after 90 seconds if %s', async (_what, status, refreshToken) => {
    SessionManager.getInstance().setTokens(expiredToken, refreshToken);
    answerRates('refused', status);
    await openHome();
    await pass(89_000);
    expect(navigationService.navigate).not.toHaveBeenCalled();
    await pass(1_000);
    expect(navigationService.navigate).toHaveBeenCalledWith('StorageBrokenModal', expect.anything());
  });

  test('stops once the first prices arrive', async () => {
    await openHome();
    await pass(10_000);
    store.dispatch(ratesSuccess([]));
    await pass(90_000);
    expect(retry).not.toHaveBeenCalled();
  });
});

describe('terms that are not accepted yet', () => {
  const conversion = { id: 1, code: 'ar_wallet_fiat_conversion', accepted: false };
  const premium = { code: 'global_quessa_onboarding_tyc', accepted: false };
  const summary = (...all: object[]) =>
    store.dispatch({ type: 'TERMS_AND_CONDITIONS_SUCCESS_GET', payload: { data: { all } } } as AppAction);

  beforeEach(() => {
    connectRoutes(() => ({ access: 'signedIn' }) as never);
    store.dispatch(getAccountSuccess(account));
    store.dispatch(
      getFeaturesSuccess({ data: { sections: [{ name: 'deposit_conversion', enabled: true }] } }),
    );
  });

  test('are offered once for each document', async () => {
    summary({ ...conversion });
    const { rerender } = await renderHook(usePendingTermsOffers, { wrapper, initialProps: true });
    await rerender(true);
    await pass(400);
    expect(openRoute).toHaveBeenCalledTimes(1);
    expect(openRoute).toHaveBeenCalledWith({ name: 'AutomaticConversion', params: { tyc: conversion } });

    summary({ ...conversion });
    await settle();
    await pass(400);
    expect(openRoute).toHaveBeenCalledTimes(1);
    summary({ ...conversion, id: 2 });
    await settle();
    await pass(400);
    expect(openRoute).toHaveBeenCalledTimes(2);
  });

  test('wait until a customer who has left the home screen is back', async () => {
    summary(conversion);
    const { rerender } = await renderHook(usePendingTermsOffers, { wrapper, initialProps: true });
    await pass(399);
    await rerender(false);
    await pass(5_000);
    expect(openRoute).not.toHaveBeenCalled();
    await rerender(true);
    await pass(400);
    expect(openRoute).toHaveBeenCalledTimes(1);
  });

  test('of the premium programme prevent the offer of the automatic conversion, even for customers who are not members', async () => {
    summary(conversion, premium);
    await renderHook(usePendingTermsOffers, { wrapper, initialProps: true });
    await pass(500);
    expect(openRoute).not.toHaveBeenCalled();
    expect(store.getState().account.data.deposit_currency).toBe('ARS');
  });
});

test('the coach mark of the operations appears at the earliest requested time, and once on each device', async () => {
  const isExplanationOpen = async () => {
    const { result, unmount } = await renderHook(useOperationsCoachMark, { wrapper });
    emitEvent('ShowCoachMarkOperations', { milliseconds: 2_700 });
    emitEvent('ShowCoachMarkOperations', { milliseconds: 1_000 });
    await pass(999);
    const before = result.current.show;
    await pass(1);
    const after = result.current.show;
    await unmount();
    return [before, after];
  };
  await plainStorage.removeItem('KEY_SHOW_COACHMARK_FIRST_MODAL');
  expect(await isExplanationOpen()).toEqual([false, true]);
  expect(await isExplanationOpen()).toEqual([false, false]);
});
