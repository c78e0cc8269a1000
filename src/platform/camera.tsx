import { type CameraPictureOptions, CameraView, Camera as device } from 'expo-camera';
import { File } from 'expo-file-system';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { AppState, Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { CameraComponent, CameraInstance, Photo } from './camera.types';
import { useLooks } from './cameraLook';
import { readFaces } from './faces';

const LOW_BIT_RATE = 1_000_000;
/** How much of the whole zoom two fingers bring that double their distance. */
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
 * Asks the user the first time; later the device answers by itself. Whoever has refused can allow it in the system's
 * settings, and comes back from there.
 */
function useCameraPermission(onRefused: () => void): boolean {
  const [isAllowed, setAllowed] = useState(false);
  const refuse = useEffectEvent(onRefused);
  useEffect(() => {
    let isOpen = true;
    device.requestCameraPermissionsAsync().then(({ granted }) => {
      if (!isOpen) return;
      if (granted) setAllowed(true);
      else refuse();
    });
    const returning = AppState.addEventListener('change', async (state) => {
      if (state !== 'active') return;
      const { granted } = await device.getCameraPermissionsAsync();
      if (isOpen && granted) setAllowed(true);
    });
    return () => {
      isOpen = false;
      returning.remove();
    };
  }, []);
  return isAllowed;
}

/** What the application does with the device's camera, which takes one picture at a time. */
function createInstance(view: () => CameraView | null) {
  const now = { isPaused: false, startIsKnown: false };
  const opened = () => {
    const camera = view();
    if (!camera) throw new Error('The camera has been closed.');
    return camera;
  };
  let last: Promise<unknown> = Promise.resolve();
  const shoot = (options?: CameraPictureOptions): Promise<Photo> => {
    const turn = last.then(() => opened().takePictureAsync(options));
    last = turn.catch(() => undefined);
    return turn;
  };
  const instance: CameraInstance = {
    takePictureAsync: shoot,
    recordAsync: async () => {
      now.startIsKnown = false;
      // iOS heeds the bit rate only when the codec is named.
      const video = await opened().recordAsync(Platform.OS === 'ios' ? { codec: 'avc1' } : undefined);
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

/** The live picture is not to be had, so small silent photos are searched one after the other. */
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

  // Android keeps quiet about a camera that another application holds, or that a company has forbidden.
  const giveUp = useEffectEvent(() => onStatus('FAILED'));
  useEffect(() => {
    if (!isAllowed || isReady) return;
    const timer = setTimeout(giveUp, OPENS_WITHIN);
    return () => clearTimeout(timer);
  }, [isAllowed, isReady]);

  useLooks(isReady && onFaces !== undefined, async (isWanted) => {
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
        // Phones have their light at the back.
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
  // A camera in a dialog has no root for gestures above it.
  return zoomable ? <GestureDetector gesture={gesture}>{preview}</GestureDetector> : preview;
};

const styles = StyleSheet.create({ camera: { flex: 1 } });
