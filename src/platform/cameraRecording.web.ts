import type { Video } from './camera.types';

const LOW_BIT_RATE = 1_000_000;

export interface Recording {
  result: Promise<Video>;
  stop: () => void;
}

export function recordStream(stream: MediaStream, lowVideoQuality: boolean, onStart: () => void): Recording {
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
  const stop = () => {
    // The recorder has already stopped if the camera was unplugged.
    if (recorder.state !== 'inactive') recorder.stop();
  };
  return { result, stop };
}

/** Treats a video that the user chose as a recording, which resolves when the caller stops it. */
export function simulateRecording(uri: string, onStart: () => void): Recording {
  let stop = () => {};
  const result = new Promise<Video>((resolve) => {
    stop = () => resolve({ uri });
  });
  onStart();
  return { result, stop };
}
