import {
  type BarcodeScanningResult,
  type CameraPictureOptions,
  CameraView,
  Camera as ExpoCamera,
} from 'expo-camera';
import { File } from 'expo-file-system';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { AppState, Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { CameraComponent, CameraInstance, Photo } from './camera.types';
import { detectFaces } from './faces';
import { useRepeatedScan } from './useRepeatedScan';

const LOW_BIT_RATE = 1_000_000;
/** Change of the zoom, which goes from 0 to 1, when two fingers double their distance. */
const ZOOM_SPEED = 0.15;
const OPEN_TIMEOUT_MS = 10_000;

function usePinchZoom() {
  const [zoom, setZoom] = useState(0);
  const initialZoom = useRef(0);
  const gesture = Gesture.Pinch()
    .runOnJS(true)
    .onStart(() => {
      initialZoom.current = zoom;
    })
    .onUpdate(({ scale }) => {
      const newZoom = initialZoom.current + Math.log2(scale) * ZOOM_SPEED;
      setZoom(Math.min(1, Math.max(0, newZoom)));
    });
  return { zoom, gesture };
}

/**
 * Asks for the camera permission and returns whether it is granted. The system stops asking after a refusal
 * or two. The permission can then still be granted in the system's settings, so it is checked again whenever
 * the application becomes active.
 */
function useCameraPermission(onRefused: () => void): boolean {
  const [isGranted, setGranted] = useState(false);
  const reportRefusal = useEffectEvent(onRefused);
  useEffect(() => {
    let isMounted = true;
    ExpoCamera.requestCameraPermissionsAsync().then(({ granted }) => {
      if (!isMounted) return;
      if (granted) setGranted(true);
      else reportRefusal();
    });
    const subscription = AppState.addEventListener('change', async (state) => {
      if (state !== 'active') return;
      const { granted } = await ExpoCamera.getCameraPermissionsAsync();
      if (isMounted && granted) setGranted(true);
    });
    return () => {
      isMounted = false;
      subscription.remove();
    };
  }, []);
  return isGranted;
}

/**
 * Creates the functions with which screens control the camera. Photos are queued, because the device takes
 * only one at a time.
 */
function createCameraInstance(getView: () => CameraView | null) {
  const status = { isPaused: false, hasRecordingStarted: false };
  const requireView = () => {
    const view = getView();
    if (!view) throw new Error('The camera has been closed.');
    return view;
  };

  let latestPhoto: Promise<unknown> = Promise.resolve();
  const takePhoto = (options?: CameraPictureOptions): Promise<Photo> => {
    const photo = latestPhoto.then(() => requireView().takePictureAsync(options));
    latestPhoto = photo.catch(() => undefined);
    return photo;
  };

  const instance: CameraInstance = {
    takePictureAsync: takePhoto,
    recordAsync: async () => {
      status.hasRecordingStarted = false;
      // iOS applies the bit rate only if a codec is given.
      const options = Platform.OS === 'ios' ? ({ codec: 'avc1' } as const) : undefined;
      const video = await requireView().recordAsync(options);
      if (!video) throw new Error('The recording has brought no file.');
      return video;
    },
    stopRecording: () => getView()?.stopRecording(),
    pausePreview: () => {
      status.isPaused = true;
      getView()?.pausePreview();
    },
    resumePreview: () => {
      status.isPaused = false;
      getView()?.resumePreview();
    },
  };
  return { instance, status, takePhoto };
}

/** Detects faces in a small, silent photo, because the frames of the preview can't be read. */
async function photographFaces(takePhoto: (options: CameraPictureOptions) => Promise<Photo>) {
  const { uri } = await takePhoto({ quality: 0.1, shutterSound: false });
  try {
    return await detectFaces(uri);
  } finally {
    new File(uri).delete();
  }
}

export const Camera: CameraComponent = ({
  ref,
  facing,
  torch = false,
  video = false,
  lowVideoQuality = false,
  zoomable = false,
  onStatus,
  onRecordingStart,
  onBarcode,
  onFaces,
  onFacesError,
  style,
}) => {
  const view = useRef<CameraView>(null);
  const [{ instance, status, takePhoto }] = useState(() => createCameraInstance(() => view.current));
  const [isReady, setReady] = useState(false);
  const hasFaceDetectionFailed = useRef(false);
  const { zoom, gesture } = usePinchZoom();
  const hasPermission = useCameraPermission(() => onStatus('NOT_AUTHORIZED'));
  useImperativeHandle(ref, () => instance, [instance]);

  // Android reports no error if another application holds the camera or a company policy forbids it. Only
  // this timeout detects that.
  const handleTimeout = useEffectEvent(() => onStatus('FAILED'));
  useEffect(() => {
    if (!hasPermission || isReady) return;
    const timer = setTimeout(handleTimeout, OPEN_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [hasPermission, isReady]);

  useRepeatedScan(isReady && onFaces !== undefined, async (isActive) => {
    if (status.isPaused) return;
    try {
      const faces = await photographFaces(takePhoto);
      if (isActive()) onFaces?.(faces);
    } catch {
      const isFirstFailure = !hasFaceDetectionFailed.current;
      if (isFirstFailure && isActive() && !status.isPaused) onFacesError?.();
      hasFaceDetectionFailed.current = true;
    }
  });

  const handleReady = () => {
    setReady(true);
    // On phones only the back camera has a light.
    const hasTorch = facing === 'back';
    onStatus('READY', hasTorch);
  };
  const handleRecordingProgress = () => {
    if (!status.hasRecordingStarted) onRecordingStart?.();
    status.hasRecordingStarted = true;
  };
  const handleBarcode = ({ type, data }: BarcodeScanningResult) =>
    onBarcode?.({ type: type === 'qr' ? 'QR' : 'PDF417', data });

  if (!hasPermission) return <View style={[styles.camera, style]} />;
  const preview = (
    <CameraView
      ref={view}
      facing={facing}
      enableTorch={torch}
      zoom={zoom}
      mode={video ? 'video' : 'picture'}
      videoQuality="480p"
      videoBitrate={lowVideoQuality ? LOW_BIT_RATE : undefined}
      animateShutter={!onFaces}
      onCameraReady={handleReady}
      onMountError={() => onStatus('FAILED')}
      onRecordingProgress={handleRecordingProgress}
      barcodeScannerSettings={onBarcode && { barcodeTypes: ['pdf417', 'qr'] }}
      onBarcodeScanned={onBarcode && handleBarcode}
      style={[styles.camera, style]}
    />
  );
  // A gesture detector needs a gesture root above it, which a camera in a dialog doesn't have.
  return zoomable ? <GestureDetector gesture={gesture}>{preview}</GestureDetector> : preview;
};

const styles = StyleSheet.create({ camera: { flex: 1 } });
