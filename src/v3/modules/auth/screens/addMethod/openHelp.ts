import { Linking } from 'react-native';
import { settings } from '@/settings';

/** The help article on second factors. */
export function openHelp(): void {
  Linking.openURL(settings.pages.help).catch(() => undefined);
}
