import type { AnimationObject, LottieViewProps } from 'lottie-react-native';
import type { ReactNode } from 'react';
import { View } from 'react-native';

type Tangent = { x: number | number[]; y: number | number[] };
interface Keyframe {
  /** The time, in frames. */
  t: number;
  s: number[];
  /** The easing from this keyframe (`o`) to the next one (`i`). */
  o?: Tangent;
  i?: Tangent;
}
interface Property {
  a: number;
  k: number | number[] | Keyframe[];
}
interface Layer {
  nm: string;
  refId?: string;
  ks: { p: Property; a: Property; r: Property; o: Property };
  shapes?: { it: Record<string, Property | undefined>[] }[];
}

const LINEAR = '0 0 1 1';
const isAnimated = (property: Property): property is { a: 1; k: Keyframe[] } => property.a === 1;
const numbers = ({ k }: Property) => [k].flat() as number[];
const getFirst = (value: number | number[]) => [value].flat()[0];

function spline({ o, i }: Keyframe) {
  return o && i ? `${getFirst(o.x)} ${getFirst(o.y)} ${getFirst(i.x)} ${getFirst(i.y)}` : LINEAR;
}

interface MovedProps {
  type: 'translate' | 'rotate';
  property: Property;
  frames: number;
  frameRate: number;
  /** Whether the content stays at its first keyframe. */
  isStill: boolean;
  children: ReactNode;
}

/** Moves or rotates its children with the keyframes of one layer property. */
function Moved({ type, property, frames, frameRate, isStill, children }: MovedProps) {
  const formatValue = (value: number[]) => value.slice(0, 2).join(' ');
  if (!isAnimated(property))
    return <g transform={`${type}(${formatValue(numbers(property))})`}>{children}</g>;

  const { k: keys } = property;
  const [start, end] = [keys[0], keys.at(-1)];
  if (!start || !end) return children;
  if (isStill) return <g transform={`${type}(${formatValue(start.s)})`}>{children}</g>;
  // The browser needs values for the whole duration, but the animation has none before its first keyframe and
  // after its last one.
  const steps = [{ t: 0, s: start.s }, ...keys, { t: frames, s: end.s }];
  return (
    <g>
      <animateTransform
        attributeName="transform"
        type={type}
        values={steps.map(({ s }) => formatValue(s)).join(';')}
        keyTimes={steps.map(({ t }) => t / frames).join(';')}
        keySplines={steps.slice(0, -1).map(spline).join(';')}
        calcMode="spline"
        dur={`${frames / frameRate}s`}
        repeatCount="indefinite"
      />
      {children}
    </g>
  );
}

function Arc({ items, color }: { items: Record<string, Property | undefined>[]; color?: string }) {
  const [ellipse, trim, stroke] = items;
  if (!ellipse?.s || !trim?.e || !stroke?.c || !stroke.w) return null;
  const [red = 0, green = 0, blue = 0] = numbers(stroke.c).map((channel) => channel * 255);
  return (
    <circle
      r={(numbers(ellipse.s)[0] ?? 0) / 2}
      fill="none"
      stroke={color ?? `rgb(${red} ${green} ${blue})`}
      strokeWidth={numbers(stroke.w)[0]}
      strokeLinecap="round"
      pathLength={100}
      strokeDasharray={`${numbers(trim.e)[0]} 100`}
      transform="rotate(-90)"
    />
  );
}

/**
 * Plays the animations of the first screens as SVG, because the Lottie player would take much longer to load.
 * It supports only pictures and arcs that move and turn.
 */
export function SvgPlayer({
  source,
  style,
  colorFilters,
  isStill,
}: LottieViewProps & { source: AnimationObject; isStill: boolean }) {
  const { w, h, op: frames, fr: frameRate, assets } = source;
  const layers = source.layers as Layer[];
  const clock = { frames, frameRate, isStill };
  return (
    <View style={style}>
      <svg viewBox={`0 0 ${w} ${h}`} width="100%" height="100%" aria-hidden="true">
        {[...layers].reverse().map(({ nm, refId, ks, shapes }) => {
          const picture = assets.find(({ id }) => id === refId);
          const [left = 0, top = 0] = numbers(ks.a);
          return (
            <g key={nm} opacity={(numbers(ks.o)[0] ?? 100) / 100}>
              <Moved type="translate" property={ks.p} {...clock}>
                <Moved type="rotate" property={ks.r} {...clock}>
                  {picture && (
                    <image href={picture.p} x={-left} y={-top} width={picture.w} height={picture.h} />
                  )}
                  {shapes?.map(({ it }) => (
                    <Arc
                      key={nm}
                      items={it}
                      color={colorFilters?.find(({ keypath }) => keypath === nm)?.color}
                    />
                  ))}
                </Moved>
              </Moved>
            </g>
          );
        })}
      </svg>
    </View>
  );
}
