import type { Photo, PhotoSettings } from './camera.types';

/** What the browser's camera shows: its own film, or a picture from a file. */
export type Picture = HTMLVideoElement | HTMLImageElement;

/**
 * As many as most phones photograph. Of larger files pages stand still for minutes, some browsers draw nothing, and nobody takes
 * what comes out.
 */
const MOST_PIXELS = 12_500_000;

export function sizeOf(picture: Picture) {
  if (picture instanceof HTMLVideoElement) return { width: picture.videoWidth, height: picture.videoHeight };
  const { naturalWidth, naturalHeight } = picture;
  const scale = Math.min(1, Math.sqrt(MOST_PIXELS / (naturalWidth * naturalHeight)));
  return { width: Math.round(naturalWidth * scale), height: Math.round(naturalHeight * scale) };
}

export function draw(
  picture: Picture,
  { width, height }: { width: number; height: number },
): HTMLCanvasElement {
  const whole = sizeOf(picture);
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d', { willReadFrequently: true });
  const [left, top] = [(width - whole.width) / 2, (height - whole.height) / 2];
  context?.drawImage(picture, left, top, whole.width, whole.height);
  return canvas;
}

/** The page cuts off what doesn't fit the shape of its element; a photo shows what the user has seen. */
export function visibleSize(picture: Picture) {
  const { width, height } = sizeOf(picture);
  if (!(picture instanceof HTMLVideoElement)) return { width, height };
  const shape = picture.clientWidth / picture.clientHeight;
  return {
    width: Math.round(Math.min(width, height * shape)),
    height: Math.round(Math.min(height, width / shape)),
  };
}

export function takePicture(picture: Picture, { quality = 1, base64 = false }: PhotoSettings = {}): Photo {
  const size = visibleSize(picture);
  const uri = draw(picture, size).toDataURL('image/jpeg', quality);
  return {
    uri,
    ...size,
    ...(base64 && { base64: uri.slice(uri.indexOf(',') + 1) }),
    ...(picture instanceof HTMLImageElement && { isChosen: true }),
  };
}
