import { Linking } from 'react-native';
import type { IncomingLinks } from './incomingLinks.types';
import { plainStorage } from './plainStorage';

/** Storage key that exists while the initial link is cleared. */
const CLEARED_KEY = 'persist:initial-link-forgotten';

export const pageOrigin: IncomingLinks['pageOrigin'] = undefined;

export const getInitialLink: IncomingLinks['getInitialLink'] = async () => {
  const isCleared = (await plainStorage.getItem(CLEARED_KEY)) !== null;
  if (!isCleared) return Linking.getInitialURL();
  await plainStorage.removeItem(CLEARED_KEY);
  return null;
};

export const clearInitialLink: IncomingLinks['clearInitialLink'] = () =>
  plainStorage.setItem(CLEARED_KEY, 'yes');

export const onLink: IncomingLinks['onLink'] = (listener) => {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
};
