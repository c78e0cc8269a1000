import { openURL } from './openURL';

/** Opens the address that `find` resolves with, or nothing if there is none. */
export async function openURLWhenReady(find: () => Promise<string | undefined>): Promise<void> {
  const address = await find();
  if (address) await openURL(address);
}
