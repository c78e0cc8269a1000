import { ActionSheetIOS, Linking } from 'react-native';
import { MAIL_SCHEMES } from './mailSchemes';

const APPS = Object.entries(MAIL_SCHEMES).map(([name, scheme]) => ({ name, address: `${scheme}://` }));

const choose = (options: string[]) =>
  new Promise<number>((resolve) => {
    ActionSheetIOS.showActionSheetWithOptions({ options, cancelButtonIndex: options.length - 1 }, resolve);
  });

/** Opens the inbox, not a new mail. With several mail applications, the user is asked which one to open. */
export async function openMailApps(cancel: string): Promise<void> {
  const isThere = await Promise.all(APPS.map(({ address }) => Linking.canOpenURL(address)));
  const found = APPS.filter((_, index) => isThere[index]);
  const chosenIndex = found.length > 1 ? await choose([...found.map(({ name }) => name), cancel]) : 0;
  // `mailto:` also opens a mail application that isn't listed. If there is none, the system offers to
  // reinstall its own.
  const address = found.length > 0 ? found[chosenIndex]?.address : 'mailto:';
  if (address) await Linking.openURL(address);
}
