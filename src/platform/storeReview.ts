import { Linking, Platform } from 'react-native';

interface StorePages {
  ios: string;
  android: string;
}

/** Opens the application's page in the device's store. Resolves with false if the page can't be opened. */
export const openStorePage = ({ ios, android }: StorePages): Promise<boolean> =>
  Linking.openURL(Platform.OS === 'ios' ? ios : android).then(
    () => true,
    () => false,
  );

/**
 * Asks the user to rate the application: in the store's own dialog if `prefersDialog` is set and the dialog
 * is available, otherwise on the store's page. Resolves with true if one of them opened.
 */
export async function requestStoreReview(storePages: StorePages, prefersDialog: boolean): Promise<boolean> {
  // Browsers have no dialog for ratings, and opening a store's page would interrupt the customer.
  if (Platform.OS === 'web') return false;
  try {
    if (prefersDialog) {
      const { isAvailableAsync, requestReview } = await import('expo-store-review');
      if (await isAvailableAsync()) {
        await requestReview();
        return true;
      }
    }
  } catch {
    // On Android the dialog fails on devices without Google's store, so the application's store page is
    // opened instead. On iOS that page would only ask the same question again.
    if (Platform.OS === 'ios') return false;
  }
  return openStorePage(storePages);
}
