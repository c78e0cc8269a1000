import type { CropArea } from '@/platform/cameraCrop';

/** Height of the bands with texts and controls above and below the document, as a share of the screen. */
export const BAND_HEIGHT = 0.25;

/** The clear window, as shares of the area between the bands. */
export const DOCUMENT_WINDOW = { x: 0.15, y: 0.05, width: 0.7, height: 0.9 };

/**
 * Returns the area of the clear window in a photo of the whole screen, in pixels of the photo. Android's photos
 * show more than the screen, so there the area also contains what lies beside the window.
 */
export function getDocumentArea({ width, height }: { width: number; height: number }): CropArea {
  const heightBetweenBands = 1 - 2 * BAND_HEIGHT;
  return {
    originX: Math.round(width * DOCUMENT_WINDOW.x),
    originY: Math.round(height * (BAND_HEIGHT + heightBetweenBands * DOCUMENT_WINDOW.y)),
    width: Math.round(width * DOCUMENT_WINDOW.width),
    height: Math.round(height * heightBetweenBands * DOCUMENT_WINDOW.height),
  };
}
