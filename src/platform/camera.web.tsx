import { NorvelaButton, TextView, useTheme } from '@zelto/norvela';
import { launchImageLibraryAsync } from 'expo-image-picker';
import {
  type CSSProperties,
  type RefObject,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { readBarcodes } from './barcode.web';
import type { CameraComponent, CameraInstance, CameraProps } from './camera.types';
import { drawFrame, getFrameSize, getVisibleSize, type PreviewElement, takePhoto } from './cameraFrame.web';
import { type Recording, recordStream, simulateRecording } from './cameraRecording.web';
import { errorMonitoring } from './errorMonitoring';
import { detectFaces } from './faces.web';
import { useRepeatedScan } from './useRepeatedScan';

/**
 * Photos are large so that the small codes on identity cards can be read. Recordings are small because they
 * may be uploaded over a mobile network.
 */
const streamSizes = {
  photo: { width: { ideal: 1920 }, height: { ideal: 1080 } },
  video: { width: { ideal: 640 }, height: { ideal: 480 } },
};

/** Why the user is offered to choose a file instead of using the camera. */
type FileOfferReason = 'refused' | 'noCamera' | 'unreadable';

/** Opens the camera's stream while the component is mounted. */
function useCameraStream(
  { facing, video = false, onStatus }: CameraProps,
  offerFile: (reason: FileOfferReason) => void,
) {
  const [stream, setStream] = useState<MediaStream>();
  const handleError = useEffectEvent((error: unknown) => {
    const errorName = error instanceof DOMException ? error.name : '';
    // `NotReadableError` means that another program uses the camera. After any other error the page can't use
    // a camera at all, so the user is offered to choose a file.
    if (errorName === 'NotReadableError') onStatus('FAILED');
    else offerFile(errorName === 'NotAllowedError' ? 'refused' : 'noCamera');
  });

  useEffect(() => {
    let isActive = true;
    let openedStream: MediaStream | undefined;
    const closeStream = () => {
      for (const track of openedStream?.getTracks() ?? []) track.stop();
    };
    const openStream = async () => {
      openedStream = await navigator.mediaDevices.getUserMedia({
        audio: video,
        video: {
          facingMode: facing === 'front' ? 'user' : 'environment',
          ...streamSizes[video ? 'video' : 'photo'],
        },
      });
      if (isActive) setStream(openedStream);
      else closeStream();
    };
    openStream().catch((error) => {
      if (isActive) handleError(error);
    });
    return () => {
      isActive = false;
      closeStream();
    };
  }, [facing, video]);
  return stream;
}

/** Whether the page can switch the camera's light. Few cameras have one, and not every browser allows it. */
function hasTorch(stream: MediaStream | undefined): boolean {
  const [track] = stream?.getVideoTracks() ?? [];
  const capabilities: MediaTrackCapabilities & { torch?: boolean } = track?.getCapabilities?.() ?? {};
  return capabilities.torch === true;
}

function useTorch(stream: MediaStream | undefined, torch: boolean) {
  useEffect(() => {
    if (!hasTorch(stream)) return;
    const [track] = stream?.getVideoTracks() ?? [];
    track?.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] }).catch(() => undefined);
  }, [stream, torch]);
}

/** Lets the user choose a photo or a video where there is no camera. */
async function pickFile(mediaType: 'images' | 'videos'): Promise<string | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: [mediaType] });
  return assets?.[0]?.uri;
}

/** Provides the functions with which screens control the camera. */
function useCameraInstance(
  { ref, lowVideoQuality = false, onRecordingStart }: CameraProps,
  preview: RefObject<PreviewElement | null>,
  { stream, pickedUri }: { stream?: MediaStream; pickedUri?: string },
) {
  const handleRecordingStart = useEffectEvent(() => onRecordingStart?.());
  useImperativeHandle(ref, () => {
    let recording: Recording | undefined;
    const requirePreview = () => {
      if (!preview.current) throw new Error('The camera shows nothing.');
      return preview.current;
    };
    const getVideo = () => (preview.current instanceof HTMLVideoElement ? preview.current : undefined);
    const instance: CameraInstance = {
      takePictureAsync: async (settings) => takePhoto(requirePreview(), settings),
      recordAsync: async () => {
        if (pickedUri) recording = simulateRecording(pickedUri, handleRecordingStart);
        else if (stream) recording = recordStream(stream, lowVideoQuality, handleRecordingStart);
        else throw new Error('The camera shows nothing.');
        return recording.result;
      },
      stopRecording: () => recording?.stop(),
      pausePreview: () => getVideo()?.pause(),
      resumePreview: () => getVideo()?.play(),
    };
    return instance;
  }, [preview, stream, pickedUri, lowVideoQuality]);
}

