import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

/** In pixels of the photo. */
export interface CropArea {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/** Cuts an area out of a photo into a file of its own, without scaling it. */
export async function cropPhoto(uri: string, area: CropArea): Promise<{ uri: string; base64: string }> {
  const picture = await ImageManipulator.manipulate(uri).crop(area).renderAsync();
  const cropped = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 1, base64: true });
  return { uri: cropped.uri, base64: cropped.base64 ?? '' };
}
