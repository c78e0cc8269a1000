import type { Photo, PhotoSettings } from './camera.types';

/** The element that shows the camera's video, or the file that the user chose instead. */
export type PreviewElement = HTMLVideoElement | HTMLImageElement;

/**
 * The size of most phones' photos. Larger images block the page for minutes, some browsers draw nothing, and
 * no service accepts the resulting file.
 */
const MAX_PIXELS = 12_500_000;

/** Returns the size of the video, or of the file, which is scaled down if it is too large. */
export function getFrameSize(preview: PreviewElement) {
  if (preview instanceof HTMLVideoElement) return { width: preview.videoWidth, height: preview.videoHeight };
  const { naturalWidth, naturalHeight } = preview;
  const scale = Math.min(1, Math.sqrt(MAX_PIXELS / (naturalWidth * naturalHeight)));
  return { width: Math.round(naturalWidth * scale), height: Math.round(naturalHeight * scale) };
}

/** Draws the middle of the preview, cropped to the given size. */
export function drawFrame(
  preview: PreviewElement,
  { width, height }: { width: number; height: number },
): HTMLCanvasElement {
  const fullSize = getFrameSize(preview);
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d', { willReadFrequently: true });
  const left = (width - fullSize.width) / 2;
  const top = (height - fullSize.height) / 2;
  context?.drawImage(preview, left, top, fullSize.width, fullSize.height);
  return canvas;
}

/**
 * Returns the size of the part that the user sees. A video is cropped to the shape of its element, and a
 * photo must show the same part.
 */
export function getVisibleSize(preview: PreviewElement) {
  const { width, height } = getFrameSize(preview);
  if (!(preview instanceof HTMLVideoElement)) return { width, height };
  const aspectRatio = preview.clientWidth / preview.clientHeight;
  return {
    width: Math.round(Math.min(width, height * aspectRatio)),
    height: Math.round(Math.min(height, width / aspectRatio)),
  };
}

export function takePhoto(
  preview: PreviewElement,
  { quality = 1, base64 = false }: PhotoSettings = {},
): Photo {
  const size = getVisibleSize(preview);
  const uri = drawFrame(preview, size).toDataURL('image/jpeg', quality);
  return {
    uri,
    ...size,
    ...(base64 && { base64: uri.slice(uri.indexOf(',') + 1) }),
    ...(preview instanceof HTMLImageElement && { isFromFile: true }),
  };
}
