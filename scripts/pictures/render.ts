import { Resvg } from '@resvg/resvg-js';
import type { ReactElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import UPNG from 'upng-js';

export function svgText(element: ReactElement): string {
  return renderToStaticMarkup(element).replace('<svg ', '<svg xmlns="http://www.w3.org/2000/svg" ');
}

/**
 * Renders a PNG of `width` pixels with at most 256 colours, which has a fifth of the size without a visible
 * difference.
 */
export function png(svg: string, width: number): Buffer {
  const image = UPNG.decode(
    new Uint8Array(new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng()).buffer,
  );
  return Buffer.from(UPNG.encode(UPNG.toRGBA8(image), image.width, image.height, 256));
}
