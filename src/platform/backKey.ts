import { BackHandler } from 'react-native';

/** Of those who listen for the back key, the last one is called, and nothing else happens. */
export function onBackKey(listener: () => void): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    listener();
    return true;
  });
  return () => subscription.remove();
}
