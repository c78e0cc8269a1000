import { NorvelaButton } from '@zelto/norvela';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { type CSSProperties, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readBarcodes } from './barcode.web';
import type { CameraComponent, CameraInstance, CameraProps, PhotoSettings, Video } from './camera.types';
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

function drawFrame(picture: Picture): HTMLCanvasElement {
  const isVideo = picture instanceof HTMLVideoElement;
  const canvas = document.createElement('canvas');
  canvas.width = isVideo ? picture.videoWidth : picture.naturalWidth;
  canvas.height = isVideo ? picture.videoHeight : picture.naturalHeight;
  canvas.getContext('2d', { willReadFrequently: true })?.drawImage(picture, 0, 0);
  return canvas;
}

function takePicture(picture: Picture, { quality = 1, base64 = false }: PhotoSettings = {}) {
  const canvas = drawFrame(picture);
  const uri = canvas.toDataURL('image/jpeg', quality);
  const { width, height } = canvas;
  return { uri, width, height, ...(base64 && { base64: uri.slice(uri.indexOf(',') + 1) }) };
}

/** The stream of the computer's camera, for as long as the component shows. */
function useStream({ facing, video = false, onStatus }: CameraProps, offerToPick: () => void) {
  const [stream, setStream] = useState<MediaStream>();
  const fail = useEffectEvent((error: unknown) => {
    // Another program has it. In every other case there is none for this page.
    if (error instanceof DOMException && error.name === 'NotReadableError') onStatus('FAILED');
    else offerToPick();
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
        video: { facingMode: facing === 'front' ? 'user' : 'environment', ...sizes[video ? 'video' : 'photo'] },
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

/** Not every browser's camera has a light, nor lets a page switch it. */
function useTorch(stream: MediaStream | undefined, torch: boolean) {
  useEffect(() => {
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
  return { result, stop: () => recorder.stop() };
}

/** A film that the user has chosen counts as recorded when the recording would end. */
function passOn(uri: string, onStart: () => void): Recording {
  const { promise, resolve } = Promise.withResolvers<Video>();
  onStart();
  return { result: promise, stop: () => resolve({ uri }) };
}

export const Camera: CameraComponent = (props) => {
  const { ref, facing, torch = false, video = false, lowVideoQuality = false, pickText, style } = props;
  const { onStatus, onRecordingStart, onBarcode, onFaces, onFacesError } = props;
  const picture = useRef<Picture>(null);
  const recording = useRef<Recording>(undefined);
  const facesFailed = useRef(false);
  const [view, setView] = useState<'live' | 'picking' | 'picked'>('live');
  const [pickedUri, setPickedUri] = useState('');
  const [isReady, setReady] = useState(false);

  const stream = useStream(props, () => {
    setView('picking');
    onStatus('PICKING');
  });
  useTorch(stream, torch);

  const pick = async () => {
    const { assets } = await launchImageLibraryAsync({ mediaTypes: [video ? 'videos' : 'images'] });
    const [file] = assets ?? [];
    if (!file) return;
    setPickedUri(file.uri);
    setView('picked');
  };
  const showFirstFrame = () => {
    setReady(true);
    onStatus('READY');
  };
