import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { Circle, G, Path } from 'react-native-svg';
import { tint } from '../../src/assets/drawings/palette';
import { type Picture, picture } from './picture';

const require = createRequire(import.meta.url);

interface GlyphProps {
  /** File name in Material Symbols Rounded, for example `home` or `home-fill`. */
  name: string;
  fill?: string;
  x?: number;
  y?: number;
  size?: number;
}

/** A Material Symbol, centred on (x, y). */
export function Glyph({ name, fill = tint, x = 0, y = 0, size = 24 }: GlyphProps) {
  const file = require.resolve(`@material-symbols/svg-400/rounded/${name}.svg`);
  const outline = /<path d="([^"]+)"/.exec(readFileSync(file, 'utf8'))?.[1];
  return (
    <G transform={`translate(${x} ${y}) scale(${size / 960}) translate(-480 480)`}>
      <Path d={outline} fill={fill} />
    </G>
  );
}

export function symbol(name: string, fill: string = tint, size = 24): Picture {
  return picture(size, size, <Glyph name={name} fill={fill} x={size / 2} y={size / 2} size={size} />);
}

/** A symbol on a tinted disc of 48 points. */
export function disc(name: string, fill: string = tint): Picture {
  return picture(
    48,
    48,
    <>
      <Circle cx={24} cy={24} r={24} fill={fill} opacity={0.16} />
      <Glyph name={name} fill={fill} x={24} y={24} size={26} />
    </>,
  );
}
