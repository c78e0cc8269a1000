import {
  getWhiteTextColor,
  Loader,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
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

export interface CameraViewProps {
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

interface CameraCoreProps extends SessionProps, CameraViewProps {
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
  const [isMicrophoneRefused, setMicrophoneRefused] = useState(false);
  const [session] = useState(() => new CaptureSession(props));

  useLayoutEffect(() => {
    session.update({
      ...props,
      setMicrophoneRefused,
      onRecording: () => {
        setRecording(true);
        props.onRecording?.();
      },
      onTakeVideo: (recordedVideo) => {
        setRecording(false);
        props.onTakeVideo?.(recordedVideo);
      },
    });
  });

  const passTakePicture = useEffectEvent(() => fnTakePicture(() => session.handleShutterPress()));
  useEffect(() => {
    session.open();
    passTakePicture();
    const listener = AppState.addEventListener('change', (state) => session.handleAppStateChange(state));
    return () => {
      listener.remove();
      session.close();
    };
  }, [session]);

  const updateInnerRef = useEffectEvent((instance: CameraInstance | null) => innerRef?.(instance));
  useEffect(() => {
    if (!camera) return;
    session.use(camera);
    updateInnerRef(camera);
    return () => {
      session.use(null);
      updateInnerRef(null);
    };
  }, [session, camera]);

  const refusedPermission = status === 'NOT_AUTHORIZED' ? 'camera' : isMicrophoneRefused && 'microphone';
  const renderOverlay = () => {
    const textColor = getWhiteTextColor(themeType);
    if (refusedPermission) {
      return (
        <View style={styles.placeholder}>
          <PermissionRefused permission={refusedPermission} textColor={textColor} />
        </View>
      );
    }
    if (status === 'FAILED') {
      return (
        <View style={styles.placeholder}>
          <TextView textColor={textColor} nativeProps={{ role: 'alert' }}>
            {t('home_validation_camera_error_mounting_title')}
          </TextView>
        </View>
      );
    }
    if (video && !isRecording) return <Loader />;
    if (status !== 'READY' || session.isEmulator) return <View style={styles.placeholder} />;
    return children;
  };

  const cameraView = (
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
        onStatus={(newStatus, hasTorch) => {
          setStatus(newStatus);
          props.onStatus(newStatus, hasTorch);
          session.handleStatus(newStatus);
        }}
        onRecordingStart={() => session.startRecording()}
        onBarcode={scan ? (barcode) => session.handleBarcode(barcode) : undefined}
        onFaces={onFacesDetected && ((faces) => session.handleFaces(faces))}
        onFacesError={() => session.handleFacesError()}
      />
      {status !== 'PICKING' && (
        <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
          {renderOverlay()}
        </View>
      )}
    </View>
  );
  return Shape ? <Shape {...shapeProps}>{cameraView}</Shape> : cameraView;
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
