import { addEventListener } from '@react-native-community/netinfo';

/** Tells when the phone is connected once more. Returns the function that ends it. */
export function onReconnect(tell: () => void): () => void {
  let wasConnected = true;
  return addEventListener(({ isConnected }) => {
    if (isConnected && !wasConnected) tell();
    wasConnected = isConnected !== false;
  });
}
