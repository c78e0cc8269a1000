/** Storage key, set once the customer has read the introduction to the social feed. */
export const LENS_ONBOARDING_KEY = 'LENS_ONBOARDING_KEY';
