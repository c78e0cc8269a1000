import type { AnimationObject, LottieViewProps } from 'lottie-react-native';
import type { ReactNode } from 'react';
import { View } from 'react-native';

// The parts of a Lottie document that this player uses. Their short names are those of the Lottie format.

type Tangent = { x: number | number[]; y: number | number[] };
interface Keyframe {
  /** The time, in frames. */
  t: number;
  /** The value at this time. */
  s: number[];
  /** The easing from this keyframe (`o`) to the next one (`i`). */
  o?: Tangent;
  i?: Tangent;
}
interface Property {
  /** 1 if the property is animated. `k` then has its keyframes, otherwise its value. */
  a: number;
  k: number | number[] | Keyframe[];
}
interface Layer {
  /** The layer's name. */
  nm: string;
  /** The id of the image that the layer shows. */
  refId?: string;
  /** Position, anchor point, rotation and opacity. */
  ks: { p: Property; a: Property; r: Property; o: Property };
  /** Groups of shapes, each with its items. */
  shapes?: { it: Record<string, Property | undefined>[] }[];
}

const LINEAR = '0 0 1 1';
const isAnimated = (property: Property): property is { a: 1; k: Keyframe[] } => property.a === 1;
const getStaticValue = ({ k }: Property) => [k].flat() as number[];
const getFirst = (value: number | number[]) => [value].flat()[0];

/** Returns the easing to the next keyframe in the format of SVG's `keySplines`. */
function getKeySpline({ o, i }: Keyframe) {
  if (!o || !i) return LINEAR;
  return `${getFirst(o.x)} ${getFirst(o.y)} ${getFirst(i.x)} ${getFirst(i.y)}`;
}

interface AnimatedGroupProps {
  type: 'translate' | 'rotate';
  property: Property;
  frames: number;
  frameRate: number;
  /** If true, the content stays at its first keyframe. */
  isReducedMotion: boolean;
  children: ReactNode;
}

/** Moves or rotates its children with the keyframes of one layer property. */
function AnimatedGroup({ type, property, frames, frameRate, isReducedMotion, children }: AnimatedGroupProps) {
  const formatValue = (value: number[]) => value.slice(0, 2).join(' ');
  if (!isAnimated(property))
    return <g transform={`${type}(${formatValue(getStaticValue(property))})`}>{children}</g>;

  const { k: keyframes } = property;
  const [first, last] = [keyframes[0], keyframes.at(-1)];
  if (!first || !last) return children;
  if (isReducedMotion) return <g transform={`${type}(${formatValue(first.s)})`}>{children}</g>;

  // The browser needs values for the whole duration, but the animation has none before its first keyframe and
  // after its last one.
  const steps = [{ t: 0, s: first.s }, ...keyframes, { t: frames, s: last.s }];
  return (
    <g>
      <animateTransform
        attributeName="transform"
        type={type}
        values={steps.map(({ s }) => formatValue(s)).join(';')}
        keyTimes={steps.map(({ t }) => t / frames).join(';')}
        keySplines={steps.slice(0, -1).map(getKeySpline).join(';')}
        calcMode="spline"
        dur={`${frames / frameRate}s`}
        repeatCount="indefinite"
      />
      {children}
    </g>
  );
}

interface ArcProps {
  /** An ellipse, the part of its outline that is drawn, and the stroke. */
  items: Record<string, Property | undefined>[];
  color?: string;
}

function Arc({ items, color }: ArcProps) {
  const [ellipse, trim, stroke] = items;
  if (!ellipse?.s || !trim?.e || !stroke?.c || !stroke.w) return null;
  const [red = 0, green = 0, blue = 0] = getStaticValue(stroke.c).map((channel) => channel * 255);
  return (
    <circle
      r={(getStaticValue(ellipse.s)[0] ?? 0) / 2}
      fill="none"
      stroke={color ?? `rgb(${red} ${green} ${blue})`}
      strokeWidth={getStaticValue(stroke.w)[0]}
      strokeLinecap="round"
      pathLength={100}
      strokeDasharray={`${getStaticValue(trim.e)[0]} 100`}
      transform="rotate(-90)"
    />
  );
}

/**
 * Plays the animations of the first screens as SVG, because the Lottie player would take much longer to load.
 * It supports only images and arcs that move and turn.
 */
export function SvgPlayer({
  source,
  style,
  colorFilters,
  isReducedMotion,
}: LottieViewProps & { source: AnimationObject; isReducedMotion: boolean }) {
  const { w, h, op: frames, fr: frameRate, assets } = source;
  const layers = source.layers as Layer[];
  const timing = { frames, frameRate, isReducedMotion };
  return (
    <View style={style}>
      <svg viewBox={`0 0 ${w} ${h}`} width="100%" height="100%" aria-hidden="true">
        {/* Lottie's first layer is in front, SVG's last element is. */}
        {[...layers].reverse().map(({ nm, refId, ks, shapes }) => {
          const imageAsset = assets.find(({ id }) => id === refId);
          const [left = 0, top = 0] = getStaticValue(ks.a);
          return (
            <g key={nm} opacity={(getStaticValue(ks.o)[0] ?? 100) / 100}>
              <AnimatedGroup type="translate" property={ks.p} {...timing}>
                <AnimatedGroup type="rotate" property={ks.r} {...timing}>
                  {imageAsset && (
                    <image
                      href={imageAsset.p}
                      x={-left}
                      y={-top}
                      width={imageAsset.w}
                      height={imageAsset.h}
                    />
                  )}
                  {shapes?.map(({ it }) => (
                    <Arc
                      key={nm}
                      items={it}
                      color={colorFilters?.find(({ keypath }) => keypath === nm)?.color}
                    />
                  ))}
                </AnimatedGroup>
              </AnimatedGroup>
            </g>
          );
        })}
      </svg>
    </View>
  );
}
