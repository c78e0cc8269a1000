import { NorvelaButton, TextView, useTheme } from '@zelto/norvela';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { type CSSProperties, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { readBarcodes } from './barcode.web';
import type {
  CameraComponent,
  CameraInstance,
  CameraProps,
  Photo,
  PhotoSettings,
  Video,
} from './camera.types';
import { useLooks } from './cameraLook';
import { errorMonitoring } from './errorMonitoring';
import { readFaces } from './faces.web';

type Picture = HTMLVideoElement | HTMLImageElement;

const LOW_BIT_RATE = 1_000_000;
/** Codes on identity cards are small; a recording travels over the phone network. */
const sizes = {
  photo: { width: { ideal: 1920 }, height: { ideal: 1080 } },
  video: { width: { ideal: 640 }, height: { ideal: 480 } },
};

const sizeOf = (picture: Picture) =>
  picture instanceof HTMLVideoElement
    ? { width: picture.videoWidth, height: picture.videoHeight }
    : { width: picture.naturalWidth, height: picture.naturalHeight };

function draw(picture: Picture, { width, height }: { width: number; height: number }): HTMLCanvasElement {
  const whole = sizeOf(picture);
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d', { willReadFrequently: true });
  context?.drawImage(picture, (width - whole.width) / 2, (height - whole.height) / 2);
  return canvas;
}

/** The page cuts off what doesn't fit the shape of its element; a photo shows what the user has seen. */
function visibleSize(picture: Picture) {
  const { width, height } = sizeOf(picture);
  if (!(picture instanceof HTMLVideoElement)) return { width, height };
  const shape = picture.clientWidth / picture.clientHeight;
  return {
    width: Math.round(Math.min(width, height * shape)),
    height: Math.round(Math.min(height, width / shape)),
  };
}

function takePicture(picture: Picture, { quality = 1, base64 = false }: PhotoSettings = {}): Photo {
  const size = visibleSize(picture);
  const uri = draw(picture, size).toDataURL('image/jpeg', quality);
  return {
    uri,
    ...size,
    ...(base64 && { base64: uri.slice(uri.indexOf(',') + 1) }),
    ...(picture instanceof HTMLImageElement && { isChosen: true }),
  };
}

/** The stream of the computer's camera, for as long as the component shows. */
function useStream(
  { facing, video = false, onStatus }: CameraProps,
  offerToPick: (isRefused: boolean) => void,
) {
  const [stream, setStream] = useState<MediaStream>();
  const fail = useEffectEvent((error: unknown) => {
    const name = error instanceof DOMException ? error.name : '';
    // Another program has it. In every other case there is none for this page.
    if (name === 'NotReadableError') onStatus('FAILED');
    else offerToPick(name === 'NotAllowedError');
  });

  useEffect(() => {
    let isOpen = true;
    let opened: MediaStream | undefined;
    const close = () => {
      for (const track of opened?.getTracks() ?? []) track.stop();
    };
    const open = async () => {
      opened = await navigator.mediaDevices.getUserMedia({
        audio: video,
        video: {
          facingMode: facing === 'front' ? 'user' : 'environment',
          ...sizes[video ? 'video' : 'photo'],
        },
      });
      if (isOpen) setStream(opened);
      else close();
    };
    open().catch((error) => isOpen && fail(error));
    return () => {
      isOpen = false;
      close();
    };
  }, [facing, video]);
  return stream;
}

/** Few cameras have a light, and not every browser lets a page switch it. */
function hasLight(stream: MediaStream | undefined): boolean {
  const [track] = stream?.getVideoTracks() ?? [];
  const capabilities: MediaTrackCapabilities & { torch?: boolean } = track?.getCapabilities?.() ?? {};
  return capabilities.torch === true;
}

function useTorch(stream: MediaStream | undefined, torch: boolean) {
  useEffect(() => {
    if (!hasLight(stream)) return;
    const [track] = stream?.getVideoTracks() ?? [];
    track?.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] }).catch(() => undefined);
  }, [stream, torch]);
}

interface Recording {
  result: Promise<Video>;
  stop: () => void;
}

function recordStream(stream: MediaStream, lowVideoQuality: boolean, onStart: () => void): Recording {
  const recorder = new MediaRecorder(stream, {
    mimeType: ['video/mp4', 'video/webm'].find((type) => MediaRecorder.isTypeSupported(type)),
    videoBitsPerSecond: lowVideoQuality ? LOW_BIT_RATE : undefined,
  });
  const result = new Promise<Video>((resolve, reject) => {
    recorder.onstart = onStart;
    recorder.onerror = reject;
    recorder.ondataavailable = ({ data }) => resolve({ uri: URL.createObjectURL(data) });
  });
  recorder.start();
  // It has ended by itself when the camera was unplugged.
  return { result, stop: () => recorder.state !== 'inactive' && recorder.stop() };
}

/** A film that the user has chosen counts as recorded when the recording would end. */
function passOn(uri: string, onStart: () => void): Recording {
  const { promise, resolve } = Promise.withResolvers<Video>();
  onStart();
  return { result: promise, stop: () => resolve({ uri }) };
}

