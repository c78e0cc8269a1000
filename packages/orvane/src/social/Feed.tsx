import { FeedScreen, SEGMENT_EVENTS_LENS } from '@zelto/social';
import { useEffect } from 'react';
import { host } from '../host';
import { SocialScreen } from './SocialScreen';

export default function Feed() {
  useEffect(() => () => host.track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_LEAVE_FEED), []);
  return (
    <SocialScreen>
      <FeedScreen />
    </SocialScreen>
  );
}
