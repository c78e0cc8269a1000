import { FeedScreen, SEGMENT_EVENTS_LENS } from '@zelto/social';
import { segmentSetup } from '@/app/shared/analytics';
import { navigationService } from '@/app/shared/navigation';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { SocialScreen } from '../SocialScreen';

export default function Feed() {
  // Back opens the home screen, whichever screen is below.
  useBackKeyOverride(() => {
    segmentSetup.track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_LEAVE_FEED);
    navigationService.navigate('BottomTabNavigator');
  });
  return (
    <SocialScreen>
      <FeedScreen />
    </SocialScreen>
  );
}
