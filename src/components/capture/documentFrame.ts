import type { CropArea } from '@/platform/cameraCrop';

/** Bands for texts and controls lie above and below the part of the screen that shows the document. */
export const BAND = 0.25;

/** The clear window in that part, as shares of its size. */
export const WINDOW = { x: 0.15, y: 0.05, width: 0.7, height: 0.9 };

/** The window's place on a photo of the whole screen, in pixels of the photo. */
export function documentArea({ width, height }: { width: number; height: number }): CropArea {
  const middle = 1 - 2 * BAND;
  return {
    originX: Math.round(width * WINDOW.x),
    originY: Math.round(height * (BAND + middle * WINDOW.y)),
    width: Math.round(width * WINDOW.width),
    height: Math.round(height * middle * WINDOW.height),
  };
}
