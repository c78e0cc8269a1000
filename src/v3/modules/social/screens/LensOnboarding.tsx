import { IntroductionScreen } from '@zelto/social';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { LensSwiper } from '@/assets/drawings/social';
import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { SocialScreen } from '../SocialScreen';

export default function LensOnboarding() {
  const { t } = useTranslation();
  const begin = async () => {
    // If this can't be stored, the introduction is shown again.
    await plainStorage.setItem(storedKeys.LENS_ONBOARDING_KEY, 'true').catch(() => undefined);
    navigationService.navigate('Feed');
  };
  return (
    <SocialScreen>
      <IntroductionScreen
        picture={<LensSwiper width={280} height={240} />}
        startText={t('begin')}
        onStart={begin}
      />
    </SocialScreen>
  );
}
