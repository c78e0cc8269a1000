import { IntroductionScreen } from '@zelto/social';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { LENS_ONBOARDING_KEY } from './onboardingKey';
import { SocialScreen } from './SocialScreen';

export default function LensOnboarding() {
  const handleStart = async () => {
    // If this can't be stored, the introduction is shown once more next time.
    await host.storage.setItem(LENS_ONBOARDING_KEY, 'true').catch(() => undefined);
    walletNavigation.navigate(SCREENS.LENS_FEED);
  };
  return (
    <SocialScreen>
      <IntroductionScreen
        picture={<host.SocialPicture width={280} height={240} />}
        startText="Empezar"
        onStart={handleStart}
      />
    </SocialScreen>
  );
}
