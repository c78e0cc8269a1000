import { type CameraPictureOptions, CameraView, Camera as device } from 'expo-camera';
import { File } from 'expo-file-system';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { AppState, Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { CameraComponent, CameraInstance, Photo } from './camera.types';
import { readFaces } from './faces';
import { useRepeatedScan } from './useRepeatedScan';

const LOW_BIT_RATE = 1_000_000;
/** Change of the zoom, which goes from 0 to 1, when two fingers double their distance. */
const ZOOM_SPEED = 0.15;
/** Milliseconds. */
const OPENS_WITHIN = 10_000;

function usePinchZoom() {
  const [zoom, setZoom] = useState(0);
  const start = useRef(0);
  const gesture = Gesture.Pinch()
    .runOnJS(true)
    .onStart(() => {
      start.current = zoom;
    })
    .onUpdate(({ scale }) =>
      setZoom(Math.min(1, Math.max(0, start.current + Math.log2(scale) * ZOOM_SPEED))),
    );
  return { zoom, gesture };
}

/**
 * Asks for the camera permission and returns whether it is granted. The system prompts the user only the
 * first time. After a refusal the permission can still be granted in the system's settings, so it is checked
 * again whenever the application becomes active.
 */
function useCameraPermission(onRefused: () => void): boolean {
  const [isAllowed, setAllowed] = useState(false);
  const reportRefusal = useEffectEvent(onRefused);
  useEffect(() => {
    let isOpen = true;
    device.requestCameraPermissionsAsync().then(({ granted }) => {
      if (!isOpen) return;
      if (granted) setAllowed(true);
      else reportRefusal();
    });
    const subscription = AppState.addEventListener('change', async (state) => {
      if (state !== 'active') return;
      const { granted } = await device.getCameraPermissionsAsync();
      if (isOpen && granted) setAllowed(true);
    });
    return () => {
      isOpen = false;
      subscription.remove();
    };
  }, []);
  return isAllowed;
}

/**
 * Creates the functions with which screens control the camera. Photos are queued, because the device takes
 * only one at a time.
 */
function createInstance(view: () => CameraView | null) {
  const now = { isPaused: false, startIsKnown: false };
  const requireCamera = () => {
    const camera = view();
    if (!camera) throw new Error('The camera has been closed.');
    return camera;
  };
  let last: Promise<unknown> = Promise.resolve();
  const shoot = (options?: CameraPictureOptions): Promise<Photo> => {
    const turn = last.then(() => requireCamera().takePictureAsync(options));
    last = turn.catch(() => undefined);
    return turn;
  };
  const instance: CameraInstance = {
    takePictureAsync: shoot,
    recordAsync: async () => {
      now.startIsKnown = false;
      // iOS applies the bit rate only if a codec is given.
      const video = await requireCamera().recordAsync(Platform.OS === 'ios' ? { codec: 'avc1' } : undefined);
      if (!video) throw new Error('The recording has brought no file.');
      return video;
    },
    stopRecording: () => view()?.stopRecording(),
    pausePreview: () => {
      now.isPaused = true;
      view()?.pausePreview();
    },
    resumePreview: () => {
      now.isPaused = false;
      view()?.resumePreview();
    },
  };
  return { instance, now, shoot };
}

/** Takes a small, silent photo and looks for faces in it, because the frames of the preview can't be read. */
async function findFaces(shoot: (options: CameraPictureOptions) => Promise<Photo>) {
  const { uri } = await shoot({ quality: 0.1, shutterSound: false });
  try {
    return await readFaces(uri);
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
  const [{ instance, now, shoot }] = useState(() => createInstance(() => view.current));
  const [isReady, setReady] = useState(false);
  const facesFailed = useRef(false);
  const { zoom, gesture } = usePinchZoom();
  const isAllowed = useCameraPermission(() => onStatus('NOT_AUTHORIZED'));
  useImperativeHandle(ref, () => instance, [instance]);

  // Android reports no error if another application holds the camera or a company policy forbids it. Only
  // this time limit detects that.
  const giveUp = useEffectEvent(() => onStatus('FAILED'));
  useEffect(() => {
    if (!isAllowed || isReady) return;
    const timer = setTimeout(giveUp, OPENS_WITHIN);
    return () => clearTimeout(timer);
  }, [isAllowed, isReady]);

  useRepeatedScan(isReady && onFaces !== undefined, async (isWanted) => {
    if (now.isPaused) return;
    try {
      const faces = await findFaces(shoot);
      if (isWanted()) onFaces?.(faces);
    } catch {
      if (isWanted() && !now.isPaused && !facesFailed.current) onFacesError?.();
      facesFailed.current = true;
    }
  });

  if (!isAllowed) return <View style={[styles.camera, style]} />;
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
      onCameraReady={() => {
        setReady(true);
        // On phones only the back camera has a light.
        onStatus('READY', facing === 'back');
      }}
      onMountError={() => onStatus('FAILED')}
      onRecordingProgress={() => {
        if (!now.startIsKnown) onRecordingStart?.();
        now.startIsKnown = true;
      }}
      barcodeScannerSettings={onBarcode && { barcodeTypes: ['pdf417', 'qr'] }}
      onBarcodeScanned={
        onBarcode && (({ type, data }) => onBarcode({ type: type === 'qr' ? 'QR' : 'PDF417', data }))
      }
      style={[styles.camera, style]}
    />
  );
  // A gesture detector needs a gesture root above it, which a camera in a dialog doesn't have.
  return zoomable ? <GestureDetector gesture={gesture}>{preview}</GestureDetector> : preview;
};

const styles = StyleSheet.create({ camera: { flex: 1 } });
