import { readFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { Barcode } from './Barcode';
import { QrCode } from './QrCode';

const INVOICE = `lnbc2500u1pvjluezpp5${'qqqsyqcyq5rqwzqf'.repeat(20)}`;
const PIX =
  '00020126330014br.gov.bcb.pix0111123456789015204000053039865802BR5909Padaria São6009SAO PAULO62070503***63041D3D';

beforeAll(() => {
  const engine = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(engine).buffer } });
});

interface Drawn {
  props: Record<string, unknown>;
  children: Drawn[];
}

/**
 * Draws the code and the logo on a white background, and reads the picture with zxing-wasm, as the
 * application's scanner does in browsers without a reader of their own.
 */
async function scan(width: number, height: number, logo = '') {
  const { props, children } = screen.getByRole('img', { name: 'Code' }).children[0] as unknown as Drawn;
  const path = children[0]?.children.at(-1)?.props.d;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <svg viewBox="0 0 ${props.vbWidth} ${props.vbHeight}" preserveAspectRatio="none"><path d="${path}"/></svg>
    ${logo}</svg>`;
  const image = new Resvg(svg, { background: 'white' }).render().asPng();
  const barcodes = await readBarcodes(image, { formats: ['QRCode', 'Code128'] });
  return barcodes.map(({ format, text }) => [format, text]);
}

test.each([
  ['an address', 'bitcoin:bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq?amount=0.5', 200],
  ['a payment with an accent', PIX, 200],
  ['a long invoice', INVOICE, 300],
])('a QR code of %s can be scanned, with and without a logo', async (_what, text, size) => {
  const { rerender } = await render(<QrCode text={text} size={size} label="Code" />);
  expect(await scan(size, size)).toEqual([['QRCode', text]]);
  await rerender(<QrCode text={text} size={size} label="Code" logo={<View />} />);
  const disc = `<circle cx="${size / 2}" cy="${size / 2}" r="32.5" fill="orange"/>`;
  expect(await scan(size, size, disc)).toEqual([['QRCode', text]]);
});

test.each(['4410055512340099887766', 'PC-99 1234/A', 'PAYCASH-441005551234009-ARS'])(
  'the barcode of %s can be scanned',
  async (text) => {
    await render(<Barcode text={text} label="Code" />);
    expect(await scan(720, 80)).toEqual([['Code128', text]]);
  },
);
