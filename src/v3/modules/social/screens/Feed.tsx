import { FeedScreen, SEGMENT_EVENTS_LENS } from '@zelto/social';
import { segmentSetup } from '@/app/shared/analytics';
import { navigationService } from '@/app/shared/navigation';
import { useSwallowedBack } from '@/components/useSwallowedBack';
import { SocialScreen } from '../SocialScreen';

export default function Feed() {
  // Back leads to the home screen: the introduction may be the screen below, and isn't shown again.
  useSwallowedBack(() => {
    segmentSetup.track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_LEAVE_FEED);
    navigationService.navigate('BottomTabNavigator');
  });
  return (
    <SocialScreen>
      <FeedScreen />
    </SocialScreen>
  );
}
