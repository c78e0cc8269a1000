import { Linking } from 'react-native';

/** Opens an address outside the application: in a browser a page of its own, since this one holds what the customer does. */
export const openURL = (address: string): Promise<unknown> => Linking.openURL(address);
