/** Remembers that the customer has read what the feed is. */
export const LENS_ONBOARDING_KEY = 'LENS_ONBOARDING_KEY';
