import { photoRules, validatePhoto } from '@/lib/core/formValidators';
import type { Photo as CameraPhoto } from '@/platform/camera.types';
import { shrinkPhoto } from '@/platform/cameraCrop';
import { discardPhoto } from '@/platform/discardPhoto';

/** A photo to send to the identity service. */
export interface Photo extends Pick<CameraPhoto, 'uri' | 'base64'> {
  path?: string;
  /** Bytes. */
  size?: number;
}

/** Returns a photo's file extension. In a browser the URI is a data URL without one, and the photo a JPEG. */
const getExtension = (uri: string): string => /\.(\w+)$/.exec(uri)?.[1] ?? 'jpeg';

/** Returns the photo as a data URL under its key, or only its Base64 content if `raw` is true. */
const createImgData = (key: string, uri: string, base64 = '', raw = false): Record<string, string> => ({
  [key]: raw ? base64 : `data:image/${getExtension(uri)};base64,${base64}`,
});

const SHRINK_SCALE = 0.3;

/** Returns the request body for a photo. Photos too large for the identity service are shrunk first. */
export async function preparePhoto(photo: Photo, key: string): Promise<Record<string, string>> {
  const { MAX_PHOTO_MB_SIZE, EXTENSIONS_ALLOWED, PHOTO_EXTENSION_ERROR, PHOTO_SIZE_ERROR } = photoRules;
  const photoError = validatePhoto<string>(
    photo,
    MAX_PHOTO_MB_SIZE,
    EXTENSIONS_ALLOWED,
    PHOTO_EXTENSION_ERROR,
    PHOTO_SIZE_ERROR,
  );
  if (photoError !== PHOTO_SIZE_ERROR) return createImgData(key, photo.uri, photo.base64);
  const shrunkPhoto = await shrinkPhoto(photo.uri, SHRINK_SCALE);
  discardPhoto(shrunkPhoto.uri);
  // `shrinkPhoto` converts the photo to PNG.
  return createImgData(key, `${key}.png`, shrunkPhoto.base64);
}

/** Returns the number of bytes that a Base64 text encodes. */
export const getByteCount = (base64 = ''): number => Math.floor((base64.length * 3) / 4);
