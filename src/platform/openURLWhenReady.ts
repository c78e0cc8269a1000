import { openURL } from './openURL';

/** Opens the address that `fetchAddress` resolves with, or nothing if there is none. */
export async function openURLWhenReady(fetchAddress: () => Promise<string | undefined>): Promise<void> {
  const address = await fetchAddress();
  if (address) await openURL(address);
}
