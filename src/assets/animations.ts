/** JSON documents for the player of vector animations. */
export { default as promoCodeAnimation } from './images/animations/promoCode.json';
export { default as tagOnboardingAnimation } from './images/animations/tagOnboarding.json';
