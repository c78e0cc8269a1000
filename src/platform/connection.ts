import { addEventListener } from '@react-native-community/netinfo';

/** Tells whenever the device has lost its network, or has one again. */
export function watchNetwork(tell: (isOnline: boolean) => void): void {
  addEventListener(({ isConnected }) => tell(isConnected !== false));
}