/** Detects barcodes and faces in what the camera shows. */
function useDetection(
  { onBarcode, onFaces, onFacesError }: CameraProps,
  preview: RefObject<PreviewElement | null>,
  isReady: boolean,
) {
  const hasFaceDetectionFailed = useRef(false);
  const isNeeded = onBarcode !== undefined || onFaces !== undefined;
  useRepeatedScan(isReady && isNeeded, async (isActive) => {
    const element = preview.current;
    const isPaused = element instanceof HTMLVideoElement && element.paused;
    if (!element || isPaused) return;

    if (onBarcode) {
      // The whole frame is read, because a code may extend beyond the visible part.
      const frame = drawFrame(element, getFrameSize(element));
      const [barcode] = await readBarcodes(frame).catch((error) => {
        errorMonitoring.report(error, 'barcode');
        return [];
      });
      if (barcode && isActive()) onBarcode(barcode);
    }
    if (onFaces) {
      try {
        const faces = await detectFaces(drawFrame(element, getVisibleSize(element)));
        if (isActive()) onFaces(faces);
      } catch {
        const isFirstFailure = !hasFaceDetectionFailed.current;
        if (isFirstFailure && isActive()) onFacesError?.();
        hasFaceDetectionFailed.current = true;
      }
    }
  });
}

export const Camera: CameraComponent = (props) => {
  const { facing, torch = false, video = false, style, onStatus } = props;
  const { pickText, refusedText, unreadableText } = props;
  const preview = useRef<PreviewElement>(null);
  const [fileOfferReason, setFileOfferReason] = useState<FileOfferReason>();
  const [pickedUri, setPickedUri] = useState<string>();
  const [isReady, setReady] = useState(false);

  const offerFile = (reason: FileOfferReason) => {
    setFileOfferReason(reason);
    onStatus('PICKING');
  };
  const stream = useCameraStream(props, offerFile);
  useTorch(stream, torch);
  useCameraInstance(props, preview, { stream, pickedUri });
  useDetection(props, preview, isReady);

  const handleFirstFrame = () => {
    setReady(true);
    onStatus('READY', hasTorch(stream));
  };
  const handleUnreadableFile = () => {
    setPickedUri(undefined);
    setReady(false);
    offerFile('unreadable');
  };
  // In older browsers the promise never settles if the user closes the file dialog without a choice, so
  // nothing waits for it. Another press opens the dialog again.
  const handlePick = () => {
    pickFile(video ? 'videos' : 'images').then((uri) => {
      if (uri) setPickedUri(uri);
    }, handleUnreadableFile);
  };
  // React may call this again for the same element, and assigning the same stream again would restart the
  // video.
  const attachPreview = (element: PreviewElement | null) => {
    preview.current = element;
    if (stream && element instanceof HTMLVideoElement && element.srcObject !== stream) {
      element.srcObject = stream;
    }
  };

  if (fileOfferReason && !pickedUri) {
    const notices = { refused: refusedText, unreadable: unreadableText, noCamera: undefined };
    return <FileOffer text={pickText} notice={notices[fileOfferReason]} onPress={handlePick} style={style} />;
  }
  if (pickedUri && !video) {
    return (
      // A press lets the user choose another file.
      <Pressable role="button" aria-label={pickText} onPress={handlePick} style={[styles.camera, style]}>
        <img
          ref={attachPreview}
          src={pickedUri}
          alt=""
          onLoad={handleFirstFrame}
          onError={handleUnreadableFile}
          style={contained}
        />
      </Pressable>
    );
  }
  const isMirrored = facing === 'front' && !pickedUri;
  return (
    <View style={[styles.camera, style]}>
      <video
        ref={attachPreview}
        src={pickedUri}
        autoPlay
        playsInline
        muted
        loop
        onLoadedData={handleFirstFrame}
        onError={pickedUri ? handleUnreadableFile : undefined}
        style={isMirrored ? mirrored : covering}
      />
    </View>
  );
};

interface FileOfferProps {
  text: string;
  /** Why the customer is asked for a file. */
  notice?: string;
  onPress: () => void;
  style: CameraProps['style'];
}

/** Button that offers to choose a file where there is no camera. */
function FileOffer({ text, notice, onPress, style }: FileOfferProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.fileOffer, style]}>
      <View style={styles.fileOfferContent}>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="MEDIUM"
          text={text}
          testID="btn-camera-pick"
          onPress={onPress}
        />
        {notice && (
          <View role="alert" style={[styles.notice, { backgroundColor: theme.bg.base }]}>
            <TextView fontSize="BodyM">{notice}</TextView>
          </View>
        )}
      </View>
    </View>
  );
}

const covering: CSSProperties = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' };
const contained: CSSProperties = { ...covering, objectFit: 'contain' };
const mirrored: CSSProperties = { ...covering, transform: 'scaleX(-1)' };

const styles = StyleSheet.create({
  camera: { flex: 1, overflow: 'hidden' },
  fileOffer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  /** Fits into the narrowest frame that screens draw around the camera. */
  fileOfferContent: { width: 220, gap: 16 },
  /** A box keeps the notice readable on any background. */
  notice: { padding: 12, borderRadius: 12 },
});
