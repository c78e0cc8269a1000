import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

/** In pixels of the photo. */
export interface CropArea {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/**
 * Crops a photo into a new file, without scaling it. The quality is 0.9 because the difference to 1 isn't
 * visible, while the upload would take three times as long on a slow connection.
 */
export async function cropPhoto(uri: string, area: CropArea): Promise<{ uri: string; base64: string }> {
  const image = await ImageManipulator.manipulate(uri).crop(area).renderAsync();
  const saved = await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.9, base64: true });
  return { uri: saved.uri, base64: saved.base64 ?? '' };
}

/**
 * Creates a smaller copy as PNG, for services that refuse large files. A `scale` of 0.3 leaves 30 % of the
 * width and height.
 */
export async function shrinkPhoto(uri: string, scale: number): Promise<{ uri: string; base64: string }> {
  const original = await ImageManipulator.manipulate(uri).renderAsync();
  const size = { width: Math.round(original.width * scale), height: Math.round(original.height * scale) };
  const smaller = await ImageManipulator.manipulate(original).resize(size).renderAsync();
  const saved = await smaller.saveAsync({ format: SaveFormat.PNG, compress: 0.5, base64: true });
  return { uri: saved.uri, base64: saved.base64 ?? '' };
}
