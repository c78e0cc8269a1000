import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';

let walletScreen: object | undefined;
const listeners = new Set<() => void>();

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * Whether the calling screen shows the Web3 wallet. The wallet tab and the menu's route can both be open, but
 * there is only one wallet: the screen that was focused last gets it.
 */
export function useShowsWallet(): boolean {
  const [screen] = useState(() => ({}));
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    walletScreen = screen;
    for (const listener of listeners) listener();
  }, [isFocused, screen]);
  return useSyncExternalStore(subscribe, () => walletScreen === screen);
}
