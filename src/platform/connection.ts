import { addEventListener, fetch as fetchNetworkState } from '@react-native-community/netinfo';

/** Calls `listener` whenever the device loses or regains its network connection. */
export function watchNetwork(listener: (isOnline: boolean) => void): void {
  // While the state of the network is unknown, `isConnected` is null.
  addEventListener(({ isConnected }) => listener(isConnected !== false));
}

/** Whether the device has a network that leads to the internet, or doesn't know. */
export async function isOnline(): Promise<boolean> {
  const { isConnected, isInternetReachable } = await fetchNetworkState();
  return isConnected !== false && isInternetReachable !== false;
}
