import { addEventListener } from '@react-native-community/netinfo';

/** Calls `tell` when the phone is online again after it was offline. Returns a function that unsubscribes. */
export function onReconnect(tell: () => void): () => void {
  let wasConnected = true;
  return addEventListener(({ isConnected }) => {
    if (isConnected && !wasConnected) tell();
    wasConnected = isConnected !== false;
  });
}
