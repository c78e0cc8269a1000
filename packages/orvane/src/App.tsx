import { useFocusEffect } from '@react-navigation/native';
import { type Query, QueryClient, QueryClientProvider, useQueryClient } from '@tanstack/react-query';
import { createQueryCache, endPauses, isResting, isShort, refreshAged } from '@zelto/norvela';
import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { refreshOldBalances } from './core/balances';
import { onReconnect } from './core/connection';
import { DataProvider } from './core/data';
import { UserProvider } from './core/user';
import { host } from './host';
import { Navigation, type WalletPlace } from './navigation/Navigation';
import { SiteListener } from './walletConnect/SiteListener';

/** Milliseconds for which an answer counts as fresh. */
const FRESH = 5000;

const createCache = () =>
  new QueryClient({
    queryCache: createQueryCache(),
    defaultOptions: {
      queries: {
        staleTime: FRESH,
        // The client of the wallet's back end tries again where that makes sense.
        retry: false,
        refetchOnWindowFocus: false,
        refetchOnMount: (query) => isShort(query as Query) && !isResting(query as Query),
        // Without a connection a request fails at once, instead of keeping its screen waiting.
        networkMode: 'always',
      },
      mutations: { retry: false, networkMode: 'always' },
    },
  });

/** Reads outdated data again when the customer comes back to the wallet, and all of it when there is news of their money. */
function Refresher() {
  const cache = useQueryClient();
  const refresh = useCallback(() => {
    refreshOldBalances(cache);
    refreshAged(cache);
  }, [cache]);
  useFocusEffect(refresh);
  useEffect(() => {
    const refreshAnew = () => {
      endPauses(cache);
      refresh();
    };
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') refreshAnew();
    });
    const stopWaiting = onReconnect(refreshAnew);
    return () => {
      subscription.remove();
      stopWaiting();
    };
  }, [cache, refresh]);
  useEffect(
    () => host.whenNewsArrive(() => void cache.refetchQueries({ type: 'active', predicate: isShort })),
    [cache],
  );
  return null;
}

interface AppProps {
  /** Told of every step within the wallet. */
  onMove?: (place: WalletPlace) => void;
}

/** The whole wallet, inside a screen of the application. Nothing that it has read outlives it. */
export function App({ onMove }: AppProps) {
  const [cache] = useState(createCache);
  return (
    <QueryClientProvider client={cache}>
      <Refresher />
      <DataProvider>
        <UserProvider>
          <Navigation onMove={onMove} />
          <SiteListener />
        </UserProvider>
      </DataProvider>
    </QueryClientProvider>
  );
}
