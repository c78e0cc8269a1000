import { checkBiometry } from '@/app/shared/unlock';
import { getAccountLanguage } from '@/i18n/accountLanguage';
import { i18n } from '@/i18n/i18n';
import { deviceLocales } from '@/platform/locale';
import { store } from '@/store/store';
import { rememberVisitor } from './welcome';

/**
 * Remembers for the next start whether a customer is logged in, can unlock the application, or has chosen
 * another language than the browser's.
 */
export function watchVisitor(): void {
  const [locale] = deviceLocales();
  const language = getAccountLanguage(locale?.languageCode, locale?.countryCode);
  let noted: boolean | undefined;
  const note = () => {
    const isSignedIn = Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());
    const isKnown = isSignedIn || i18n.language !== language;
    if (isKnown !== noted) rememberVisitor(isKnown);
    noted = isKnown;
  };
  note();
  store.subscribe(note);
}
