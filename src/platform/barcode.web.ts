import type { BarcodeRead } from './camera.types';
import { openOnce } from './openOnce';

/** `x` and `y`: the middle of the code in the picture. */
type SeenBarcode = BarcodeRead & { x: number; y: number };
type SeeBarcodes = (picture: HTMLCanvasElement) => Promise<SeenBarcode[]>;

interface PlatformDetector {
  detect(
    picture: HTMLCanvasElement,
  ): Promise<{ format: string; rawValue: string; boundingBox: DOMRectReadOnly }[]>;
}
interface PlatformDetectorClass {
  new (options: { formats: string[] }): PlatformDetector;
  getSupportedFormats(): Promise<string[]>;
}

const FORMATS = ['pdf417', 'qr_code'];

/** Returns the browser's own reader; undefined if it has none that reads both kinds of codes. */
async function platformReader(): Promise<SeeBarcodes | undefined> {
  const { BarcodeDetector } = globalThis as { BarcodeDetector?: PlatformDetectorClass };
  const supported = (await BarcodeDetector?.getSupportedFormats()) ?? [];
  if (!BarcodeDetector || !FORMATS.every((format) => supported.includes(format))) return undefined;
  const detector = new BarcodeDetector({ formats: FORMATS });
  return async (picture) =>
    (await detector.detect(picture)).map(({ format, rawValue, boundingBox: box }) => ({
      type: format === 'qr_code' ? 'QR' : 'PDF417',
      data: rawValue,
      x: box.x + box.width / 2,
      y: box.y + box.height / 2,
    }));
}

async function ownReader(): Promise<SeeBarcodes> {
  const zxing = await import('zxing-wasm/reader');
  // By default the library fetches its engine from a public host. The application serves its own copy.
  zxing.prepareZXingModule({ overrides: { locateFile: () => '/zxing_reader.wasm' } });
  return async (picture) => {
    const pixels = picture.getContext('2d')?.getImageData(0, 0, picture.width, picture.height);
    const found = pixels ? await zxing.readBarcodes(pixels, { formats: ['PDF417', 'QRCode'] }) : [];
    return found
      .filter(({ isValid }) => isValid)
      .map(({ format, text, position: { topLeft, bottomRight } }) => ({
        type: format === 'QRCode' ? 'QR' : 'PDF417',
        data: text,
        x: (topLeft.x + bottomRight.x) / 2,
        y: (topLeft.y + bottomRight.y) / 2,
      }));
  };
}

const openReader = openOnce(async () => (await platformReader()) ?? ownReader());

/**
 * Returns the codes in a picture. If there are several, the one in the middle comes first, because customers
 * hold the code that they mean there.
 */
export async function readBarcodes(picture: HTMLCanvasElement): Promise<BarcodeRead[]> {
  const seen = await (await openReader())(picture);
  const distance = ({ x, y }: SeenBarcode) => Math.hypot(x - picture.width / 2, y - picture.height / 2);
  return seen.sort((one, other) => distance(one) - distance(other));
}
