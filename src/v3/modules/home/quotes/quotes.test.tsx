import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import { act, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient } from '@/app/shared/queryClient';
import type { PairSummaryResponse } from '@/money/market/market';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { store } from '@/store/store';
import { useLastPrice, useQuotes } from './useQuotes';

jest.mock('@/money/market/useLiveTopics', () => ({ useLiveTopics: jest.fn() }));

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={appQueryClient}>
    <Provider store={store}>{children}</Provider>
  </QueryClientProvider>
);

test('the customer sees the most traded pairs, the newest, or the favorites', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { result, unmount } = await renderHook(useQuotes, { wrapper });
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
