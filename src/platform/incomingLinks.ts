import { Linking } from 'react-native';
import type { IncomingLinks } from './incomingLinks.types';

export const pageAddress: IncomingLinks['pageAddress'] = undefined;

export const initialLink: IncomingLinks['initialLink'] = () => Linking.getInitialURL();

export const onLink: IncomingLinks['onLink'] = (listener) => {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
};
