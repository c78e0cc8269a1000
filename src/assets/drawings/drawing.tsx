import type { ReactNode } from 'react';
import type { ColorValue } from 'react-native';
import Svg, { Path, type SvgProps } from 'react-native-svg';
import { gray } from './palette';

export type Drawing = (props: SvgProps) => ReactNode;

/** Creates an illustration with a default size and fixed colours: `fill` and `stroke` are ignored. */
export function illustration(width: number, height: number, art: () => ReactNode): Drawing {
  return ({ fill, stroke, ...props }) => (
    <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} {...props}>
      {art()}
    </Svg>
  );
}

/**
 * Creates a drawing in one colour: `stroke` if it is given, else `fill`, else `color`. Some callers set
 * `fill` and others `stroke`; `'none'` is ignored.
 */
export function tinted(
  width: number,
  height: number,
  color: string,
  art: (color: ColorValue) => ReactNode,
  viewBox = `0 0 ${width} ${height}`,
): Drawing {
  return ({ fill, stroke, ...props }) => (
    <Svg width={width} height={height} viewBox={viewBox} {...props}>
      {art([stroke, fill].find((given) => given && given !== 'none') ?? color)}
    </Svg>
  );
}

/** Creates an icon from an outline of Material Symbols (Rounded), on the grid of that icon set. */
export function icon(outline: string, color: string = gray[600], size = 24): Drawing {
  return tinted(size, size, color, (fill) => <Path d={outline} fill={fill} />, '0 -960 960 960');
}
