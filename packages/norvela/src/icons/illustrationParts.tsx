import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';

/** Colours of the illustrations, the same in both themes. Only the disc and the shadow let the page show through. */
export const ink = {
  night: '#1F1D4C',
  violet: '#690ED8',
  lilac: '#A973FF',
  pale: '#E4CEFF',
  white: '#FFFFFF',
  sun: '#FFE64C',
  amber: '#FFB300',
  orange: '#FF8D17',
  green: '#02B771',
  mint: '#C6F1DD',
  coral: '#FF6654',
  red: '#D21A30',
};

const STAR_PATH = 'M-1 0Q0 0 0-1Q0 0 1 0Q0 0 0 1Q0 0-1 0Z';

function Sparkle({ x, y, size, fill }: { x: number; y: number; size: number; fill: string }) {
  return (
    <G x={x} y={y} scale={size}>
      <Path d={STAR_PATH} fill={fill} />
    </G>
  );
}

/** Background of every illustration: a tinted disc, a shadow on the floor and a few sparkles. */
export function Scene({ children }: { children: ReactNode }) {
  return (
    <>
      <Circle cx={80} cy={76} r={66} fill={ink.lilac} opacity={0.16} />
      <Ellipse cx={80} cy={144} rx={42} ry={5} fill={ink.night} opacity={0.12} />
      <Sparkle x={22} y={38} size={8} fill={ink.sun} />
      <Sparkle x={141} y={52} size={6} fill={ink.lilac} />
      <Circle cx={132} cy={22} r={4} fill={ink.orange} />
      <Circle cx={17} cy={98} r={3} fill={ink.lilac} />
      {children}
    </>
  );
}

export function Phone({ children }: { children?: ReactNode }) {
  return (
    <>
      <Rect x={50} y={20} width={60} height={118} rx={12} fill={ink.night} />
      <Rect x={54} y={24} width={52} height={110} rx={8.5} fill={ink.white} />
      <Rect x={71} y={28} width={18} height={4} rx={2} fill={ink.night} />
      {children}
    </>
  );
}

export function Coin({ x, y, r = 13 }: { x: number; y: number; r?: number }) {
  const [left, right] = [x - r * 0.3, x + r * 0.3];
  const [top, bottom] = [y - r * 0.36, y + r * 0.36];
  return (
    <>
      <Circle cx={x} cy={y} r={r} fill={ink.orange} />
      <Circle cx={x} cy={y} r={r * 0.78} fill={ink.amber} />
      <Path
        d={`M${left} ${top}H${right}L${left} ${bottom}H${right}`}
        fill="none"
        stroke={ink.white}
        strokeWidth={r * 0.2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </>
  );
}

const glyphs = {
  check: 'M-6 0L-2 4.5L6.5-4.5',
  plus: 'M0-6V6M-6 0H6',
  cross: 'M-5-5L5 5M5-5L-5 5',
};

export function Badge({
  x,
  y,
  glyph,
  fill,
  r = 15,
}: {
  x: number;
  y: number;
  glyph: keyof typeof glyphs;
  fill: string;
  r?: number;
}) {
  return (
    <G x={x} y={y}>
      <Circle r={r} fill={ink.white} />
      <Circle r={r - 2.5} fill={fill} />
      <Path
        d={glyphs[glyph]}
        fill="none"
        stroke={ink.white}
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
  );
}

export function Wallet() {
  return (
    <>
      <Path d="M36 66L104 44Q111 42 113 49L118 66Z" fill={ink.lilac} />
      <Rect x={30} y={60} width={100} height={74} rx={14} fill={ink.violet} />
      <Path d="M30 74A14 14 0 0 1 44 60H116A14 14 0 0 1 130 74V78H30Z" fill={ink.night} opacity={0.25} />
      <Rect x={98} y={86} width={40} height={24} rx={12} fill={ink.pale} />
      <Circle cx={111} cy={98} r={5} fill={ink.violet} />
    </>
  );
}
