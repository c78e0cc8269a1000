import { ProfileScreen } from '@zelto/social';
import { useRouteParams } from '@/app/shared/navigation';
import { SocialScreen } from '../SocialScreen';

export default function LensProfile() {
  const { handle } = useRouteParams('LensProfile');
  return (
    <SocialScreen>
      <ProfileScreen handle={handle} />
    </SocialScreen>
  );
}
