// Every screen group of the application, one line each. The order of the lines means nothing: the registry
// sorts the groups, and git keeps both lines when two people add one on the same day.
export { BalanceWalletScreens } from './groups/balanceWalletScreens';
export { CommonScreens } from './groups/commonScreens';
export { MenuScreens } from './groups/menuScreens';
export { NotLoggedScreens } from './groups/notLoggedScreens';
export { OnboardingScreens } from './groups/onboardingScreens';
export { SharedScreens } from './groups/sharedScreens';
