import { BaseModal, LazyFallbackContext, Loader, lazyComponent } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Layout } from '../Layout';
import { LoadError } from '../LoadError';
import { useLightStatusBar } from '../useLightStatusBar';

interface ScannerLoadErrorProps {
  onRetry: () => void;
  onPressBack: () => void;
}

const ScannerLoadError = ({ onRetry, onPressBack }: ScannerLoadErrorProps) => (
  <Layout showX onPressHeaderBtn={onPressBack}>
    <LoadError isOffline onRetry={onRetry} />
  </Layout>
);

/** The camera and the code reader are loaded when the scanner is first opened. */
const CameraScanner = lazyComponent(
  async () => ({ default: (await import('../capture/CameraScanner')).CameraScanner }),
  { instead: ScannerLoadError },
);

interface CodeScannerProps {
  isVisible: boolean;
  /** Receives the text of the code, right after `onClose` was called. */
  onRead: (text: string) => void;
  onClose: () => void;
}

/** Full-screen scanner for QR codes. Without a camera, the customer chooses a picture instead. */
export function CodeScanner({ isVisible, onRead, onClose }: CodeScannerProps) {
  const { t } = useTranslation();
  const title = t('scan_the_qr_code');
  useLightStatusBar(isVisible);
  return (
    <BaseModal
      visible={isVisible}
      onClose={onClose}
      placement="bottom"
      backdropOpacity={1}
      accessibilityLabel={title}
    >
      <LazyFallbackContext value={<Loader />}>
        <CameraScanner
          t={t}
          title={title}
          description={t('qr_payments_camera_subtitle')}
          onPressBack={onClose}
          onBarCodeRead={(text) => {
            // The camera keeps scanning while the scanner closes, and may read another code.
            if (!isVisible) return;
            onClose();
            onRead(text);
          }}
        />
      </LazyFallbackContext>
    </BaseModal>
  );
}
