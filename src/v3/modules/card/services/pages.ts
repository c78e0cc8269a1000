import { countryCodes } from '@/lib/core/countries';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';

const { ARGENTINA, BRAZIL } = countryCodes;

/** Returns the page with the card's terms: Argentina's in Argentina, Brazil's everywhere else. */
export const termsByCountry = (country?: string): string =>
  `${settings.pages.legal}/card-terms-${country === ARGENTINA ? 'ar' : 'br'}`;

const promotionTerms: Readonly<Record<string, string>> = {
  [ARGENTINA]: `${settings.pages.legal}/wallet-terms-ar`,
  [BRAZIL]: termsByCountry(BRAZIL),
};

/** Pages outside the application that the card's screens lead to. */
export const externalLinks = {
  /** Undefined for countries without a card service. */
  promotions_terms: (country = ''): string | undefined => promotionTerms[country],
  help: (country = ''): string => `${settings.pages.cardHelp}-${country.toLowerCase()}`,
};

/** Opens a web page. Does nothing if the device can't open it. */
export const openWebPage = (address: string | undefined): Promise<unknown> =>
  address ? openURL(address).catch(() => undefined) : Promise.resolve();
