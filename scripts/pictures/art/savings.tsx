import { Circle, G, Path, Rect } from 'react-native-svg';
import { Panel, Words } from '../../../src/assets/drawings/kit/charts';
import { Coin, CoinStack } from '../../../src/assets/drawings/kit/coin';
import { Phone } from '../../../src/assets/drawings/kit/devices';
import { Confetti, Shadow } from '../../../src/assets/drawings/kit/ground';
import { PiggyBank } from '../../../src/assets/drawings/kit/money';
import { Badge, ClockFace, GiftBox, SignMark, Sprout } from '../../../src/assets/drawings/kit/objects';
import { Ticket } from '../../../src/assets/drawings/kit/papers';
import { Bust, Palm } from '../../../src/assets/drawings/kit/people';
import { green, red, sun, violet, white } from '../../../src/assets/drawings/palette';
import { type Pictures, picture } from '../picture';
import { scene } from '../scene';

function Percent({ x, y, s, fill }: { x: number; y: number; s: number; fill: string }) {
  return (
    <G
      transform={`translate(${x} ${y}) scale(${s})`}
      fill="none"
      stroke={fill}
      strokeWidth={4}
      strokeLinecap="round"
    >
      <Path d="M-8 9 8-9" />
      <Circle cx={-7} cy={-7} r={3.8} />
      <Circle cx={7} cy={7} r={3.8} />
    </G>
  );
}

function Growth() {
  return (
    <G>
      {[0, 1, 2].map((index) => {
        const x = -48 + index * 48;
        return (
          <G key={x}>
            <CoinStack x={x} y={62} s={1.1} count={2 + index * 3} tone={index === 1 ? 'violet' : 'sun'} />
            <Sprout x={x} y={47 - index * 23} s={0.7 + index * 0.1} />
          </G>
        );
      })}
    </G>
  );
}

export const savings: Pictures = {
  'invest_banner.png': scene(
    130,
    110,
    <>
      <PiggyBank x={-4} y={10} s={0.66} />
      <Coin x={0} y={-35} s={0.75} turn={0.85} r={-8} mark="bitcoin" />
    </>,
  ),
  'slice_onboarding.png': scene(
    260,
    220,
    <>
      <Shadow x={0} y={64} width={190} />
      <Growth />
    </>,
  ),
  'slice_onboarding_soon_invest.png': scene(
    260,
    220,
    <>
      <Shadow x={0} y={84} width={190} />
      <PiggyBank x={-14} y={24} s={1.15} />
      <Coin x={-6} y={-58} s={1.3} turn={0.85} r={-8} mark="bitcoin" />
      <ClockFace x={64} y={48} s={0.8} tone="sun" />
    </>,
    true,
  ),
  'ZeltoEarn/zelto_earn_modal.png': scene(
    240,
    200,
    <>
      <Shadow x={0} y={76} width={180} />
      <PiggyBank x={-10} y={18} s={1.12} />
      <Coin x={-2} y={-60} s={1.25} turn={0.85} r={8} />
      <Circle cx={66} cy={45} r={23} fill={green[600]} />
      <Circle cx={66} cy={42} r={23} fill={green[500]} />
      <Percent x={66} y={42} s={1.1} fill={white} />
    </>,
  ),
  'illustration_pnl_colors.png': scene(
    220,
    180,
    <Panel x={0} y={0} width={168} height={116}>
      <Path d="M16 66H152" stroke={violet[300]} strokeWidth={2.5} strokeLinecap="round" />
      {[22, 30, 38].map((height, index) => (
        <Rect
          key={height}
          x={24 + index * 44}
          y={63 - height}
          width={17}
          height={height}
          rx={5}
          fill={green[500]}
        />
      ))}
      {[30, 18, 24].map((height, index) => (
        <Rect key={height} x={46 + index * 44} y={69} width={17} height={height} rx={5} fill={red[400]} />
      ))}
    </Panel>,
  ),
  'HandWithCoin/HandWithCoin.png': scene(
    200,
    170,
    <>
      <Palm x={4} y={22} s={1.25} />
      <Coin x={24} y={-34} s={1.55} mark="bitcoin" />
    </>,
  ),
  'zlt.png': picture(156, 156, <Coin x={75.5} y={75.5} s={4.5} />),
  'zlt_pig.png': picture(
    150,
    150,
    <>
      <PiggyBank x={78} y={88} s={1.06} />
      <Coin x={84} y={24} s={1.3} turn={0.85} r={-8} />
      <Coin x={26} y={124} s={0.85} turn={0.85} r={-18} />
      <Coin x={132} y={128} s={0.75} turn={0.85} r={12} />
    </>,
  ),
};

export const promotions: Pictures = {
  'cod_promo_on.png': picture(48, 32, <Ticket x={24} y={15} s={0.36} />),
  'cod_promo_off.png': picture(48, 32, <Ticket x={24} y={15} s={0.36} tone="gray" />),
  // The file names are swapped: `imagePromoOff` is "…_on_big", and `imagePromoOn` is "…_off_big".
  'cod_promo_on_big.png': scene(200, 160, <Ticket s={1.05} r={-8} tone="gray" />),
  'cod_promo_off_big.png': scene(
    200,
    160,
    <>
      <Ticket s={1.05} r={-8} />
      <Confetti s={0.72} />
    </>,
  ),
  'promotions_code.png': scene(
    220,
    180,
    <>
      <GiftBox x={-28} y={10} s={1.05} />
      <Ticket x={36} y={36} s={0.82} r={-10} />
    </>,
  ),
  'promotions_pending.png': scene(
    220,
    180,
    <>
      <GiftBox x={-8} y={6} s={1.15} />
      <ClockFace x={50} y={40} s={0.72} tone="sun" />
    </>,
    true,
  ),
  'promotions_success.png': scene(
    220,
    180,
    <>
      <GiftBox x={-4} y={10} s={1.15} />
      <Badge x={50} y={50} s={1.25} />
      <Confetti s={0.82} />
    </>,
  ),
  'Illustrations/referrals.png': scene(
    240,
    180,
    <>
      <Bust
        x={-64}
        y={-2}
        s={0.86}
        hair="long"
        hairColor={violet[800]}
        shirt={sun[500]}
        ground={violet[300]}
      />
      <Bust x={64} y={-2} s={0.86} skin="dark" shirt={violet[500]} ground={sun[200]} />
      <GiftBox y={24} s={0.74} />
    </>,
  ),
  'Illustrations/referrals_disabled.png': scene(240, 180, <GiftBox s={1.2} tone="gray" />),
  'modal_load_crypto.png': scene(
    220,
    190,
    <>
      <Phone s={0.8} y={4}>
        <Words x={20} y={32} width={60} size={9} fill={violet[700]} />
        <Circle cx={50} cy={88} r={32} fill={violet[300]} />
        <SignMark x={50} y={88} s={2} sign="down" stroke={violet[600]} />
        <Rect x={14} y={148} width={72} height={26} rx={13} fill={violet[500]} />
      </Phone>
      <Coin x={-72} y={-24} s={1.3} turn={0.8} r={-14} mark="bitcoin" />
      <Coin x={74} y={18} s={1.1} turn={0.8} r={14} tone="violet" mark="ether" />
      <Coin x={-68} y={42} s={0.85} turn={0.8} r={10} tone="green" mark="money" />
    </>,
  ),
};
