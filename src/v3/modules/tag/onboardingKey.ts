/** Set once the customer has been told what a handle is for. */
export const ONBOARDING_KEY = 'tagOnboarding';
