export { type Ask, createCuratedProfilesLoader } from './ask';
export { SEGMENT_EVENTS_LENS, type SocialHost, SocialHostProvider } from './host';
export { lensV1 } from './lensV1';
export { lensV2 } from './lensV2';
export type { Publication } from './records';
export { FeedScreen } from './screens/FeedScreen';
export { IntroductionScreen } from './screens/IntroductionScreen';
export { ProfileScreen } from './screens/ProfileScreen';
export { PublicationScreen } from './screens/PublicationScreen';
