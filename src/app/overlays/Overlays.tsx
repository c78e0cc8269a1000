import { TopLayer } from '@zelto/norvela';
import { UpdateOverlays } from '@/app/services/updates/UpdateOverlays';
import { ModalRoot } from './ModalRoot';
import { ModalValidation } from './ModalValidation';
import { PrivacyCover } from './PrivacyCover';
import { PushNotificationBanner } from './PushNotificationBanner';
import { SlideToast } from './SlideToast';

/** What lies above every screen. Later elements cover earlier ones. */
export default function Overlays() {
  return (
    <>
      <ModalRoot />
      <ModalValidation />
      <SlideToast />
      <TopLayer />
      <PushNotificationBanner />
      <UpdateOverlays />
      <PrivacyCover />
    </>
  );
}
