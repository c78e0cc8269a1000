import { Circle, Path, Rect } from 'react-native-svg';
import { gray, green, pink, red, sky, sun, violet, white } from '../palette';
import { At, type Place } from './place';

const signs = {
  check: 'M-8.5 .5-2.5 6.5 8.5-5.5',
  cross: 'M-6.5-6.5 6.5 6.5M6.5-6.5-6.5 6.5',
  alert: 'M0-8.5V1M0 8V8.1',
  plus: 'M-8 0H8M0-8V8',
  minus: 'M-8 0H8',
  up: 'M0 8.5V-7M-6.5-1.5 0-8 6.5-1.5',
  down: 'M0-8.5V7M-6.5 1.5 0 8 6.5 1.5',
  pause: 'M-4-7V7M4-7V7',
} as const;
export type Sign = keyof typeof signs;

export function SignMark({
  sign,
  stroke = white,
  width = 4.2,
  ...place
}: Place & { sign: Sign; stroke?: string; width?: number }) {
  return (
    <At {...place}>
      <Path
        d={signs[sign]}
        fill="none"
        stroke={stroke}
        strokeWidth={width}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </At>
  );
}

const moods = {
  good: { edge: green[600], base: green[500] },
  bad: { edge: red[600], base: red[400] },
  warning: { edge: sun[700], base: sun[500] },
  calm: { edge: violet[700], base: violet[500] },
  off: { edge: gray[500], base: gray[400] },
};
export type Mood = keyof typeof moods;

/** A round badge of radius 18 that shows a status. */
export function Badge({ mood = 'good', sign = 'check', ...place }: Place & { mood?: Mood; sign?: Sign }) {
  const color = moods[mood];
  return (
    <At {...place}>
      <Circle cy={2.5} r={18} fill={color.edge} />
      <Circle r={18} fill={color.base} />
      <SignMark sign={sign} />
    </At>
  );
}

/** A padlock of 60 × 78. */
export function Padlock(place: Place) {
  return (
    <At {...place}>
      <Path
        d="M-17-4V-20A17 17 0 0 1 17-20V-4"
        fill="none"
        stroke={violet[350]}
        strokeWidth={9}
        strokeLinecap="round"
      />
      <Rect x={-30} y={-7} width={60} height={48} rx={11} fill={sun[600]} />
      <Rect x={-30} y={-11} width={60} height={48} rx={11} fill={sun[400]} />
      <Circle cy={9} r={6} fill={violet[700]} />
      <Path d="M0 10V21" stroke={violet[700]} strokeWidth={5} strokeLinecap="round" />
    </At>
  );
}

/** A gift of 96 × 96. */
export function GiftBox(place: Place) {
  return (
    <At {...place}>
      <Path
        d="M0-24C-8-46-34-48-32-34-31-25-12-22 0-22ZM0-24C8-46 34-48 32-34 31-25 12-22 0-22Z"
        fill="none"
        stroke={sun[600]}
        strokeWidth={8}
        strokeLinejoin="round"
      />
      <Rect x={-40} y={-2} width={80} height={50} rx={8} fill={violet[700]} />
      <Rect x={-40} y={-6} width={80} height={50} rx={8} fill={violet[500]} />
      <Rect x={-9} y={-6} width={18} height={50} fill={sun[400]} />
      <Rect x={-46} y={-22} width={92} height={24} rx={7} fill={violet[400]} />
      <Rect x={-9} y={-22} width={18} height={24} fill={sun[400]} />
      <Rect x={-9} y={0} width={18} height={4} fill={sun[600]} opacity={0.6} />
    </At>
  );
}

export function Magnifier(place: Place) {
  return (
    <At {...place}>
      <Path d="M22 22 42 42" stroke={violet[700]} strokeWidth={13} strokeLinecap="round" />
      <Path d="M30 30 42 42" stroke={sun[500]} strokeWidth={13} strokeLinecap="round" />
      <Circle r={31} fill={violet[600]} />
      <Circle r={23} fill={sky[200]} />
      <Path d="M-15-5A16 16 0 0 1-3-16" fill="none" stroke={white} strokeWidth={4} strokeLinecap="round" />
    </At>
  );
}

export function Bell(place: Place) {
  return (
    <At {...place}>
      <Circle cy={27} r={9} fill={sun[700]} />
      <Path
        d="M-26 20C-20 12-22 0-20-10A20 20 0 0 1 20-10C22 0 20 12 26 20Z"
        fill={sun[600]}
        stroke={sun[600]}
        strokeWidth={9}
        strokeLinejoin="round"
      />
      <Path
        d="M-26 17C-20 9-22-3-20-13A20 20 0 0 1 20-13C22-3 20 9 26 17Z"
        fill={sun[400]}
        stroke={sun[400]}
        strokeWidth={9}
        strokeLinejoin="round"
      />
      <Circle cy={-37} r={5} fill={sun[600]} />
      <Path
        d="M-13-9A13 13 0 0 1-4-20"
        fill="none"
        stroke={white}
        strokeWidth={4}
        strokeLinecap="round"
        opacity={0.8}
      />
    </At>
  );
}

/** A young plant that grows upwards from y = 0. */
export function Sprout(place: Place) {
  return (
    <At {...place}>
      <Path d="M0 0C1-14-1-24 0-38" fill="none" stroke={green[600]} strokeWidth={4} strokeLinecap="round" />
      <Path d="M0-16C-4-30-18-34-30-30-28-18-14-10 0-16Z" fill={green[400]} />
      <Path d="M0-16C-8-20-16-26-30-30-28-18-14-10 0-16Z" fill={green[500]} />
      <Path d="M0-34C2-50 16-58 30-54 30-42 16-30 0-34Z" fill={green[300]} />
      <Path d="M0-34C10-40 18-46 30-54 30-42 16-30 0-34Z" fill={green[400]} />
    </At>
  );
}

export function Heart({ fill = pink[400], ...place }: Place & { fill?: string }) {
  return (
    <At {...place}>
      <Path d="M0 14C-22-2-14-16-6-14-2-13 0-9 0-8 0-9 2-13 6-14 14-16 22-2 0 14Z" fill={fill} />
    </At>
  );
}
