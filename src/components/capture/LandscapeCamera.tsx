import { getWhiteTextColor, Spacing, TextView, useTheme } from '@zelto/norvela';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { alertWarningImg } from '@/assets/bitmaps/alerts';
import { BackX } from '../HeaderControls';
import { CameraCore, type CameraViewProps } from './CameraCore';
import { CameraLoadingModal } from './CameraLoadingModal';
import type { CaptureProps } from './CaptureSession';
import { FlashlightButton } from './FlashlightButton';
import { ShutterButton } from './ShutterButton';
import { type ScreenFocus, useCameraBody } from './useCameraBody';

interface LandscapeCameraProps extends CaptureProps, CameraViewProps {
  title: string;
  description: string;
  onCancel?: () => void;
  /** Shows the shutter. */
  button?: boolean;
  loadingTitle?: string;
  /** Shows hints for a good photo when the camera opens. */
  showAlerts?: boolean;
  /** Called by the link in the bottom row. `ctaMessage` is the text of that link. */
  cta?: () => void;
  ctaMessage?: string;
  navigation?: ScreenFocus;
}

/** Camera screen for a phone in landscape orientation. */
export function LandscapeCamera({
  title,
  description,
  onCancel,
  button = false,
  loadingTitle,
  showAlerts = false,
  cta,
  ctaMessage,
  navigation,
  ...cameraProps
}: LandscapeCameraProps) {
  const { loading = false } = cameraProps;
  const white = getWhiteTextColor(useTheme().themeType);
  const cameraState = useCameraBody(navigation);
  return (
    <View style={styles.body}>
      <View style={styles.row}>
        <BackX opposite onPress={() => onCancel?.()} style={styles.close} />
        <TextView fontSize="SubheadlineL" fontType="Bold" textColor={white} style={styles.text} isHeading>
          {title}
        </TextView>
        {cameraState.hasTorch && (
          <FlashlightButton on={cameraState.isTorchOn} onPress={cameraState.toggleTorch} />
        )}
      </View>
      <CameraLoadingModal title={loadingTitle} isVisible={loading || cameraState.isShutterBusy} />
      {!cameraState.isHidden && (
        <View style={styles.picture}>
          <CameraCore
            {...cameraProps}
            {...cameraState.core}
            showAlerts={showAlerts}
            flash={cameraState.isTorchOn}
          />
          {button && cameraState.hasShutter && (
            <ShutterButton
              loading={loading || cameraState.isShutterBusy}
              onPress={cameraState.pressShutter}
              style={styles.shutter}
            />
          )}
        </View>
      )}
      <View style={[styles.row, styles.bottom]}>
        <Image source={alertWarningImg} alt="" style={styles.warning} />
        <TextView fontSize="BodyM" textColor={white} textAlign="Left" style={styles.text}>
          {description}
        </TextView>
        {cta && ctaMessage ? (
          <Pressable role="link" hitSlop={12} onPress={cta}>
            <TextView fontSize="BodyM" textColor={white} style={styles.link}>
              {ctaMessage}
            </TextView>
          </Pressable>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  row: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    paddingHorizontal: Spacing.space20H,
  },
  bottom: { minHeight: 56, marginTop: 'auto' },
  close: { marginLeft: 0 },
  text: { flex: 1 },
  picture: { ...StyleSheet.absoluteFill, flexDirection: 'row', alignItems: 'center' },
  shutter: { position: 'absolute', right: Spacing.space20H, opacity: 0.5 },
  warning: { width: 20, height: 20 },
  link: { textDecorationLine: 'underline' },
});
