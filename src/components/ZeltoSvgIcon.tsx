import type { SvgProps } from 'react-native-svg';
import { type IconSetName, iconSet } from '@/assets/drawings/iconSet';

interface ZeltoSvgIconProps extends Omit<SvgProps, 'color' | 'width' | 'height'> {
  /** Some names depend on data from the back end. A name that the set doesn't have draws nothing. */
  name: IconSetName | (string & {});
  /** If it is undefined or 0, the drawing keeps its own size. */
  width?: number | string;
  height?: number | string;
  color?: { fill?: string; stroke?: string };
}

const isInSet = (name: string): name is IconSetName => Object.hasOwn(iconSet, name);

/** Draws an icon of the application's own set. Other properties, such as `stroke`, override `color`. */
export function ZeltoSvgIcon({ name, width, height, color, ...svgProps }: ZeltoSvgIconProps) {
  if (!isInSet(name)) return null;
  const Drawing = iconSet[name];
  return (
    <Drawing
      {...(width ? { width } : undefined)}
      {...(height ? { height } : undefined)}
      fill={color?.fill ?? 'none'}
      stroke={color?.stroke ?? 'none'}
      {...svgProps}
    />
  );
}
