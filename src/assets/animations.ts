/** Documents for the vector-animation player. */
export { default as promoCodeAnimation } from './images/animations/promoCode.json';
export { default as tagOnboardingAnimation } from './images/animations/tagOnboarding.json';
