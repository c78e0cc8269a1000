import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { launchImageLibraryAsync } from 'expo-image-picker';

export interface PickedPhoto {
  path: string;
  /** Its name in the library, where it has one. */
  filename?: string;
  mime: 'image/jpeg';
  /** The content in Base64. */
  data: string;
  width: number;
  height: number;
}

export class NothingChosen extends Error {}

/**
 * Lets the user choose one photo of the library, whatever its format; `width` makes it smaller, which takes a moment after
 * `onChosen`. Rejects with `NothingChosen` when the user returns without one, and with another error when the file is no
 * photo. Older browsers say nothing of a user who returns without one.
 */
export async function pickPhoto({
  width: wanted,
  onChosen,
}: {
  width: number;
  onChosen?: () => void;
}): Promise<PickedPhoto> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const [chosen] = assets ?? [];
  if (!chosen) throw new NothingChosen();
  onChosen?.();

  // A whole photo of today's phones can be more than their memory holds.
  const picture = await ImageManipulator.manipulate(chosen.uri, { maxWidth: wanted }).renderAsync();
  const { uri, width, height, base64 } = await picture.saveAsync({
    format: SaveFormat.JPEG,
    compress: 0.8,
    base64: true,
  });
  return {
    path: uri,
    filename: chosen.fileName ?? undefined,
    mime: 'image/jpeg',
    data: base64 ?? '',
    width,
    height,
  };
}
