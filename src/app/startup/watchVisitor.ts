import { checkBiometry } from '@/app/shared/unlock';
import { getAccountLanguage } from '@/i18n/accountLanguage';
import { i18n } from '@/i18n/i18n';
import { getDeviceLocales } from '@/platform/locale';
import { store } from '@/store/store';
import { rememberVisitor } from './welcome';

/**
 * Remembers for the next start whether a customer is logged in, can unlock the application, or has chosen
 * another language than the browser's.
 */
export function watchVisitor(): void {
  const [locale] = getDeviceLocales();
  const browserLanguage = getAccountLanguage(locale?.languageCode, locale?.countryCode);
  let wasKnown: boolean | undefined;
  const updateVisitor = () => {
    const hasCustomer = Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());
    const isKnown = hasCustomer || i18n.language !== browserLanguage;
    if (isKnown !== wasKnown) rememberVisitor(isKnown);
    wasKnown = isKnown;
  };
  updateVisitor();
  store.subscribe(updateVisitor);
}
