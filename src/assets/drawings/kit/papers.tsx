import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';
import { paper, sun, violet, white } from '../palette';
import { Words } from './charts';
import { Mark } from './mark';
import { Bust } from './people';
import { At, type Place } from './place';

const envelopes = {
  violet: { inside: violet[700], sides: violet[500], front: violet[400] },
  sun: { inside: sun[700], sides: sun[500], front: sun[400] },
};

/** An open envelope of 120 × 84; the children stick out of it. */
export function Envelope({
  tone = 'violet',
  children,
  ...place
}: Place & { tone?: keyof typeof envelopes; children?: ReactNode }) {
  const color = envelopes[tone];
  return (
    <At {...place}>
      <Path
        d="M-60-26 0-66 60-26V10H-60Z"
        fill={color.inside}
        stroke={color.inside}
        strokeWidth={6}
        strokeLinejoin="round"
      />
      {children}
      <Path d="M-63-24 0 16 63-24V46A10 10 0 0 1 53 56H-53A10 10 0 0 1-63 46Z" fill={color.sides} />
      <Path d="M-60 53 0 8 60 53A10 10 0 0 1 53 56H-53A10 10 0 0 1-60 53Z" fill={color.front} />
    </At>
  );
}

/** A closed envelope of 110 × 76. */
export function Letter(place: Place) {
  return (
    <At {...place}>
      <Rect x={-55} y={-34} width={110} height={76} rx={10} fill={violet[700]} />
      <Rect x={-55} y={-38} width={110} height={76} rx={10} fill={violet[500]} />
      <Path d="M-51-35A10 10 0 0 1-45-38H45A10 10 0 0 1 51-35L5 4A8 8 0 0 1-5 4Z" fill={violet[350]} />
    </At>
  );
}

/** A sheet of paper of 84 × 108 with a folded corner; its content is drawn from its top left corner. */
export function Paper({ children, ...place }: Place & { children?: ReactNode }) {
  return (
    <At {...place}>
      <Path
        d="M-42-42A10 10 0 0 1-32-52H20L42-30V48A10 10 0 0 1 32 58H-32A10 10 0 0 1-42 48Z"
        fill={violet[400]}
      />
      <Path
        d="M-42-44A10 10 0 0 1-32-54H20L42-32V44A10 10 0 0 1 32 54H-32A10 10 0 0 1-42 44Z"
        fill={violet[300]}
      />
      <Path
        d="M-39.5-44A7.5 7.5 0 0 1-32-51.5H19L39.5-31V44A7.5 7.5 0 0 1 32 51.5H-32A7.5 7.5 0 0 1-39.5 44Z"
        fill={paper}
      />
      <Path d="M20-54 42-32H28A8 8 0 0 1 20-40Z" fill={violet[350]} />
      <G transform="translate(-42 -54)">{children}</G>
    </At>
  );
}

/** An identity card of 132 × 86. */
export function IdCard(place: Place) {
  return (
    <At {...place}>
      <Rect x={-66} y={-39} width={132} height={86} rx={12} fill={violet[500]} />
      <Rect x={-66} y={-43} width={132} height={86} rx={12} fill={violet[350]} />
      <Rect x={-63.5} y={-40.5} width={127} height={81} rx={9.5} fill={paper} />
      <Path d="M-66-31A12 12 0 0 1-54-43H54A12 12 0 0 1 66-31V-25H-66Z" fill={violet[400]} />
      <Bust
        x={-35}
        y={8}
        s={0.46}
        hair="long"
        hairColor={violet[800]}
        shirt={sun[500]}
        ground={violet[350]}
      />
      <Words x={-3} y={-10} width={54} size={7} fill={violet[700]} />
      <Words x={-3} y={4} width={40} fill={violet[400]} />
      <Words x={-3} y={14} width={50} fill={violet[400]} />
      <Words x={-3} y={24} width={28} fill={violet[400]} />
    </At>
  );
}

/** A coupon of 132 × 72. */
export function Ticket({ tone = 'sun', ...place }: Place & { tone?: 'sun' | 'gray' }) {
  const [edge, base, line, mark] =
    tone === 'sun'
      ? [sun[600], sun[400], sun[600], violet[600]]
      : ['#8E8E8E', '#D8D9E2', '#A5A7AF', '#8E8E8E'];
  const outline =
    'M-66-26A10 10 0 0 1-56-36H56A10 10 0 0 1 66-26V-11A11 11 0 0 0 66 11V26A10 10 0 0 1 56 36H-56A10 10 0 0 1-66 26V11A11 11 0 0 0-66-11Z';
  return (
    <At {...place}>
      <Path d={outline} fill={edge} transform="translate(0 4)" />
      <Path d={outline} fill={base} />
      <Path d="M-22-26V28" stroke={line} strokeWidth={3.5} strokeLinecap="round" strokeDasharray="1 8" />
      <G transform="translate(4 -20) scale(.4)">
        <Mark upper={mark} lower={mark} />
      </G>
      <Circle cx={-43} r={8} fill={white} opacity={0.8} />
    </At>
  );
}

const qrCells = [
  '1111111010111',
  '1000001001001',
  '1011101011101',
  '1011101000110',
  '1011101010011',
  '1000001011010',
  '1111111010101',
  '0000000010110',
  '1101011101011',
  '0010110010110',
  '1110101101101',
  '1001110110010',
  '1011011010111',
];

/** A square of 78 × 78 that looks like a QR code but encodes nothing. */
export function QrCode({ fill = violet[800], ...place }: Place & { fill?: string }) {
  const cells = qrCells.flatMap((row, y) =>
    [...row].flatMap((cell, x) => (cell === '1' ? `M${x * 6} ${y * 6}h6v6h-6z` : [])),
  );
  return (
    <At {...place}>
      <Path d={cells.join('')} fill={fill} transform="translate(-39 -39)" />
    </At>
  );
}
