import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { gray, pink, sun, violet, white } from '../palette';
import { Mark } from './mark';
import { At, type Place } from './place';

const cards = {
  violet: { edge: violet[700], base: violet[600], wave: violet[500], mark: white, accent: sun[400] },
  lilac: { edge: violet[500], base: violet[400], wave: violet[350], mark: white, accent: violet[700] },
  gray: { edge: gray[500], base: gray[400], wave: gray[300], mark: white, accent: gray[200] },
};
type CardTone = keyof typeof cards;

/** A payment card of 140 × 88. */
export function PaymentCard({ tone = 'violet', ...place }: Place & { tone?: CardTone }) {
  const color = cards[tone];
  return (
    <At {...place}>
      <Rect x={-70} y={-40} width={140} height={88} rx={12} fill={color.edge} />
      <Rect x={-70} y={-44} width={140} height={88} rx={12} fill={color.base} />
      <Path d="M70-6V32A12 12 0 0 1 58 44H-34C-8 40 6 28 20 12S50-8 70-6Z" fill={color.wave} />
      <Rect x={-56} y={-12} width={22} height={17} rx={4} fill={sun[300]} />
      <Path d="M-56-3.5H-34M-45-12V5" stroke={sun[600]} strokeWidth={1.5} />
      <G transform="translate(34 -38) scale(.26)">
        <Mark upper={color.mark} lower={color.accent} />
      </G>
      <Path d="M-56 26H-40M-34 26H-18" stroke={white} strokeWidth={5} strokeLinecap="round" opacity={0.85} />
    </At>
  );
}

/** A wallet of 140 × 100. */
export function Wallet(place: Place) {
  return (
    <At {...place}>
      <Path d="M-70-34A16 16 0 0 1-54-50H46A14 14 0 0 1 60-36V20H-70Z" fill={violet[700]} />
      <Rect x={-70} y={-30} width={140} height={84} rx={16} fill={violet[700]} />
      <Rect x={-70} y={-34} width={140} height={84} rx={16} fill={violet[500]} />
      <Path d="M-70-18A16 16 0 0 1-54-34H54A16 16 0 0 1 70-18V-12H-70Z" fill={violet[400]} />
      <Path d="M-58 40H20" stroke={violet[400]} strokeWidth={3} strokeLinecap="round" strokeDasharray="7 7" />
      <Path d="M76-8V26H40A17 17 0 0 1 40-8Z" fill={violet[700]} />
      <Path d="M76-12V22H40A17 17 0 0 1 40-12Z" fill={violet[600]} />
      <Circle cx={42} cy={5} r={6.5} fill={sun[400]} />
    </At>
  );
}

/** A piggy bank of about 120 × 100 that looks to the left; its slot lies at the top. */
export function PiggyBank(place: Place) {
  return (
    <At {...place}>
      <Path
        d="M52-6C66-10 70-24 60-26C52-27 52-16 62-14"
        fill="none"
        stroke={pink[400]}
        strokeWidth={4.5}
        strokeLinecap="round"
      />
      <Path
        d="M-28 26H-10V46A5 5 0 0 1-15 51H-24A5 5 0 0 1-29 46ZM18 26H38V46A5 5 0 0 1 33 51H24A5 5 0 0 1 19 46Z"
        fill={pink[500]}
      />
      <Path d="M-26-26C-34-42-46-42-48-40C-50-30-46-18-38-12Z" fill={pink[500]} />
      <Ellipse cx={4} cy={0} rx={54} ry={41} fill={pink[300]} />
      <Path
        d="M-46 14C-34 34-14 38 8 38C36 38 55 24 57-8C62 22 38 41 4 41C-20 41-40 32-46 14Z"
        fill={pink[400]}
      />
      <Path d="M-14-32C-18-48-34-50-38-46C-40-36-34-24-26-20Z" fill={pink[400]} />
      <Rect x={-62} y={-10} width={20} height={27} rx={9.5} fill={pink[400]} />
      <Path d="M-56 0V6M-49 0V6" stroke={pink[500]} strokeWidth={3.5} strokeLinecap="round" />
      <Circle cx={-29} cy={-5} r={3.6} fill={violet[900]} />
      <Circle cx={-20} cy={10} r={6} fill={pink[400]} opacity={0.6} />
      <Rect x={-6} y={-37} width={26} height={5} rx={2.5} fill={pink[500]} />
      <Path
        d="M28-28C38-23 45-15 48-6"
        fill="none"
        stroke={white}
        strokeWidth={4}
        strokeLinecap="round"
        opacity={0.6}
      />
    </At>
  );
}
