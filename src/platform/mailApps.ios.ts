import { ActionSheetIOS, Linking } from 'react-native';
import { MAIL_SCHEMES } from './mailSchemes';

const MAIL_APPS = Object.entries(MAIL_SCHEMES).map(([name, scheme]) => ({ name, address: `${scheme}://` }));

/** Resolves with the index of the selected option. The last option cancels. */
const showActionSheet = (options: string[]) =>
  new Promise<number>((resolve) => {
    ActionSheetIOS.showActionSheetWithOptions({ options, cancelButtonIndex: options.length - 1 }, resolve);
  });

/** Opens the inbox, not a new mail. With several mail applications, the user is asked which one to open. */
export async function openMailApps(cancelText: string): Promise<void> {
  const isInstalled = await Promise.all(MAIL_APPS.map(({ address }) => Linking.canOpenURL(address)));
  const installedApps = MAIL_APPS.filter((_, index) => isInstalled[index]);
  if (installedApps.length === 0) {
    // Also opens a mail application that isn't listed. If there is none, the system offers to reinstall its
    // own.
    await Linking.openURL('mailto:');
    return;
  }

  const names = installedApps.map(({ name }) => name);
  const selectedIndex = names.length > 1 ? await showActionSheet([...names, cancelText]) : 0;
  const selectedApp = installedApps[selectedIndex];
  // There is no application at the index of the cancel button.
  if (selectedApp) await Linking.openURL(selectedApp.address);
}
