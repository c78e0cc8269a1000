import type { ScannedBarcode } from './camera.types';
import { openOnce } from './openOnce';

/** `x` and `y`: the middle of the code in the image. */
type LocatedBarcode = ScannedBarcode & { x: number; y: number };
type DetectBarcodes = (image: HTMLCanvasElement) => Promise<LocatedBarcode[]>;

/** The browser's `BarcodeDetector`, which TypeScript's library doesn't declare. */
interface BrowserDetector {
  detect(
    image: HTMLCanvasElement,
  ): Promise<{ format: string; rawValue: string; boundingBox: DOMRectReadOnly }[]>;
}
interface BrowserDetectorClass {
  new (options: { formats: string[] }): BrowserDetector;
  getSupportedFormats(): Promise<string[]>;
}

const FORMATS = ['pdf417', 'qr_code'];

/** Uses the browser's own detector. Returns undefined if there is none for both kinds of codes. */
async function openBrowserDetector(): Promise<DetectBarcodes | undefined> {
  const { BarcodeDetector } = globalThis as { BarcodeDetector?: BrowserDetectorClass };
  if (!BarcodeDetector) return undefined;
  const supportedFormats = await BarcodeDetector.getSupportedFormats();
  if (!FORMATS.every((format) => supportedFormats.includes(format))) return undefined;

  const detector = new BarcodeDetector({ formats: FORMATS });
  return async (image) => {
    const barcodes = await detector.detect(image);
    return barcodes.map(({ format, rawValue, boundingBox }) => ({
      type: format === 'qr_code' ? 'QR' : 'PDF417',
      data: rawValue,
      x: boundingBox.x + boundingBox.width / 2,
      y: boundingBox.y + boundingBox.height / 2,
    }));
  };
}

async function openLibraryDetector(): Promise<DetectBarcodes> {
  const zxing = await import('zxing-wasm/reader');
  // By default the library fetches its engine from a public host. The application serves its own copy.
  const engine = require('zxing-wasm/reader/zxing_reader.wasm');
  zxing.prepareZXingModule({ overrides: { locateFile: () => engine } });
  return async (image) => {
    const pixels = image.getContext('2d')?.getImageData(0, 0, image.width, image.height);
    if (!pixels) return [];
    const barcodes = await zxing.readBarcodes(pixels, { formats: ['PDF417', 'QRCode'] });
    return barcodes
      .filter(({ isValid }) => isValid)
      .map(({ format, text, position: { topLeft, bottomRight } }) => ({
        type: format === 'QRCode' ? 'QR' : 'PDF417',
        data: text,
        x: (topLeft.x + bottomRight.x) / 2,
        y: (topLeft.y + bottomRight.y) / 2,
      }));
  };
}

const openDetector = openOnce(async () => (await openBrowserDetector()) ?? openLibraryDetector());

/**
 * Returns the codes in an image, beginning with the one that is closest to the middle: customers hold the
 * code that they want to scan there.
 */
export async function readBarcodes(image: HTMLCanvasElement): Promise<ScannedBarcode[]> {
  const detectBarcodes = await openDetector();
  const barcodes = await detectBarcodes(image);
  const getDistanceToMiddle = ({ x, y }: LocatedBarcode) =>
    Math.hypot(x - image.width / 2, y - image.height / 2);
  return barcodes.sort((a, b) => getDistanceToMiddle(a) - getDistanceToMiddle(b));
}
