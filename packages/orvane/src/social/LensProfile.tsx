import { ProfileScreen } from '@zelto/social';
import { useWalletParams } from '../navigation/walletNavigation';
import { SocialScreen } from './SocialScreen';

export default function LensProfile() {
  const { handle } = useWalletParams('LensProfile');
  return (
    <SocialScreen>
      <ProfileScreen handle={handle} />
    </SocialScreen>
  );
}
