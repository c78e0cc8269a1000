import type { ReactNode } from 'react';
import type { ColorValue } from 'react-native';
import Svg, { Path, type SvgProps } from 'react-native-svg';
import { gray } from './palette';

export type Drawing = (props: SvgProps) => ReactNode;

/** An illustration of a size of its own. It keeps its colours, whatever `fill` and `stroke` it is given. */
export function illustration(width: number, height: number, art: () => ReactNode): Drawing {
  return ({ fill, stroke, ...props }) => (
    <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} {...props}>
      {art()}
    </Svg>
  );
}

/**
 * A drawing in one colour. Some places colour it by `fill`, others by `stroke`: whichever is given counts,
 * else it has its own colour.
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

/** An icon whose outline comes from Material Symbols (Rounded) and lies on their grid. */
export function icon(outline: string, color: string = gray[600], size = 24): Drawing {
  return tinted(size, size, color, (fill) => <Path d={outline} fill={fill} />, '0 -960 960 960');
}
