import { Loader, lazyComponent, Meanwhile, ModalHost } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { renewScripts } from '@/app/shared/renewScripts';
import { Layout } from '../Layout';
import { Unloaded } from '../Unloaded';

interface ScannerMissingProps {
  onRetry: () => void;
  onPressBack: () => void;
}

const ScannerMissing = ({ onRetry, onPressBack }: ScannerMissingProps) => (
  <Layout showX onPressHeaderBtn={onPressBack}>
    <Unloaded
      isOffline
      onRetry={async () => {
        await renewScripts();
        onRetry();
      }}
    />
  </Layout>
);

/** The camera and what reads its picture are loaded when somebody scans. */
const CameraScanner = lazyComponent(
  async () => ({ default: (await import('../capture/CameraScanner')).CameraScanner }),
  { instead: ScannerMissing },
);

interface CodeScannerProps {
  isVisible: boolean;
  /** Told the text of a code, once the scanner has closed. */
  onRead: (text: string) => void;
  onClose: () => void;
}

/** Reads a QR code over the whole screen: from the camera, or from a picture where there is none. */
export function CodeScanner({ isVisible, onRead, onClose }: CodeScannerProps) {
  const { t } = useTranslation();
  const title = t('scan_the_qr_code');
  return (
    <ModalHost
      visible={isVisible}
      onClose={onClose}
      placement="bottom"
      backdropOpacity={1}
      accessibilityLabel={title}
    >
      <Meanwhile value={<Loader />}>
        <CameraScanner
          t={t}
          title={title}
          description={t('qr_payments_camera_subtitle')}
          onPressBack={onClose}
          onBarCodeRead={(text) => {
            // While it closes the camera still looks, and may see another code.
            if (!isVisible) return;
            onClose();
            onRead(text);
          }}
        />
      </Meanwhile>
    </ModalHost>
  );
}
