import { Circle, G, Path, Rect } from 'react-native-svg';
import { type Drawing, illustration } from './drawing';
import { Candles, Panel, Words } from './kit/charts';
import { Coin } from './kit/coin';
import { PiggyBank } from './kit/money';
import { Badge, Magnifier, SignMark } from './kit/objects';
import { green, red, sun, violet, white } from './palette';
import { scene } from './scene';

const rise: [number, number, number, number, boolean][] = [
  [2, 8, 24, 30, true],
  [10, 16, 28, 36, false],
  [12, 18, 38, 44, true],
  [28, 34, 48, 56, true],
  [38, 44, 60, 68, true],
];

/** A list of orders, some filled more than others. */
export const Orders = illustration(48, 40, () => (
  <G>
    <Rect width={48} height={40} rx={9} fill={violet[500]} />
    {(
      [
        [9, 26, green[400]],
        [18, 18, sun[400]],
        [27, 24, violet[350]],
      ] as const
    ).map(([y, width, fill]) => (
      <G key={y}>
        <Circle cx={9} cy={y + 2} r={2.5} fill={white} />
        <Words x={15} y={y} width={width} size={4.5} fill={fill} />
      </G>
    ))}
  </G>
));

export const EmptyOrder = scene(180, 150, () => (
  <G>
    <Panel x={0} y={-2} width={110} height={92}>
      {[16, 40, 64].map((y) => (
        <G key={y}>
          <Words x={14} y={y} width={34} size={6} fill={violet[350]} />
          <Words x={14} y={y + 10} width={24} size={4} />
          <Words x={64} y={y + 2} width={32} size={9} />
        </G>
      ))}
    </Panel>
    <Badge x={50} y={40} mood="calm" sign="plus" />
  </G>
));

export const TradeWidget = scene(110, 110, () => (
  <G>
    <Panel x={0} y={0} width={82} height={68}>
      <Candles
        x={13}
        y={62}
        step={14}
        values={rise.map(([a, b, c, d, up]) => [a * 0.7, b * 0.7, c * 0.7, d * 0.7, up])}
      />
    </Panel>
    <Coin x={36} y={30} s={0.7} mark="bitcoin" />
  </G>
));

export const TradeSlider1 = scene(260, 210, () => (
  <G>
    <Panel x={-8} y={-6} width={162} height={122}>
      <Words x={18} y={18} width={52} size={8} fill={violet[700]} />
      <Words x={18} y={32} width={34} />
      <Candles x={30} y={112} step={25} values={rise} />
    </Panel>
    <Magnifier x={62} y={44} />
  </G>
));
export const TradeSlider2 = scene(
  260,
  210,
  () => (
    <G>
      <Coin x={-46} y={-8} s={2.7} mark="bitcoin" />
      <Coin x={48} y={8} s={2.7} tone="green" mark="money" />
      <Circle r={21} cy={3} fill={violet[700]} />
      <Circle r={21} fill={violet[500]} />
      <Path
        d="M-9-4H8M3-9 8.5-4 3 1M9 5H-8M-3 0-8.5 5-3 10"
        fill="none"
        stroke={white}
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
  ),
  true,
);
export const TradeSlider3 = scene(260, 210, () => (
  <G>
    <Panel x={-44} y={-18} width={98} height={112}>
      <Coin x={49} y={30} s={0.95} mark="bitcoin" />
      <Words x={24} y={56} width={50} size={6} fill={violet[350]} />
      <Rect x={14} y={74} width={70} height={24} rx={12} fill={green[500]} />
      <SignMark x={49} y={86} s={0.85} sign="down" />
    </Panel>
    <Panel x={46} y={20} width={98} height={112}>
      <Coin x={49} y={30} s={0.95} tone="violet" mark="ether" />
      <Words x={24} y={56} width={50} size={6} fill={violet[350]} />
      <Rect x={14} y={74} width={70} height={24} rx={12} fill={red[400]} />
      <SignMark x={49} y={86} s={0.85} sign="up" />
    </Panel>
  </G>
));
export const TradeSlider4 = scene(260, 210, () => (
  <G>
    <PiggyBank x={-8} y={20} s={1.1} />
    <Coin x={0} y={-56} s={1.15} turn={0.85} r={-8} mark="money" tone="green" />
    <Badge x={60} y={46} s={1.3} sign="down" />
  </G>
));
export const TradeSlider5 = scene(260, 210, () => (
  <G>
    <Panel x={0} y={-2} width={176} height={126}>
      <Path d="M16 34H160M16 64H160M16 94H160" stroke={violet[200]} strokeWidth={2} />
      <Path d="M16 92C34 84 42 90 56 72S82 74 96 54 128 60 160 26V108H16Z" fill={violet[300]} opacity={0.6} />
      <Path
        d="M16 92C34 84 42 90 56 72S82 74 96 54 128 60 160 26"
        fill="none"
        stroke={violet[500]}
        strokeWidth={4}
        strokeLinecap="round"
      />
      <Path
        d="M16 100C50 96 90 84 160 58"
        fill="none"
        stroke={sun[500]}
        strokeWidth={3}
        strokeLinecap="round"
        strokeDasharray="1 8"
      />
      <Circle cx={96} cy={54} r={6.5} fill={white} stroke={violet[500]} strokeWidth={4} />
    </Panel>
    <Panel x={62} y={56} width={86} height={44}>
      <Path d="M14 16H72M14 29H72" stroke={violet[300]} strokeWidth={4} strokeLinecap="round" />
      <Circle cx={54} cy={16} r={6} fill={violet[500]} />
      <Circle cx={30} cy={29} r={6} fill={sun[500]} />
    </Panel>
  </G>
));

/**
 * Creates a diagram that explains an order type: the course of the price, the levels that the customer sets,
 * and the point where the order is filled.
 */
function orderType(price: string, levels: string, [x, y]: [number, number]): Drawing {
  return illustration(300, 150, () => (
    <Panel x={150} y={72} width={290} height={136}>
      <Path d="M18 34H272M18 68H272M18 102H272" stroke={violet[200]} strokeWidth={2} />
      <Path
        d={price}
        fill="none"
        stroke={violet[500]}
        strokeWidth={4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Path
        d={levels}
        fill="none"
        stroke={sun[600]}
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeDasharray="6 7"
      />
      <Circle cx={x} cy={y} r={13} fill={green[500]} />
      <SignMark x={x} y={y} s={0.72} sign="check" />
    </Panel>
  ));
}

export const OrderLimit = orderType(
  'M20 40C50 24 70 52 100 46S150 66 172 62 206 84 226 102',
  'M20 102H270',
  [226, 102],
);
export const OrderMarket = orderType('M20 100C50 92 66 108 96 86S146 92 172 70 204 74 226 50', '', [226, 50]);
export const OrderStopLimit = orderType(
  'M20 34C50 22 76 46 104 42S156 56 178 74 206 92 226 106',
  'M20 74H270M20 106H270',
  [226, 106],
);
export const OrderTrailingStop = orderType(
  'M20 78C46 70 60 84 88 60S134 58 158 32 206 40 236 78',
  'M20 108H70V92H118V78H268',
  [236, 78],
);
