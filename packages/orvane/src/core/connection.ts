import { addEventListener } from '@react-native-community/netinfo';

/** Calls `listener` when the phone is online again after it was offline. Returns a function that unsubscribes. */
export function onReconnect(listener: () => void): () => void {
  let wasConnected = true;
  return addEventListener(({ isConnected }) => {
    if (isConnected && !wasConnected) listener();
    // Null means that the state isn't known yet, which doesn't count as offline.
    wasConnected = isConnected !== false;
  });
}
