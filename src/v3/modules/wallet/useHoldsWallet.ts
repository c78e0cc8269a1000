import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';

let holder: object | undefined;
const listeners = new Set<() => void>();

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * The bar's tab and the menu's route both show the wallet, and can be open at once. There is only one wallet, though:
 * the screen that was in front last has it.
 */
export function useHoldsWallet(): boolean {
  const [screen] = useState(() => ({}));
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    holder = screen;
    for (const listener of listeners) listener();
  }, [isFocused, screen]);
  return useSyncExternalStore(subscribe, () => holder === screen);
}
