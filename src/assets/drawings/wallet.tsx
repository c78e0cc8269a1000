import { Circle, G, Path, Rect } from 'react-native-svg';
import { type Drawing, illustration } from './drawing';
import { Words } from './kit/charts';
import { Coin } from './kit/coin';
import { Phone } from './kit/devices';
import { Dot, Halo, Sparkle } from './kit/ground';
import { sun, violet, white } from './palette';

const forest = { 300: '#A9D6CB', 500: '#5C9E91', 600: '#386E64', 800: '#182128' };

/** The symbol of the Web3 wallet, 48 × 48: an owl's eyes over a wing. */
function OrvaneMark() {
  return (
    <G>
      <Rect width={48} height={48} rx={14} fill={forest[600]} />
      <Path d="M24 39C12 39 8 28 10 12 15 17 20 18 24 18S33 17 38 12C40 28 36 39 24 39Z" fill={forest[300]} />
      <Circle cx={18} cy={24} r={5.5} fill={white} />
      <Circle cx={30} cy={24} r={5.5} fill={white} />
      <Circle cx={18.5} cy={24} r={2.6} fill={forest[800]} />
      <Circle cx={29.5} cy={24} r={2.6} fill={forest[800]} />
      <Path d="M24 27 27 31 24 34 21 31Z" fill={sun[500]} />
    </G>
  );
}

export const Orvane: Drawing = illustration(48, 48, () => <OrvaneMark />);

export const OrvaneWelcome = illustration(260, 230, () => (
  <G>
    <Halo x={130} y={116} size={104} />
    <Phone x={130} y={116}>
      <G transform="translate(26 30)">
        <OrvaneMark />
      </G>
      <Words x={20} y={92} width={60} size={8} fill={forest[600]} />
      <Words x={30} y={106} width={40} />
      <Rect x={12} y={128} width={35} height={35} rx={9} fill={violet[350]} />
      <Rect x={53} y={128} width={35} height={35} rx={9} fill={sun[400]} />
      <Path
        d="M20 154 29 142 36 150 39 147M61 146A9 9 0 0 1 80 146"
        fill="none"
        stroke={white}
        strokeWidth={4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Phone>
    <Coin x={44} y={92} s={1.35} turn={0.82} r={-14} tone="violet" mark="ether" />
    <Coin x={216} y={152} s={1.2} turn={0.82} r={14} mark="bitcoin" />
    <Sparkle x={48} y={34} />
    <Sparkle x={222} y={66} s={0.8} fill={violet[400]} />
    <Dot x={34} y={164} />
  </G>
));
