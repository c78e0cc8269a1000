import { Linking } from 'react-native';
import type { IncomingLinks } from './incomingLinks.types';
import { plainStorage } from './plainStorage';

const FORGOTTEN = 'persist:initial-link-forgotten';

export const pageAddress: IncomingLinks['pageAddress'] = undefined;

export const initialLink: IncomingLinks['initialLink'] = async () => {
  const isForgotten = (await plainStorage.getItem(FORGOTTEN)) !== null;
  if (isForgotten) await plainStorage.removeItem(FORGOTTEN);
  return isForgotten ? null : Linking.getInitialURL();
};

export const clearInitialLink: IncomingLinks['clearInitialLink'] = () =>
  plainStorage.setItem(FORGOTTEN, 'yes');

export const onLink: IncomingLinks['onLink'] = (listener) => {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
};
