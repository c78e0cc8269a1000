import { getWhiteTextColor, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Camera } from '@/platform/camera';
import type { Photo } from '@/platform/camera.types';
import { BackX } from '../HeaderControls';
import { BAND_HEIGHT } from './documentFrame';
import { ErrorMountingCamera } from './ErrorMountingCamera';
import { FlashlightButton } from './FlashlightButton';
import { ShutterButton } from './ShutterButton';
import { SvgCircle } from './SvgCircle';
import { useDocumentCapture } from './useDocumentCapture';

interface LandscapeProps {
  title?: string;
  /** A hint under the document. */
  alert?: string;
  loading?: boolean;
  setLoading: (isLoading: boolean) => void;
  /** Receives the photo, cropped to the window. The preview is paused until the promise has settled. */
  onTakePicture: (photo: Photo) => unknown;
  onPressBack: () => void;
}

/** Camera screen for photographing a document inside a window. The photo is cropped to that window. */
export function Landscape({
  title,
  alert,
  loading = false,
  setLoading,
  onTakePicture,
  onPressBack,
}: LandscapeProps) {
  const { t } = useTranslation();
  const white = getWhiteTextColor(useTheme().themeType);
  const [isTorchOn, setTorchOn] = useState(false);
  const { camera, ...documentCamera } = useDocumentCapture({ setLoading, onTakePicture });

  if (documentCamera.isError) {
    return (
      <ErrorMountingCamera
        isRefused={documentCamera.isRefused}
        handleCameraError={documentCamera.retry}
        handleGoToBack={onPressBack}
      />
    );
  }
  return (
    <View style={styles.screen}>
      <Camera
        ref={camera}
        facing="back"
        torch={isTorchOn}
        zoomable
        pickText={t('camera_choose_photo')}
        refusedText={t('camera_refused_browser')}
        unreadableText={t('camera_unreadable_file')}
        onStatus={documentCamera.handleStatus}
        style={StyleSheet.absoluteFill}
      />
      <SafeAreaView edges={['top']} style={styles.band}>
        <View style={styles.controls}>
          <BackX opposite onPress={onPressBack} style={styles.close} />
          {documentCamera.hasTorch && (
            <FlashlightButton on={isTorchOn} onPress={() => setTorchOn(!isTorchOn)} />
          )}
        </View>
        <TextView fontSize="Xl" textColor={white} isHeading>
          {title}
        </TextView>
      </SafeAreaView>
      <View style={styles.document} pointerEvents="none">
        {!documentCamera.isPicking && <SvgCircle />}
      </View>
      <SafeAreaView edges={['bottom']} style={[styles.band, styles.bottom]}>
        {!documentCamera.isPicking && (
          <TextView fontSize="Xs" textColor={white}>
            {alert}
          </TextView>
        )}
        {documentCamera.hasShutter && <ShutterButton loading={loading} onPress={documentCamera.takePhoto} />}
      </SafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  band: {
    height: `${BAND_HEIGHT * 100}%`,
    paddingHorizontal: Spacing.space24H,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  bottom: { alignItems: 'center', justifyContent: 'space-evenly' },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginLeft: -Spacing.space12H,
  },
  close: { marginLeft: 0 },
  document: { flex: 1 },
});
