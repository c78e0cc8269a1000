import { PublicationScreen } from '@zelto/social';
import { useWalletParams } from '../navigation/walletNavigation';
import { SocialScreen } from './SocialScreen';

export default function Publication() {
  const { post } = useWalletParams('Publication');
  return (
    <SocialScreen>
      <PublicationScreen publication={post} />
    </SocialScreen>
  );
}
