import type { ReactNode } from 'react';
import { Path, Rect } from 'react-native-svg';
import { paper, sun, violet } from '../palette';
import { Words } from './charts';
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
