import { Linking } from 'react-native';

/**
 * Opens an address outside the application: in a browser a page of its own, since this one holds what the customer does.
 * Without an address that would be the application once more.
 */
export const openURL = async (address: string | null | undefined): Promise<unknown> => {
  if (!address) throw new Error('There is no address to open');
  return Linking.openURL(address);
};
