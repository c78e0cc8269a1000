import {
  getWhiteTextColor,
  Loader,
  Spacing,
  type TextColorKey,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { BackX } from '../HeaderControls';
import { CameraCore, type CameraViewProps } from './CameraCore';
import type { CaptureProps } from './CaptureSession';
import { FlashlightButton } from './FlashlightButton';
import { ShutterButton } from './ShutterButton';
import { type ScreenFocus, useCameraBody } from './useCameraBody';

interface PortraitCameraProps extends CaptureProps, CameraViewProps {
  title: string;
  /** The instruction under the camera. */
  description?: string;
  /** Stands before the description. */
  icon?: ReactNode;
  /** For the user to read aloud. */
  sentence?: string;
  /** Shows the shutter. */
  button?: boolean;
  /** Shows a close button and a light switch over a dark camera picture that fills the screen. */
  cancelBtn?: boolean;
  onCancel?: () => void;
  navigation?: ScreenFocus;
  /** Ignored, because the theme decides. Callers still pass it. */
  lightMode?: boolean;
}

/** Camera screen for a phone in portrait orientation, with a title, a framed camera and an instruction. */
export function PortraitCamera({
  onCancel,
  navigation,
  lightMode: _lightMode,
  ...props
}: PortraitCameraProps) {
  const { title, cancelBtn = false } = props;
  const styles = useThemeAwareObject(createStyles);
  const cameraState = useCameraBody(navigation);
  const { themeType } = useTheme();
  const textColor = cancelBtn ? getWhiteTextColor(themeType) : 'neutralDarker';

  return (
    <SafeAreaView style={[styles.body, !cancelBtn && styles.page]}>
      {cancelBtn && (
        <View style={styles.header}>
          <BackX opposite onPress={() => onCancel?.()} style={styles.close} />
          {cameraState.hasTorch && (
            <FlashlightButton on={cameraState.isTorchOn} onPress={cameraState.toggleTorch} />
          )}
        </View>
      )}
      <TextView fontSize="HeadlineL" fontType="Bold" textColor={textColor} style={styles.above} isHeading>
        {title}
      </TextView>
      {!cameraState.isHidden && <CameraWithInstruction {...props} body={cameraState} textColor={textColor} />}
    </SafeAreaView>
  );
}

type CameraWithInstructionProps = Omit<
  PortraitCameraProps,
  'title' | 'onCancel' | 'navigation' | 'lightMode'
> & {
  body: ReturnType<typeof useCameraBody>;
  textColor: TextColorKey;
};

/**
 * The camera with its instruction and shutter. It is unmounted when another screen opens above, which also
 * resets the state of an unfinished recording.
 */
function CameraWithInstruction({
  description,
  icon,
  sentence,
  button = false,
  cancelBtn = false,
  body: cameraState,
  textColor,
  ...cameraProps
}: CameraWithInstructionProps) {
  const { video = false, loading = false } = cameraProps;
  const styles = useThemeAwareObject(createStyles);
  const [isRecording, setRecording] = useState(false);
  return (
    <>
      <CameraCore
        {...cameraProps}
        {...cameraState.core}
        flash={cancelBtn && cameraState.isTorchOn}
        style={[styles.camera, cameraProps.style]}
        onRecording={() => {
          setRecording(true);
          cameraProps.onRecording?.();
        }}
        onTakeVideo={(recordedVideo) => {
          setRecording(false);
          cameraProps.onTakeVideo?.(recordedVideo);
        }}
      />
      <View style={styles.below} aria-live="polite">
        {(!video || isRecording) && <Instruction {...{ description, icon, sentence, loading, textColor }} />}
      </View>
      {button && cameraState.hasShutter && (
        <ShutterButton
          loading={loading || cameraState.isShutterBusy}
          onPress={cameraState.pressShutter}
          style={styles.above}
        />
      )}
    </>
  );
}

type InstructionProps = Pick<
  CameraWithInstructionProps,
  'description' | 'icon' | 'sentence' | 'loading' | 'textColor'
>;

function Instruction({ description, icon, sentence, loading, textColor }: InstructionProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <>
      {description ? (
        <View style={styles.description}>
          {icon}
          <TextView
            fontSize="Md"
            textColor={textColor}
            style={styles.descriptionText}
            nativeProps={{ accessibilityLiveRegion: 'polite' }}
          >
            {description}
          </TextView>
        </View>
      ) : null}
      {sentence && !loading ? (
        <TextView fontSize="L" textColor="primary" nativeProps={{ accessibilityLiveRegion: 'polite' }}>
          {sentence}
        </TextView>
      ) : null}
      {sentence && loading ? (
        <View style={styles.loader}>
          <Loader width={60} height={60} />
        </View>
      ) : null}
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    body: { flex: 1, alignItems: 'center', gap: Spacing.space16V, padding: Spacing.space24H },
    /** The close button stands at the start of the row, where customers expect the way back. */
    close: { marginLeft: 0 },
    page: { backgroundColor: theme.bg.base },
    header: {
      position: 'absolute',
      top: 0,
      left: Spacing.space8H,
      right: Spacing.space20H,
      zIndex: 2,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
    },
    /** Keeps the texts above a camera frame that fills the screen. */
    above: { zIndex: 1 },
    camera: { borderWidth: 2, borderColor: theme.stroke.neutralLightest },
    below: {
      zIndex: 1,
      alignSelf: 'stretch',
      alignItems: 'center',
      gap: Spacing.space16V,
      minHeight: 100,
      marginTop: 'auto',
    },
    description: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    descriptionText: { flexShrink: 1 },
    loader: { alignSelf: 'stretch', height: 60 },
  });
