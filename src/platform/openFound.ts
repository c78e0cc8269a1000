import { openURL } from './openURL';

/** Opens an address that must be asked for first. Without one nothing opens. */
export async function openFound(find: () => Promise<string | undefined>): Promise<void> {
  const address = await find();
  if (address) await openURL(address);
}