/** What the user can choose where there is no camera. */
async function pickFile(video: boolean): Promise<string | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: [video ? 'videos' : 'images'] });
  return assets?.[0]?.uri;
}

export const Camera: CameraComponent = (props) => {
  const { ref, facing, torch = false, video = false, lowVideoQuality = false, style } = props;
  const { pickText, refusedText, unreadableText } = props;
  const { theme } = useTheme();
  const { onStatus, onRecordingStart, onBarcode, onFaces, onFacesError } = props;
  const picture = useRef<Picture>(null);
  const [missing, setMissing] = useState<'refused' | 'none' | 'unreadable'>();
  const [pickedUri, setPickedUri] = useState<string>();
  const [isReady, setReady] = useState(false);
  const facesFailed = useRef(false);

  const stream = useStream(props, (isRefused) => {
    setMissing(isRefused ? 'refused' : 'none');
    onStatus('PICKING');
  });
  useTorch(stream, torch);

  const announceRecording = useEffectEvent(() => onRecordingStart?.());
  useImperativeHandle(ref, () => {
    let recording: Recording | undefined;
    const shown = () => {
      if (!picture.current) throw new Error('The camera shows nothing.');
      return picture.current;
    };
    const film = () => (picture.current instanceof HTMLVideoElement ? picture.current : undefined);
    const instance: CameraInstance = {
      takePictureAsync: async (settings) => takePicture(shown(), settings),
      recordAsync: async () => {
        if (pickedUri) recording = passOn(pickedUri, announceRecording);
        else if (stream) recording = recordStream(stream, lowVideoQuality, announceRecording);
        else throw new Error('The camera shows nothing.');
        return recording.result;
      },
      stopRecording: () => recording?.stop(),
      pausePreview: () => film()?.pause(),
      resumePreview: () => film()?.play(),
    };
    return instance;
  }, [stream, pickedUri, lowVideoQuality]);

  useLooks(isReady && (onBarcode !== undefined || onFaces !== undefined), async (isWanted) => {
    if (!picture.current || (picture.current instanceof HTMLVideoElement && picture.current.paused)) return;
    if (onBarcode) {
      // A code may reach beyond what shows: every pixel of it helps.
      const frame = draw(picture.current, sizeOf(picture.current));
      const [read] = await readBarcodes(frame).catch((error) => {
        errorMonitoring.report(error, 'barcode');
        return [];
      });
      if (read && isWanted()) onBarcode(read);
    }
    if (onFaces) {
      try {
        const faces = await readFaces(draw(picture.current, visibleSize(picture.current)));
        if (isWanted()) onFaces(faces);
      } catch {
        if (isWanted() && !facesFailed.current) onFacesError?.();
        facesFailed.current = true;
      }
    }
  });

  const showsFirstFrame = () => {
    setReady(true);
    onStatus('READY', hasLight(stream));
  };
  const show = (element: Picture | null) => {
    picture.current = element;
    if (stream && element instanceof HTMLVideoElement && element.srcObject !== stream)
      element.srcObject = stream;
  };

  const offerAnother = () => {
    setPickedUri(undefined);
    setReady(false);
    setMissing('unreadable');
    onStatus('PICKING');
  };
  const notice = missing === 'refused' ? refusedText : missing === 'unreadable' ? unreadableText : undefined;
  // Whoever closes the browser's window for files without a choice is never heard of: another press opens it anew.
  const pick = () => {
    pickFile(video).then((uri) => {
      if (uri) setPickedUri(uri);
    });
  };
  if (missing && !pickedUri) {
    return (
      <View style={[styles.picking, style]}>
        <View style={styles.pick}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="MEDIUM"
            text={pickText}
            testID="btn-camera-pick"
            onPress={pick}
          />
          {notice && (
            <View role="alert" style={[styles.refused, { backgroundColor: theme.bg.base }]}>
              <TextView fontSize="BodyM">{notice}</TextView>
            </View>
          )}
        </View>
      </View>
    );
  }
  if (pickedUri && !video) {
    return (
      // A press changes the choice.
      <Pressable role="button" aria-label={pickText} onPress={pick} style={[styles.camera, style]}>
        <img
          ref={show}
          src={pickedUri}
          alt=""
          onLoad={showsFirstFrame}
          onError={offerAnother}
          style={whole}
        />
      </Pressable>
    );
  }
  return (
    <View style={[styles.camera, style]}>
      <video
        ref={show}
        src={pickedUri}
        autoPlay
        playsInline
        muted
        loop
        onLoadedData={showsFirstFrame}
        onError={pickedUri ? offerAnother : undefined}
        style={facing === 'front' && !pickedUri ? mirrored : filling}
      />
    </View>
  );
};

const filling: CSSProperties = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' };
const whole: CSSProperties = { ...filling, objectFit: 'contain' };
const mirrored: CSSProperties = { ...filling, transform: 'scaleX(-1)' };

const styles = StyleSheet.create({
  camera: { flex: 1, overflow: 'hidden' },
  picking: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  /** Inside the narrowest frame that is drawn around a camera. */
  pick: { width: 220, gap: 16 },
  /** Readable on whatever lies around the camera. */
  refused: { padding: 12, borderRadius: 12 },
});
