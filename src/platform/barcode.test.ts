import { readBarcodes } from './barcode.web';

test('reads the code in the middle if there are several in front of the camera', async () => {
  const code = (rawValue: string, x: number) => ({
    format: 'qr_code',
    rawValue,
    boundingBox: { x, y: 40, width: 20, height: 20 },
  });
  class BarcodeDetector {
    static getSupportedFormats = async () => ['pdf417', 'qr_code'];
    detect = async () => [code('before', 0), code('meant', 45), code('behind', 80)];
  }
  Object.assign(globalThis, { BarcodeDetector });
  const [read] = await readBarcodes({ width: 100, height: 100 } as HTMLCanvasElement);
  expect(read?.data).toBe('meant');
});
