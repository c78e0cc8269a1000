import type { BarcodeRead } from './camera.types';
import { openOnce } from './openOnce';

type ReadBarcodes = (picture: HTMLCanvasElement) => Promise<BarcodeRead[]>;

interface PlatformDetector {
  detect(picture: HTMLCanvasElement): Promise<{ format: string; rawValue: string }[]>;
}
interface PlatformDetectorClass {
  new (options: { formats: string[] }): PlatformDetector;
  getSupportedFormats(): Promise<string[]>;
}

const FORMATS = ['pdf417', 'qr_code'];

/** Some browsers read codes themselves, but not all of these read both kinds. */
async function platformReader(): Promise<ReadBarcodes | undefined> {
  const { BarcodeDetector } = globalThis as { BarcodeDetector?: PlatformDetectorClass };
  const supported = (await BarcodeDetector?.getSupportedFormats()) ?? [];
  if (!BarcodeDetector || !FORMATS.every((format) => supported.includes(format))) return undefined;
  const detector = new BarcodeDetector({ formats: FORMATS });
  return async (picture) =>
    (await detector.detect(picture)).map(({ format, rawValue }) => ({
      type: format === 'qr_code' ? 'QR' : 'PDF417',
      data: rawValue,
    }));
}

async function ownReader(): Promise<ReadBarcodes> {
  const zxing = await import('zxing-wasm/reader');
  // It would fetch its engine from a public host; the application serves its own copy.
  zxing.prepareZXingModule({ overrides: { locateFile: () => '/zxing_reader.wasm' } });
  return async (picture) => {
    const pixels = picture.getContext('2d')?.getImageData(0, 0, picture.width, picture.height);
    const found = pixels ? await zxing.readBarcodes(pixels, { formats: ['PDF417', 'QRCode'] }) : [];
    return found
      .filter(({ isValid }) => isValid)
      .map(({ format, text }) => ({ type: format === 'QRCode' ? 'QR' : 'PDF417', data: text }));
  };
}

const openReader = openOnce(async () => (await platformReader()) ?? ownReader());

export const readBarcodes: ReadBarcodes = async (picture) => (await openReader())(picture);
