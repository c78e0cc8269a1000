import { useIsFocused } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import { act, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient } from '@/app/shared/queryClient';
import type { PairSummaryResponse } from '@/money/market/market';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { store } from '@/store/store';
import { useLastPrice, useQuotes } from './useQuotes';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: jest.fn(() => true),
}));
jest.mock('@/money/market/useLiveTopics', () => ({ useLiveTopics: jest.fn() }));

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={appQueryClient}>
    <Provider store={store}>{children}</Provider>
  </QueryClientProvider>
);

test('the home screen shows the most traded pairs, the newest, or the favorites, and keeps them without requests while covered', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { result, rerender, unmount } = await renderHook(useQuotes, { wrapper });
  const shown = () => result.current.pairs?.map(({ base }) => base);
  await waitFor(() => expect(store.getState().zeltoTrade.favoritePairs).toEqual(['BTC_USDT']));
  await waitFor(() => expect(shown()).toHaveLength(3));
  expect(shown()?.[0]).toBe('BTC');

  await waitFor(() => expect(store.getState().zeltoTrade.currenciesInfoZeltoTrade).not.toBeNull());
  await act(async () => result.current.setVisualMode('news'));
  expect(shown()).not.toContain('BTC');
  await act(async () => result.current.setVisualMode('favorite'));
  expect(shown()).toEqual(['BTC']);

  const [bitcoin] = result.current.pairs ?? [];
  if (bitcoin) result.current.setCurrentPair(bitcoin);
  expect(store.getState().zeltoTrade.currentPair?.pair.base).toMatchObject({ code: 'BTC', name: 'Bitcoin' });

  // Another screen covers the home screen for ten minutes.
  jest.useFakeTimers(answeringTimers);
  jest.mocked(useIsFocused).mockReturnValue(false);
  await rerender(undefined);
  sandbox.control.clearRequests();
  await appQueryClient.invalidateQueries();
  await jest.advanceTimersByTimeAsync(10 * 60_000);
  expect(sandbox.control.requests()).toEqual([]);
  jest.mocked(useIsFocused).mockReturnValue(true);
  await rerender(undefined);
  expect(shown()).toEqual(['BTC']);
  await waitFor(() => expect(sandbox.control.requests()).toHaveLength(1));
  jest.useRealTimers();
  await unmount();
  appQueryClient.clear();
});

test('the favorites on the home screen keep the order of the mode that was shown before', async () => {
  await sandbox.signIn('trader@zelto.test');
  const { result, unmount } = await renderHook(useQuotes, { wrapper });
  const shown = () => result.current.pairs?.map(({ base }) => base);
  await waitFor(() => expect(store.getState().zeltoTrade.favoritePairs).toHaveLength(3));
  await waitFor(() => expect(store.getState().zeltoTrade.currenciesInfoZeltoTrade).not.toBeNull());
  await waitFor(() => expect(shown()).toHaveLength(3));
  await act(async () => result.current.setVisualMode('favorite'));
  expect(shown()).toEqual(['BTC', 'ETH', 'SOL']);
  await act(async () => result.current.setVisualMode('news'));
  await act(async () => result.current.setVisualMode('favorite'));
  expect(shown()).toEqual(['SOL', 'ETH', 'BTC']);
  await unmount();
  appQueryClient.clear();
});

test('shows the live price of a pair until the pair is loaded again', async () => {
  const pair = { base: 'BTC', quote: 'USDT', last_transaction_unit_price: 100 } as PairSummaryResponse;
  const { result, rerender } = await renderHook(useLastPrice, { initialProps: pair });
  await act(async () => jest.mocked(useLiveTopics).mock.lastCall?.[0].onMessage({ body: { last: '105' } }));
  expect(result.current).toBe(105);
  await rerender({ ...pair, last_transaction_unit_price: 120 });
  expect(result.current).toBe(120);
});
