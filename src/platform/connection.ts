import { addEventListener } from '@react-native-community/netinfo';

/** Calls `tell` whenever the device loses or regains its network connection. */
export function watchNetwork(tell: (isOnline: boolean) => void): void {
  addEventListener(({ isConnected }) => tell(isConnected !== false));
}
