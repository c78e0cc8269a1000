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

export class PickerCancelledError extends Error {}

/**
 * Lets the user choose a photo of any format from the library, and scales it down to `width`. Scaling takes a
 * moment after `onChosen`. Rejects with `PickerCancelledError` if the user cancels, and with another error if the
 * file isn't a photo. In older browsers the promise never settles if the user cancels.
 */
export async function pickPhoto({
  width: maxWidth,
  onChosen,
}: {
  width: number;
  onChosen?: () => void;
}): Promise<PickedPhoto> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const [selectedPhoto] = assets ?? [];
  if (!selectedPhoto) throw new PickerCancelledError();
  onChosen?.();

  // The photo is scaled down while it is loaded, because a current phone's photo in full size may not fit
  // into its memory.
  const image = await ImageManipulator.manipulate(selectedPhoto.uri, { maxWidth }).renderAsync();
  const { uri, width, height, base64 } = await image.saveAsync({
    format: SaveFormat.JPEG,
    compress: 0.8,
    base64: true,
  });
  return {
    path: uri,
    filename: selectedPhoto.fileName ?? undefined,
    mime: 'image/jpeg',
    data: base64 ?? '',
    width,
    height,
  };
}
