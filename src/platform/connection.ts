import { addEventListener } from '@react-native-community/netinfo';

/** Calls `listener` whenever the device loses or regains its network connection. */
export function watchNetwork(listener: (isOnline: boolean) => void): void {
  // While the state of the network is unknown, `isConnected` is null.
  addEventListener(({ isConnected }) => listener(isConnected !== false));
}
