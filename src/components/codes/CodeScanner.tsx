import { Loader, ModalHost } from '@zelto/norvela';
import { lazy, Suspense } from 'react';
import { useTranslation } from 'react-i18next';

/** The camera and what reads its picture are loaded when somebody scans. */
const CameraScanner = lazy(async () => ({
  default: (await import('../capture/CameraScanner')).CameraScanner,
}));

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
      <Suspense fallback={<Loader />}>
        <CameraScanner
          t={t}
          title={title}
          description={t('qr_payments_camera_subtitle')}
          onPressBack={onClose}
          onBarCodeRead={(text) => {
            onClose();
            onRead(text);
          }}
        />
      </Suspense>
    </ModalHost>
  );
}
