import { Linking, Platform } from 'react-native';

interface StorePages {
  ios: string;
  android: string;
}

/** The application's page in this device's store. False when it doesn't open. */
export const openStorePage = ({ ios, android }: StorePages): Promise<boolean> =>
  Linking.openURL(Platform.OS === 'ios' ? ios : android).then(
    () => true,
    () => false,
  );

/**
 * Asks the user to rate the application: in the store's own dialog where this build has it, else on the store's page.
 * True when one of them opened.
 */
export async function askForStoreReview(storePages: StorePages, inApp: boolean): Promise<boolean> {
  // A browser has no store: its page would open by itself, over whatever is being done.
  if (Platform.OS === 'web') return false;
  try {
    if (inApp) {
      const { isAvailableAsync, requestReview } = await import('expo-store-review');
      if (await isAvailableAsync()) {
        await requestReview();
        return true;
      }
    }
  } catch {
    // Google refuses its dialog to devices without its store; Apple's page would only repeat the question.
    if (Platform.OS === 'ios') return false;
  }
  return openStorePage(storePages);
}
