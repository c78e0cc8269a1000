import type { Photo, PhotoSettings } from './camera.types';

/** The element that shows the camera's video, or the file that the user chose instead. */
export type Picture = HTMLVideoElement | HTMLImageElement;

/**
 * The size of most phones' photos. Larger pictures block the page for minutes, some browsers draw nothing,
 * and no service accepts the resulting file.
 */
const MAX_PIXELS = 12_500_000;

export function sizeOf(picture: Picture) {
  if (picture instanceof HTMLVideoElement) return { width: picture.videoWidth, height: picture.videoHeight };
  const { naturalWidth, naturalHeight } = picture;
  const scale = Math.min(1, Math.sqrt(MAX_PIXELS / (naturalWidth * naturalHeight)));
  return { width: Math.round(naturalWidth * scale), height: Math.round(naturalHeight * scale) };
}

export function draw(
  picture: Picture,
  { width, height }: { width: number; height: number },
): HTMLCanvasElement {
  const fullSize = sizeOf(picture);
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d', { willReadFrequently: true });
  const [left, top] = [(width - fullSize.width) / 2, (height - fullSize.height) / 2];
  context?.drawImage(picture, left, top, fullSize.width, fullSize.height);
  return canvas;
}

/**
 * Returns the size of the part that the user sees. A video is cropped to the shape of its element, and a
 * photo must show the same part.
 */
export function visibleSize(picture: Picture) {
  const { width, height } = sizeOf(picture);
  if (!(picture instanceof HTMLVideoElement)) return { width, height };
  const aspectRatio = picture.clientWidth / picture.clientHeight;
  return {
    width: Math.round(Math.min(width, height * aspectRatio)),
    height: Math.round(Math.min(height, width / aspectRatio)),
  };
}

export function takePicture(picture: Picture, { quality = 1, base64 = false }: PhotoSettings = {}): Photo {
  const size = visibleSize(picture);
  const uri = draw(picture, size).toDataURL('image/jpeg', quality);
  return {
    uri,
    ...size,
    ...(base64 && { base64: uri.slice(uri.indexOf(',') + 1) }),
    ...(picture instanceof HTMLImageElement && { isSelected: true }),
  };
}
