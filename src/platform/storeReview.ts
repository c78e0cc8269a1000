import { requireOptionalNativeModule } from 'expo';
import { Linking, Platform } from 'react-native';

interface StoreReviewModule {
  requestReview(): Promise<void>;
}

/**
 * Asks the user to rate the application: in the store's own dialog where this build has it, else on the store's page.
 * True when one of them opened.
 */
export async function askForStoreReview(storePages: { ios: string; android: string }, inApp: boolean) {
  const dialog = inApp ? requireOptionalNativeModule<StoreReviewModule>('ExpoStoreReview') : null;
  try {
    if (dialog) {
      await dialog.requestReview();
      return true;
    }
  } catch {
    // Google refuses its dialog to devices without its store; Apple's page would only repeat the question.
    if (Platform.OS === 'ios') return false;
  }
  return Linking.openURL(Platform.OS === 'ios' ? storePages.ios : storePages.android).then(
    () => true,
    () => false,
  );
}
