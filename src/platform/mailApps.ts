import { Linking } from 'react-native';

/** The mailbox, not a new mail. */
export async function openMailApps(): Promise<void> {
  await Linking.openURL('message://');
}
