import { BackHandler } from 'react-native';

/**
 * Calls the listener instead of the back key's usual action. Of several listeners, only the last one is
 * called. Returns the function that removes the listener.
 */
export function onBackKey(listener: () => void): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    listener();
    return true;
  });
  return () => subscription.remove();
}
