import { photoRules } from '@/lib/core/basics';
import { validatePhoto } from '@/lib/core/validators';
import type { Photo as CameraPhoto } from '@/platform/camera.types';
import { shrinkPhoto } from '@/platform/cameraCrop';
import { discardPhoto } from '@/platform/discardPhoto';

/** A photo on its way to the identity service. */
export interface Photo extends Pick<CameraPhoto, 'uri' | 'base64'> {
  path?: string;
  /** Bytes. */
  size?: number;
}

/** Kinds of pictures without a name of their own, such as those of a page, are the camera's. */
const extensionOf = (uri: string): string => /\.(\w+)$/.exec(uri)?.[1] ?? 'jpeg';

/** The photo as a data address under its key, or with `raw` its content alone. */
const createImgData = (key: string, uri: string, base64 = '', raw = false): Record<string, string> => ({
  [key]: raw ? base64 : `data:image/${extensionOf(uri)};base64,${base64}`,
});

const SHRUNK_TO = 0.3;

/** What the identity service is sent: a photo that it would find too large is made smaller first. */
export async function preparePhoto(photo: Photo, key: string): Promise<Record<string, string>> {
  const { MAX_PHOTO_MB_SIZE, EXTENSIONS_ALLOWED, PHOTO_EXTENSION_ERROR, PHOTO_SIZE_ERROR } = photoRules;
  const verdict = validatePhoto<string>(
    photo,
    MAX_PHOTO_MB_SIZE,
    EXTENSIONS_ALLOWED,
    PHOTO_EXTENSION_ERROR,
    PHOTO_SIZE_ERROR,
  );
  if (verdict !== PHOTO_SIZE_ERROR) return createImgData(key, photo.uri, photo.base64);
  const shrunk = await shrinkPhoto(photo.uri, SHRUNK_TO);
  discardPhoto(shrunk.uri);
  return createImgData(key, `${key}.png`, shrunk.base64);
}

/** How many bytes a text in Base64 stands for. */
export const bytesIn = (base64 = ''): number => Math.floor((base64.length * 3) / 4);
