import { memo } from 'react';
import { View } from 'react-native';
import Svg, { Path, type SvgProps, SvgUri } from 'react-native-svg';
import { LazyFallbackContext, lazyExtra } from '../scripts/lazyComponent';
import { icons } from './icons';
import { type IllustrationName, illustrationNames } from './illustrationNames';

/** Illustrations are large and rarely on the first screen, so they are loaded when one is first shown. */
const Illustration = lazyExtra(() => import('./Illustration'));

const ICON_VIEW_BOX = '0 -960 960 960';
const ICON_SIZE = 24;

export type NorvelaSvgName = keyof typeof icons | IllustrationName;

export interface NorvelaSvgProps extends Omit<SvgProps, 'color' | 'width' | 'height'> {
  name?: NorvelaSvgName;
  /** URL of a remote SVG document. It takes precedence over `name`. */
  uri?: string;
  width?: number;
  height?: number;
  color?: { fill?: string; stroke?: string };
}

const isIcon = (name: string): name is keyof typeof icons => Object.hasOwn(icons, name);
const isIllustration = (name: string) =>
  illustrationNames.some((illustrationName) => illustrationName === name);

export const NorvelaSvg = memo(function NorvelaSvg({
  name,
  uri,
  width,
  height,
  color,
  ...rest
}: NorvelaSvgProps) {
  const svgProps = {
    // Left out if undefined, because they would otherwise override the default size of an illustration.
    ...(width ? { width } : undefined),
    ...(height ? { height } : undefined),
    vectorEffect: 'non-scaling-stroke',
    fill: color?.fill ?? 'none',
    stroke: color?.stroke ?? 'none',
    role: 'img',
    // An icon without a label only decorates the text beside it, so it is hidden from screen readers.
    'aria-hidden': !rest.accessibilityLabel && !rest['aria-label'],
    ...rest,
  } as const;

  if (uri) return <SvgUri uri={uri} {...svgProps} />;
  if (!name) return null;
  if (isIcon(name)) {
    return (
      <Svg viewBox={ICON_VIEW_BOX} {...svgProps} width={width || ICON_SIZE} height={height || ICON_SIZE}>
        <Path d={icons[name]} />
      </Svg>
    );
  }
  if (!isIllustration(name)) return null;
  return (
    <LazyFallbackContext value={<View style={{ width, height }} />}>
      <Illustration name={name} {...svgProps} />
    </LazyFallbackContext>
  );
});
