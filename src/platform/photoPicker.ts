import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { launchImageLibraryAsync } from 'expo-image-picker';

export interface PickedPhoto {
  path: string;
  /** Name of the file in the library, if it has one. */
  filename?: string;
  mime: 'image/jpeg';
  /** The content in Base64. */
  data: string;
  width: number;
  height: number;
}

export class NothingChosen extends Error {}

/**
 * Lets the user choose a photo of any format from the library, and scales it down to `width`. Scaling takes a
 * moment after `onChosen`. Rejects with `NothingChosen` if the user cancels, and with another error if the
 * file isn't a photo. In older browsers the promise never settles if the user cancels.
 */
export async function pickPhoto({
  width: wanted,
  onChosen,
}: {
  width: number;
  onChosen?: () => void;
}): Promise<PickedPhoto> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const [selected] = assets ?? [];
  if (!selected) throw new NothingChosen();
  onChosen?.();

  // The photo is scaled down while it is loaded, because a current phone's photo in full size may not fit
  // into its memory.
  const picture = await ImageManipulator.manipulate(selected.uri, { maxWidth: wanted }).renderAsync();
  const { uri, width, height, base64 } = await picture.saveAsync({
    format: SaveFormat.JPEG,
    compress: 0.8,
    base64: true,
  });
  return {
    path: uri,
    filename: selected.fileName ?? undefined,
    mime: 'image/jpeg',
    data: base64 ?? '',
    width,
    height,
  };
}
