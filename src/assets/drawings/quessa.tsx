import { Circle, G, Path, Rect } from 'react-native-svg';
import { type Drawing, illustration } from './drawing';
import { PaymentCard } from './kit/money';
import { Bust } from './kit/people';
import { sun, violet, white } from './palette';
import { scene } from './scene';

const sea = { 300: '#7FE0DC', 400: '#2CCBC7', 500: '#00AEAA', 700: '#0B5F78', 900: '#090D30' };

/** A cut gem, 48 × 48: the mark of the premium programme. */
function Gem() {
  return (
    <G strokeLinejoin="round">
      <Path d="M14 9H34L44 20 24 42 4 20Z" fill={sea[500]} stroke={sea[500]} strokeWidth={3} />
      <Path d="M14 9 4 20H16ZM34 9 44 20H32Z" fill={sea[400]} />
      <Path d="M14 9H34L32 20H16Z" fill={sea[300]} />
      <Path d="M4 20H16L24 42Z" fill={sea[500]} />
      <Path d="M32 20H44L24 42Z" fill={sea[700]} />
    </G>
  );
}

function logo(name: string): Drawing {
  return illustration(175, 45, () => (
    <G>
      <G transform="translate(0 1) scale(.86)">
        <Gem />
      </G>
      <Path
        transform="translate(50 9) scale(.465)"
        d="M35 32.5A17.5 17.5 0 1 1 0 32.5A17.5 17.5 0 1 1 35 32.5M35 15V66M52 15V35A15 15 0 0 0 82 35V15M82 35V50M98 34H133A17.5 17.5 0 1 0 128 45M170 20C165 13 150 13 149 23 148 34 171 30 171 41 171 52 153 52 147 44M206 20C201 13 186 13 185 23 184 34 207 30 207 41 207 52 189 52 183 44M256 32.5A17.5 17.5 0 1 1 221 32.5A17.5 17.5 0 1 1 256 32.5M256 15V50"
        fill="none"
        stroke={name}
        strokeWidth={9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
  ));
}

export const ZeltoQuessaLogo = logo(sea[900]);
export const ZeltoQuessaLogoDark = logo(white);

export const ZeltoQuessa = illustration(48, 48, () => <Gem />);
export const ZeltoQuessaBalanceIcon = illustration(24, 24, () => (
  <G transform="scale(.5)">
    <Gem />
  </G>
));
/** Badge of the premium programme for the end of a title: the gem on a pill. */
export const ZeltoQuessaChip = illustration(40, 22, () => (
  <G>
    <Rect
      x={0.75}
      y={0.75}
      width={38.5}
      height={20.5}
      rx={10.25}
      fill={sea[900]}
      stroke={sea[500]}
      strokeWidth={1.5}
    />
    <G transform="translate(11.5 2.3) scale(.36)">
      <Gem />
    </G>
  </G>
));
export const ZeltoQuessaProfile = illustration(48, 48, () => (
  <G>
    <Circle cx={24} cy={24} r={24} fill={sea[900]} />
    <Circle cx={24} cy={24} r={21.5} fill="none" stroke={sea[500]} strokeWidth={1.8} />
    <G transform="translate(10.5 11) scale(.56)">
      <Gem />
    </G>
  </G>
));
export const ZeltoQuessaOnboardingScreen = scene(200, 200, () => (
  <G>
    <PaymentCard x={-6} y={30} s={0.9} r={-8} />
    <G transform="translate(-46 -76) scale(1.9)">
      <Gem />
    </G>
    <Bust x={54} y={44} s={0.56} skin="dark" shirt={violet[500]} ground={sun[200]} />
  </G>
));
