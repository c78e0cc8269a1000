import { Loader, TextView, type Theme, useTheme, useThemeAwareObject, whiteText } from '@zelto/norvela';
import {
  type ComponentType,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from 'react';
import { AppState, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Camera } from '@/platform/camera';
import type { CameraInstance, CameraProps, CameraStatus } from '@/platform/camera.types';
import { CaptureSession, type SessionProps } from './CaptureSession';
import { PermissionRefused } from './PermissionRefused';

export interface CameraLook {
  /** Uses the back camera instead of the front one. */
  back?: boolean;
  /** Draws a frame around the camera, which it receives as `children`. */
  shape?: ComponentType<{ children?: ReactNode }>;
  shapeProps?: object;
  style?: StyleProp<ViewStyle>;
  /** Drawn over the preview. */
  children?: ReactNode;
  isLowVideoQuality?: boolean;
  /** Receives the camera when it opens, and null when it closes. */
  innerRef?: (camera: CameraInstance | null) => void;
}

interface CameraCoreProps extends SessionProps, CameraLook {
  /** Whether the light is on. */
  flash?: boolean;
  /** Receives the status that the camera reports. */
  onStatus: CameraProps['onStatus'];
  /** Receives the function that takes a photo, for the shutter button. */
  fnTakePicture: (takePicture: () => void) => void;
}

/** The camera inside `PortraitCamera` and `LandscapeCamera`, for photos, codes, faces and videos. */
export function CameraCore(props: CameraCoreProps) {
  const { t, back = false, flash = false, scan, video = false, isLowVideoQuality, onFacesDetected } = props;
  const { shape: Shape, shapeProps, style, children, innerRef, fnTakePicture } = props;
  const styles = useThemeAwareObject(createStyles);
  const { themeType } = useTheme();
  const [camera, setCamera] = useState<CameraInstance | null>(null);
  const [status, setStatus] = useState<CameraStatus>();
  const [isRecording, setRecording] = useState(false);
  const [isSoundRefused, setSoundRefused] = useState(false);
  const [session] = useState(() => new CaptureSession(props));

  useLayoutEffect(() => {
    session.update({
      ...props,
      setSoundRefused,
      onRecording: () => {
        setRecording(true);
        props.onRecording?.();
      },
      onTakeVideo: (film) => {
        setRecording(false);
        props.onTakeVideo?.(film);
      },
    });
  });

  const handOutShutter = useEffectEvent(() => fnTakePicture(() => session.takePicture()));
  useEffect(() => {
    session.open();
    handOutShutter();
    const listener = AppState.addEventListener('change', (state) => session.followAppState(state));
    return () => {
      listener.remove();
      session.close();
    };
  }, [session]);

  const handOutCamera = useEffectEvent((instance: CameraInstance | null) => innerRef?.(instance));
  useEffect(() => {
    if (!camera) return;
    session.use(camera);
    handOutCamera(camera);
    return () => {
      session.use(null);
      handOutCamera(null);
    };
  }, [session, camera]);

  const refused = status === 'NOT_AUTHORIZED' ? 'camera' : isSoundRefused && 'microphone';
  const picture = (
    <View style={[styles.camera, style]}>
      <Camera
        ref={setCamera}
        facing={back ? 'back' : 'front'}
        torch={flash}
        video={video}
        lowVideoQuality={isLowVideoQuality}
        pickText={t(video ? 'camera_choose_video' : 'camera_choose_photo')}
        refusedText={t('camera_refused_browser')}
        unreadableText={t('camera_unreadable_file')}
        onStatus={(reported, hasTorch) => {
          setStatus(reported);
          props.onStatus(reported, hasTorch);
          session.reportStatus(reported);
        }}
        onRecordingStart={() => session.startRecording()}
        onBarcode={scan ? (barcode) => session.readBarcode(barcode) : undefined}
        onFaces={onFacesDetected && ((faces) => session.reportFaces(faces))}
        onFacesError={() => session.reportFacesError()}
      />
      {status !== 'PICKING' && (
        <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
          {refused || status === 'FAILED' ? (
            <View style={styles.placeholder}>
              {refused ? (
                <PermissionRefused what={refused} textColor={whiteText(themeType)} />
              ) : (
                <TextView textColor={whiteText(themeType)} nativeProps={{ role: 'alert' }}>
                  {t('home_validation_camera_error_mounting_title')}
                </TextView>
              )}
            </View>
          ) : video && !isRecording ? (
            <Loader />
          ) : status !== 'READY' || session.isEmulator ? (
            <View style={styles.placeholder} />
          ) : (
            children
          )}
        </View>
      )}
    </View>
  );
  return Shape ? <Shape {...shapeProps}>{picture}</Shape> : picture;
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    camera: {
      flex: 1,
      alignSelf: 'stretch',
      borderRadius: 10,
      overflow: 'hidden',
      backgroundColor: theme.gray[500],
    },
    placeholder: {
      flex: 1,
      justifyContent: 'center',
      borderWidth: 2,
      borderRadius: 10,
      borderColor: theme.stroke.neutralLightest,
      backgroundColor: theme.gray[700],
    },
  });
