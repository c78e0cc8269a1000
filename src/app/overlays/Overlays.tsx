import { UpdateOverlays } from '@/app/services/updates/UpdateOverlays';
import AppToast from './AppToast';

/** What lies above every screen. Later elements cover earlier ones. */
export default function Overlays() {
  return (
    <>
      <AppToast />
      <UpdateOverlays />
    </>
  );
}
