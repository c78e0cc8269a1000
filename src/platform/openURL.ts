import { Linking } from 'react-native';

/**
 * Opens an address outside the application. In a browser that is a new page, because the current one holds
 * what the customer is doing. Rejects without an address: a browser would open the application again.
 */
export const openURL = async (address: string | null | undefined): Promise<unknown> => {
  if (!address) throw new Error('There is no address to open');
  return Linking.openURL(address);
};
