import { Circle, G, Path, Rect } from 'react-native-svg';
import { Panel, Words } from '../../../src/assets/drawings/kit/charts';
import { Coin } from '../../../src/assets/drawings/kit/coin';
import { green, red, sun, violet } from '../../../src/assets/drawings/palette';
import { type Pictures, picture } from '../picture';
import { scene } from '../scene';

/** Pictures that belong to one feature's own screen. */
export const landings: Pictures = {
  'landings/pnl_graph.png': scene(
    300,
    200,
    <Panel x={0} y={0} width={230} height={140}>
      <Words x={20} y={18} width={50} />
      <Words x={20} y={29} width={84} size={10} fill={green[500]} />
      {[30, 44, -18, 52, -28, 38, 58].map((height, index) => (
        <Rect
          key={height}
          x={22 + index * 28}
          y={height > 0 ? 106 - height : 110}
          width={16}
          height={Math.abs(height) * (height > 0 ? 1 : 0.6)}
          rx={5}
          fill={height > 0 ? green[500] : red[400]}
        />
      ))}
      <Path d="M18 108H212" stroke={violet[300]} strokeWidth={2.5} strokeLinecap="round" />
    </Panel>,
  ),
  'landings/fenmora.png': picture(
    160,
    100,
    <G>
      <Coin x={36} y={56} s={1.6} turn={0.82} r={-14} tone="green" />
      <Coin x={126} y={54} s={1.4} turn={0.82} r={14} tone="green" mark="money" />
      <Coin x={82} y={46} s={2.6} tone="green" />
    </G>,
  ),
  'landings/fenmora_banner.png': picture(48, 48, <Coin x={23} y={23} s={1.38} tone="green" />),
  '/assets/emptypic.png': picture(
    200,
    150,
    <G>
      <Rect width={200} height={150} fill={violet[200]} />
      <Path
        d="M50 112 84 74 106 96 124 80 152 112Z"
        fill={violet[350]}
        stroke={violet[350]}
        strokeWidth={6}
        strokeLinejoin="round"
      />
      <Circle cx={128} cy={52} r={10} fill={sun[400]} />
    </G>,
    2,
  ),
};
