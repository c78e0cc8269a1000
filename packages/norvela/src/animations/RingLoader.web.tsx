import type { LottieViewProps } from 'lottie-react-native';
import { View } from 'react-native';
import { EASING, FRAME_RATE, type RingLoader as Loader, ORBIT, rings, turnOf } from './rings';

const { x1, y1, x2, y2 } = EASING;
const EVEN = '0 0 1 1';
const SPLINES = [EVEN, `${x1} ${y1} ${x2} ${y2}`, EVEN].join(';');

interface RingLoaderProps extends Pick<LottieViewProps, 'style' | 'colorFilters'> {
  loader: Loader;
}

/** Drawn and turned by the browser itself: a loader belongs to the first moments, before any player is there. */
export function RingLoader({ loader, style, colorFilters }: RingLoaderProps) {
  const { frames } = loader;
  return (
    <View style={style}>
      <svg viewBox="0 0 100 100" width="100%" height="100%" aria-hidden="true">
        {rings
          .map((ring, index) => {
            const { start, end } = turnOf(index, loader);
            return (
              <circle
                key={ring.name}
                cx={50}
                cy={50}
                r={ORBIT.radius}
                fill="none"
                stroke={colorFilters?.find(({ keypath }) => keypath === ring.name)?.color ?? ring.color}
                strokeOpacity={ring.opacity}
                strokeWidth={ORBIT.stroke}
                strokeLinecap="round"
                pathLength={1}
                strokeDasharray={`${ORBIT.share} 1`}
              >
                <animateTransform
                  attributeName="transform"
                  type="rotate"
                  values={[0, 0, 360, 360].map((angle) => `${angle - 90} 50 50`).join(';')}
                  keyTimes={`0;${start / frames};${end / frames};1`}
                  keySplines={SPLINES}
                  calcMode="spline"
                  dur={`${frames / FRAME_RATE}s`}
                  repeatCount="indefinite"
                />
              </circle>
            );
          })
          .reverse()}
      </svg>
    </View>
  );
}
