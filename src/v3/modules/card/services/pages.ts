import { countryCodes } from '@/lib/core/basics';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';

const { ARGENTINA, BRAZIL } = countryCodes;

/** The terms of the card, which are Brazil's wherever Argentina's don't hold. */
export const termsByCountry = (country?: string): string =>
  `${settings.pages.legal}/card-terms-${country === ARGENTINA ? 'ar' : 'br'}`;

const promotionTerms: Readonly<Record<string, string>> = {
  [ARGENTINA]: `${settings.pages.legal}/wallet-terms-ar`,
  [BRAZIL]: termsByCountry(BRAZIL),
};

/** Pages outside the application that the card's screens lead to. */
export const externalLinks = {
  /** None where the card has no promotions. */
  promotions_terms: (country = ''): string | undefined => promotionTerms[country],
  help: (country = ''): string => `${settings.pages.cardHelp}-${country.toLowerCase()}`,
};

/** A device that can't open the page leaves everything as it is. */
export const openPage = (address: string | undefined): Promise<unknown> =>
  address ? openURL(address).catch(() => undefined) : Promise.resolve();
