import { G } from 'react-native-svg';
import { icon, illustration } from './drawing';
import { Candles, Panel, Words } from './kit/charts';
import { Coin } from './kit/coin';
import { Dot, Halo, Sparkle } from './kit/ground';
import { sun, tint, violet } from './palette';

const rise: [number, number, number, number, boolean][] = [
  [2, 8, 24, 30, true],
  [10, 16, 28, 36, false],
  [12, 18, 38, 44, true],
  [28, 34, 48, 56, true],
  [30, 36, 50, 58, false],
  [38, 44, 64, 72, true],
];

export const OnboardingSVGQX = illustration(260, 210, () => (
  <G>
    <Halo x={130} y={106} size={96} />
    <Panel x={130} y={104} width={176} height={124}>
      <Coin x={28} y={27} s={0.85} mark="bitcoin" />
      <Coin x={46} y={27} s={0.85} tone="green" mark="money" />
      <Words x={70} y={18} width={52} size={7} fill={violet[700]} />
      <Words x={70} y={31} width={34} />
      <Candles x={28} y={116} step={24} values={rise} />
    </Panel>
    <Sparkle x={28} y={40} />
    <Sparkle x={236} y={62} s={0.8} fill={violet[400]} />
    <Dot x={210} y={22} fill={sun[500]} />
  </G>
));
export const PesosQX = illustration(40, 40, () => <Coin x={19} y={19} s={1.16} tone="sky" mark="money" />);
export const CloseQX = icon(
  'M480-438 270-228q-9 9-21 9t-21-9q-9-9-9-21t9-21l210-210-210-210q-9-9-9-21t9-21q9-9 21-9t21 9l210 210 210-210q9-9 21-9t21 9q9 9 9 21t-9 21L522-480l210 210q9 9 9 21t-9 21q-9 9-21 9t-21-9L480-438Z',
  tint,
);
