import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { green, pink, sky, sun, violet } from '../palette';
import { At, type Place } from './place';

/** The soft disc behind a scene. It is translucent, so that it suits light and dark backgrounds. */
export function Halo({ x, y, size }: { x: number; y: number; size: number }) {
  return <Circle cx={x} cy={y} r={size} fill={violet[500]} opacity={0.13} />;
}

export function Shadow({ x, y, width }: { x: number; y: number; width: number }) {
  return <Ellipse cx={x} cy={y} rx={width / 2} ry={width / 22 + 2} fill={violet[600]} opacity={0.2} />;
}

export function Sparkle({ fill = sun[400], ...place }: Place & { fill?: string }) {
  return (
    <At {...place}>
      <Path d="M0-10Q1.8-1.8 10 0Q1.8 1.8 0 10Q-1.8 1.8-10 0Q-1.8-1.8 0-10Z" fill={fill} />
    </At>
  );
}

export function Dot({
  x,
  y,
  r = 3.5,
  fill = violet[400],
}: {
  x: number;
  y: number;
  r?: number;
  fill?: string;
}) {
  return <Circle cx={x} cy={y} r={r} fill={fill} />;
}

const scraps = [
  [-92, -34, 20, sun[400]],
  [-70, -66, -30, pink[300]],
  [-40, -84, 50, violet[400]],
  [-8, -96, 10, green[400]],
  [34, -88, -40, sun[400]],
  [64, -68, 30, sky[400]],
  [90, -40, -15, pink[400]],
  [-100, 6, -50, violet[400]],
  [100, 2, 60, green[400]],
] as const;

/** Confetti around a field of about 200 × 200. */
export function Confetti(place: Place) {
  return (
    <At {...place}>
      {scraps.map(([x, y, turn, fill], index) => (
        <Rect
          key={fill + x}
          x={-3}
          y={-6}
          width={index % 3 ? 6 : 8}
          height={index % 3 ? 13 : 8}
          rx={index % 3 ? 2 : 4}
          fill={fill}
          transform={`translate(${x} ${y}) rotate(${turn})`}
        />
      ))}
    </At>
  );
}

/**
 * A halo with a few sparkles in the middle of a field. The children are drawn around the same middle. `flip`
 * mirrors the sparkles.
 */
export function Scene({
  width,
  height,
  flip = false,
  children,
}: {
  width: number;
  height: number;
  flip?: boolean;
  children: ReactNode;
}) {
  const radius = Math.min(width, height) * 0.46;
  const scale = radius / 100;
  return (
    <G transform={`translate(${width / 2} ${height / 2})`}>
      <Halo x={0} y={0} size={radius} />
      <G transform={`scale(${flip ? -scale : scale} ${scale})`}>
        <Sparkle x={-88} y={-62} />
        <Sparkle x={97} y={-12} s={0.8} fill={violet[400]} />
        <Dot x={78} y={-76} r={5} fill={sun[500]} />
        <Dot x={-96} y={34} r={5} />
      </G>
      {children}
    </G>
  );
}
