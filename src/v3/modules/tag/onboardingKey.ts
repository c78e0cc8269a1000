/** Storage key that is set once the customer has seen the introduction to payment handles. */
export const ONBOARDING_KEY = 'tagOnboarding';
