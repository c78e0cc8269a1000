import type { ReactNode } from 'react';
import { G, Path, Rect } from 'react-native-svg';
import { green, paper, red, violet } from '../palette';
import { At, type Place } from './place';

/** A floating card of the application's interface. The children are drawn from its top left corner. */
export function Panel({
  width,
  height,
  children,
  ...place
}: Place & { width: number; height: number; children?: ReactNode }) {
  return (
    <At {...place}>
      <Rect x={-width / 2} y={-height / 2 + 5} width={width} height={height} rx={16} fill={violet[400]} />
      <Rect x={-width / 2} y={-height / 2} width={width} height={height} rx={16} fill={violet[200]} />
      <Rect
        x={-width / 2 + 3}
        y={-height / 2 + 3}
        width={width - 6}
        height={height - 6}
        rx={13}
        fill={paper}
      />
      <G transform={`translate(${-width / 2} ${-height / 2})`}>{children}</G>
    </At>
  );
}

/** A bar that stands for one line of text. */
export function Words({
  x,
  y,
  width,
  size = 5,
  fill = violet[300],
}: {
  x: number;
  y: number;
  width: number;
  size?: number;
  fill?: string;
}) {
  return <Rect x={x} y={y} width={width} height={size} rx={size / 2} fill={fill} />;
}

/**
 * Candles of a price chart, side by side. Each value holds the lowest price, the lower and the upper end of
 * the body, the highest price, and whether the price rises. Rising candles are green, falling ones red.
 */
export function Candles({
  x,
  y,
  step,
  values,
}: {
  x: number;
  y: number;
  step: number;
  values: [number, number, number, number, boolean][];
}) {
  return (
    <G>
      {values.map(([low, from, to, high, rises], index) => {
        const middle = x + index * step;
        const fill = rises ? green[500] : red[400];
        return (
          <G key={middle}>
            <Path
              d={`M${middle} ${y - low}V${y - high}`}
              stroke={fill}
              strokeWidth={2.5}
              strokeLinecap="round"
            />
            <Rect
              x={middle - step * 0.3}
              y={y - to}
              width={step * 0.6}
              height={to - from}
              rx={2.5}
              fill={fill}
            />
          </G>
        );
      })}
    </G>
  );
}
