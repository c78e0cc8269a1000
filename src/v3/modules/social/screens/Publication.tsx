import { PublicationScreen } from '@zelto/social';
import { useRouteParams } from '@/app/shared/navigation';
import { SocialScreen } from '../SocialScreen';

export default function Publication() {
  const { post } = useRouteParams('Publication');
  return (
    <SocialScreen>
      <PublicationScreen publication={post} />
    </SocialScreen>
  );
}
