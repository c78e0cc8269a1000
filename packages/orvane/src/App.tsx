import { useFocusEffect } from '@react-navigation/native';
import { type Query, QueryClient, QueryClientProvider, useQueryClient } from '@tanstack/react-query';
import { createQueryCache, hasFewPages, isBackingOff, refetchStale, resetQueryBackoff } from '@zelto/norvela';
import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { refreshOldBalances } from './core/balances';
import { onReconnect } from './core/connection';
import { DataProvider } from './core/data';
import { UserProvider } from './core/user';
import { host } from './host';
import { Navigation, type WalletPlace } from './navigation/Navigation';
import { SiteListener } from './walletConnect/SiteListener';

/** For how long loaded data is treated as fresh, in milliseconds. */
const FRESH = 5000;

const createCache = () =>
  new QueryClient({
    queryCache: createQueryCache(),
    defaultOptions: {
      queries: {
        staleTime: FRESH,
        // `apiOrvane` already retries the requests for which a retry makes sense.
        retry: false,
        refetchOnWindowFocus: false,
        refetchOnMount: (query) => hasFewPages(query as Query) && !isBackingOff(query as Query),
        // Without a connection a request fails at once, instead of keeping its screen waiting.
        networkMode: 'always',
      },
      mutations: { retry: false, networkMode: 'always' },
    },
  });

/**
 * Reloads outdated data when the customer returns to the wallet or the connection is back. When there may be
 * news of the customer's money, reloads everything that is shown, except for long lists.
 */
function Refresher() {
  const cache = useQueryClient();
  const refresh = useCallback(() => {
    refreshOldBalances(cache);
    refetchStale(cache);
  }, [cache]);
  useFocusEffect(refresh);
  useEffect(() => {
    const refreshNow = () => {
      resetQueryBackoff(cache);
      refresh();
    };
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') refreshNow();
    });
    const stopWaiting = onReconnect(refreshNow);
    return () => {
      subscription.remove();
      stopWaiting();
    };
  }, [cache, refresh]);
  useEffect(
    () =>
      host.onPushNotification(() => void cache.refetchQueries({ type: 'active', predicate: hasFewPages })),
    [cache],
  );
  return null;
}

interface AppProps {
  /** Called when the customer navigates within the wallet. */
  onMove?: (place: WalletPlace) => void;
}

/** The whole wallet, inside a screen of the application. Its cached data is dropped when it closes. */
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
