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
import { draw, type Picture, sizeOf, takePicture, visibleSize } from './cameraFrame.web';
import { passOn, type Recording, recordStream } from './cameraRecording.web';
import { errorMonitoring } from './errorMonitoring';
import { readFaces } from './faces.web';
import { useRepeatedScan } from './useRepeatedScan';

/**
 * Photos are large so that the small codes on identity cards can be read. Recordings are small because they
 * may be uploaded over a mobile network.
 */
const sizes = {
  photo: { width: { ideal: 1920 }, height: { ideal: 1080 } },
  video: { width: { ideal: 640 }, height: { ideal: 480 } },
};

/** Opens the camera's stream while the component is mounted. */
function useStream(
  { facing, video = false, onStatus }: CameraProps,
  offerToPick: (isRefused: boolean) => void,
) {
  const [stream, setStream] = useState<MediaStream>();
  const fail = useEffectEvent((error: unknown) => {
    const name = error instanceof DOMException ? error.name : '';
    // `NotReadableError` means that another program uses the camera. After any other error the page can't use
    // a camera at all, so the user is offered to choose a file.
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
async function pickFile(video: boolean): Promise<string | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: [video ? 'videos' : 'images'] });
  return assets?.[0]?.uri;
}

/** Provides the functions with which screens control the camera. */
function useControls(
  { ref, lowVideoQuality = false, onRecordingStart }: CameraProps,
  picture: RefObject<Picture | null>,
  { stream, pickedUri }: { stream?: MediaStream; pickedUri?: string },
) {
  const announceRecording = useEffectEvent(() => onRecordingStart?.());
  useImperativeHandle(ref, () => {
    let recording: Recording | undefined;
    const requirePicture = () => {
      if (!picture.current) throw new Error('The camera shows nothing.');
      return picture.current;
    };
    const getVideo = () => (picture.current instanceof HTMLVideoElement ? picture.current : undefined);
    const instance: CameraInstance = {
      takePictureAsync: async (settings) => takePicture(requirePicture(), settings),
      recordAsync: async () => {
        if (pickedUri) recording = passOn(pickedUri, announceRecording);
        else if (stream) recording = recordStream(stream, lowVideoQuality, announceRecording);
        else throw new Error('The camera shows nothing.');
        return recording.result;
      },
      stopRecording: () => recording?.stop(),
      pausePreview: () => getVideo()?.pause(),
      resumePreview: () => getVideo()?.play(),
    };
    return instance;
  }, [picture, stream, pickedUri, lowVideoQuality]);
}

/** Looks for codes and faces in what the camera shows. */
function useReading(
  { onBarcode, onFaces, onFacesError }: CameraProps,
  picture: RefObject<Picture | null>,
  isReady: boolean,
) {
  const facesFailed = useRef(false);
  useRepeatedScan(isReady && (onBarcode !== undefined || onFaces !== undefined), async (isWanted) => {
    const element = picture.current;
    if (!element || (element instanceof HTMLVideoElement && element.paused)) return;
    if (onBarcode) {
      // The whole frame is read, because a code may extend beyond the visible part.
      const [barcode] = await readBarcodes(draw(element, sizeOf(element))).catch((error) => {
        errorMonitoring.report(error, 'barcode');
        return [];
      });
      if (barcode && isWanted()) onBarcode(barcode);
    }
    if (onFaces) {
      try {
        const faces = await readFaces(draw(element, visibleSize(element)));
        if (isWanted()) onFaces(faces);
      } catch {
        if (isWanted() && !facesFailed.current) onFacesError?.();
        facesFailed.current = true;
      }
    }
  });
}

export const Camera: CameraComponent = (props) => {
  const { facing, torch = false, video = false, style, onStatus } = props;
  const { pickText, refusedText, unreadableText } = props;
  const picture = useRef<Picture>(null);
  const [pickReason, setPickReason] = useState<'refused' | 'none' | 'unreadable'>();
  const [pickedUri, setPickedUri] = useState<string>();
  const [isReady, setReady] = useState(false);

  const stream = useStream(props, (isRefused) => {
    setPickReason(isRefused ? 'refused' : 'none');
    onStatus('PICKING');
  });
  useTorch(stream, torch);
  useControls(props, picture, { stream, pickedUri });
  useReading(props, picture, isReady);

  const handleFirstFrame = () => {
    setReady(true);
    onStatus('READY', hasTorch(stream));
  };
  const attachElement = (element: Picture | null) => {
    picture.current = element;
    if (stream && element instanceof HTMLVideoElement && element.srcObject !== stream)
      element.srcObject = stream;
  };

  // In older browsers the promise never settles if the user closes the file dialog without a choice, so
  // nothing waits for it. Another press opens the dialog again.
  const pick = () => {
    pickFile(video).then((uri) => {
      if (uri) setPickedUri(uri);
    }, offerAnother);
  };
  const offerAnother = () => {
    setPickedUri(undefined);
    setReady(false);
    setPickReason('unreadable');
    onStatus('PICKING');
  };
  if (pickReason && !pickedUri) {
    const notice = { refused: refusedText, unreadable: unreadableText, none: undefined }[pickReason];
    return <FileOffer text={pickText} notice={notice} onPress={pick} style={style} />;
  }
  if (pickedUri && !video) {
    return (
      // A press lets the user choose another file.
      <Pressable role="button" aria-label={pickText} onPress={pick} style={[styles.camera, style]}>
        <img
          ref={attachElement}
          src={pickedUri}
          alt=""
          onLoad={handleFirstFrame}
          onError={offerAnother}
          style={whole}
        />
      </Pressable>
    );
  }
  return (
    <View style={[styles.camera, style]}>
      <video
        ref={attachElement}
        src={pickedUri}
        autoPlay
        playsInline
        muted
        loop
        onLoadedData={handleFirstFrame}
        onError={pickedUri ? offerAnother : undefined}
        style={facing === 'front' && !pickedUri ? mirrored : filling}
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
    <View style={[styles.picking, style]}>
      <View style={styles.pick}>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="MEDIUM"
          text={text}
          testID="btn-camera-pick"
          onPress={onPress}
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

const filling: CSSProperties = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' };
const whole: CSSProperties = { ...filling, objectFit: 'contain' };
const mirrored: CSSProperties = { ...filling, transform: 'scaleX(-1)' };

const styles = StyleSheet.create({
  camera: { flex: 1, overflow: 'hidden' },
  picking: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  /** Fits into the narrowest frame that screens draw around the camera. */
  pick: { width: 220, gap: 16 },
  /** Box behind the notice, which keeps it readable on any background. */
  refused: { padding: 12, borderRadius: 12 },
});
