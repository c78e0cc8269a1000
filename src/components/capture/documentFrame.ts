import type { CropArea } from '@/platform/cameraCrop';

/** Height of the bands with texts and controls above and below the document, as a share of the screen. */
export const BAND = 0.25;

/** The clear window, as shares of the area between the bands. */
export const WINDOW = { x: 0.15, y: 0.05, width: 0.7, height: 0.9 };

/** Returns where the window lies in a photo of the whole screen, in pixels of the photo. */
export function documentArea({ width, height }: { width: number; height: number }): CropArea {
  const middle = 1 - 2 * BAND;
  return {
    originX: Math.round(width * WINDOW.x),
    originY: Math.round(height * (BAND + middle * WINDOW.y)),
    width: Math.round(width * WINDOW.width),
    height: Math.round(height * middle * WINDOW.height),
  };
}
