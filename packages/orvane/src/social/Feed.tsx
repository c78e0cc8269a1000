import { FeedScreen } from '@zelto/social';
import { SocialScreen } from './SocialScreen';

export default function Feed() {
  return (
    <SocialScreen>
      <FeedScreen />
    </SocialScreen>
  );
}
