import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

/** In pixels of the photo. */
export interface CropArea {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/**
 * Cuts an area out of a photo into a file of its own, without scaling it. Nobody sees what the last tenth of the quality adds,
 * and a slow line takes three times as long for it.
 */
export async function cropPhoto(uri: string, area: CropArea): Promise<{ uri: string; base64: string }> {
  const picture = await ImageManipulator.manipulate(uri).crop(area).renderAsync();
  const cropped = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.9, base64: true });
  return { uri: cropped.uri, base64: cropped.base64 ?? '' };
}

/** A smaller copy as PNG, for whoever takes no large files. `scale`: 0.3 leaves 30 % of each side. */
export async function shrinkPhoto(uri: string, scale: number): Promise<{ uri: string; base64: string }> {
  const whole = await ImageManipulator.manipulate(uri).renderAsync();
  const size = { width: Math.round(whole.width * scale), height: Math.round(whole.height * scale) };
  const smaller = await ImageManipulator.manipulate(whole).resize(size).renderAsync();
  const saved = await smaller.saveAsync({ format: SaveFormat.PNG, compress: 0.5, base64: true });
  return { uri: saved.uri, base64: saved.base64 ?? '' };
}
