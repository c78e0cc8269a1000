import { ActionSheetIOS, Linking } from 'react-native';
import { MAIL_SCHEMES } from './mailSchemes';

const APPS = Object.entries(MAIL_SCHEMES).map(([name, scheme]) => ({ name, address: `${scheme}://` }));

const choose = (options: string[]) =>
  new Promise<number>((resolve) => {
    ActionSheetIOS.showActionSheetWithOptions({ options, cancelButtonIndex: options.length - 1 }, resolve);
  });

/** The mailbox, not a new mail; a device with several applications asks which one. */
export async function openMailApps(cancel: string): Promise<void> {
  const isThere = await Promise.all(APPS.map(({ address }) => Linking.canOpenURL(address)));
  const found = APPS.filter((_, index) => isThere[index]);
  const chosen = found.length > 1 ? await choose([...found.map(({ name }) => name), cancel]) : 0;
  // A new mail opens an application that isn't listed, too, or the system's offer to bring its own back.
  const address = found.length > 0 ? found[chosen]?.address : 'mailto:';
  if (address) await Linking.openURL(address);
}
