import { Circle, G, Path } from 'react-native-svg';
import { illustration } from './drawing';
import { Coin } from './kit/coin';
import { Badge } from './kit/objects';
import { violet, white } from './palette';

/** Stands for every coin without a logo of its own. */
export const UniversalCoin = illustration(32, 32, () => (
  <G transform="translate(16 16)">
    <Circle r={16} fill={violet[500]} />
    <Circle r={11.5} fill="none" stroke={violet[350]} strokeWidth={1.6} />
    <Path
      d="M0-6.5 6.5 0 0 6.5-6.5 0Z"
      fill={white}
      stroke={white}
      strokeWidth={1.5}
      strokeLinejoin="round"
    />
  </G>
));

/** The reward coin, shown beside a mission that earns it. */
export const MiniZlt = illustration(36, 36, () => <Coin x={17.5} y={17.5} s={1.06} />);

export const Currency = illustration(48, 48, () => <Coin x={23} y={23} s={1.38} tone="green" mark="money" />);

export const UnfundedCurrency = illustration(48, 48, () => (
  <G>
    <Coin x={21} y={21} s={1.22} tone="gray" mark="money" />
    <Badge x={37} y={37} s={0.52} mood="off" sign="minus" />
  </G>
));
