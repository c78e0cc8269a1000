import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { Photo, PhotoSettings } from '@/platform/camera.types';
import { photoCapture } from '@/store/constants/capture';
import { LandscapeCamera } from './LandscapeCamera';
import { PortraitCamera } from './PortraitCamera';
import { CameraScannerLandscapeShape, CameraScannerPortraitShape } from './scannerShapes';
import type { ScreenFocus } from './useCameraBody';

interface CameraScannerProps {
  /** Receives the code's text, and the photo taken when it was read, if there is one. */
  onBarCodeRead: (text: string, photo?: Photo) => void;
  title: string;
  description?: string;
  onPressBack: () => void;
  t: (key: string) => string;
  icon?: ReactNode;
  loading?: boolean;
  /**
   * "PORTRAIT"; any other value means landscape. `loadingTitle`, `showAlerts`, `cta` and `ctaMessage` are
   * used in landscape only.
   */
  orientation?: string;
  loadingTitle?: string;
  showAlerts?: boolean;
  cta?: () => void;
  ctaMessage?: string;
  takePictureOptions?: PhotoSettings;
  navigation?: ScreenFocus;
}

/** Full-screen scanner for QR codes and for the codes on identity documents. */
export function CameraScanner({
  onBarCodeRead,
  onPressBack,
  description = '',
  orientation = photoCapture.PORTRAIT,
  icon,
  loadingTitle,
  showAlerts,
  cta,
  ctaMessage,
  ...captureProps
}: CameraScannerProps) {
  const cameraProps = {
    ...captureProps,
    description,
    back: true,
    scan: true,
    style: styles.camera,
    onCancel: onPressBack,
    // Many codes end with a line break, which is invisible and never part of an address.
    onBarCodeRead: ({ data }: { data: string }, photo?: Photo) => onBarCodeRead(data.trim(), photo),
  };
  return (
    <SafeAreaView style={styles.screen}>
      <StatusBar style="light" />
      {orientation === photoCapture.PORTRAIT ? (
        <PortraitCamera {...cameraProps} cancelBtn icon={icon} shape={CameraScannerPortraitShape} />
      ) : (
        <LandscapeCamera
          {...cameraProps}
          {...{ loadingTitle, showAlerts, cta, ctaMessage }}
          shape={CameraScannerLandscapeShape}
        />
      )}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  camera: { borderRadius: 0, borderWidth: 0 },
});
