import { G, Path, Rect } from 'react-native-svg';
import { Candles, Panel, Words } from '../../../src/assets/drawings/kit/charts';
import { Coin, CoinStack } from '../../../src/assets/drawings/kit/coin';
import { Phone } from '../../../src/assets/drawings/kit/devices';
import { Dot, Halo, Shadow, Sparkle } from '../../../src/assets/drawings/kit/ground';
import { Banknote, PaymentCard, PiggyBank, Wallet } from '../../../src/assets/drawings/kit/money';
import { Bell, SignMark, Sprout } from '../../../src/assets/drawings/kit/objects';
import { Bust, HoldingFingers, HoldingHand } from '../../../src/assets/drawings/kit/people';
import { green, sun, violet } from '../../../src/assets/drawings/palette';
import { type Pictures, picture } from '../picture';

function BalanceRow({ y, width }: { y: number; width: number }) {
  return (
    <G>
      <Words x={33} y={y - 6} width={width} fill={violet[700]} />
      <Words x={33} y={y + 2} width={48 - width / 2} size={4} />
      <Words x={72} y={y - 3} width={18} size={6} fill={green[400]} />
    </G>
  );
}

function PersonScreen({ children, sends }: { children: React.ReactNode; sends: boolean }) {
  return (
    <G>
      {children}
      <Words x={25} y={94} width={50} size={7} fill={violet[700]} />
      <Words x={33} y={106} width={34} />
      <Rect x={14} y={136} width={72} height={34} rx={17} fill={sends ? violet[500] : green[500]} />
      <SignMark x={50} y={153} sign={sends ? 'up' : 'down'} />
    </G>
  );
}

export const onboarding: Pictures = {
  'asset_login.png': picture(
    320,
    290,
    <>
      <Halo x={160} y={150} size={128} />
      <HoldingHand x={160} y={128} />
      <Phone x={160} y={132}>
        <Words x={10} y={20} width={36} />
        <Words x={10} y={30} width={58} size={10} fill={violet[700]} />
        <Path d="M8 92C22 84 26 88 34 78S50 76 58 64S76 66 92 50V100H8Z" fill={violet[300]} />
        <Path
          d="M8 92C22 84 26 88 34 78S50 76 58 64S76 66 92 50"
          fill="none"
          stroke={violet[500]}
          strokeWidth={3}
          strokeLinecap="round"
        />
        <Coin x={19} y={118} s={0.55} mark="bitcoin" />
        <BalanceRow y={118} width={28} />
        <Coin x={19} y={143} s={0.55} tone="violet" mark="ether" />
        <BalanceRow y={143} width={24} />
        <Coin x={19} y={168} s={0.55} tone="green" mark="money" />
        <BalanceRow y={168} width={30} />
      </Phone>
      <HoldingFingers x={160} y={128} />
      <Coin x={62} y={92} s={1.7} turn={0.78} r={-14} mark="bitcoin" />
      <Coin x={258} y={66} s={1.35} turn={0.8} r={16} tone="violet" mark="ether" />
      <Coin x={44} y={196} s={0.9} turn={0.85} r={12} tone="green" mark="money" />
      <Sparkle x={98} y={38} />
      <Sparkle x={284} y={128} s={0.8} fill={violet[400]} />
      <Dot x={232} y={26} fill={sun[500]} />
      <Dot x={28} y={146} />
    </>,
  ),
  'onboarding_wallet.png': picture(
    320,
    290,
    <>
      <Halo x={160} y={150} size={128} />
      <Shadow x={160} y={252} width={210} />
      <Wallet x={156} y={176} s={1.4}>
        <Banknote x={-18} y={-46} r={-8} s={0.86} />
        <PaymentCard x={12} y={-38} r={7} s={0.72} />
      </Wallet>
      <Coin x={160} y={44} s={1.5} turn={0.85} r={-10} mark="bitcoin" />
      <Coin x={238} y={62} s={1.15} turn={0.8} r={16} tone="violet" mark="ether" />
      <Coin x={78} y={70} s={1.05} turn={0.8} r={-18} tone="sky" mark="money" />
      <Path
        d="M126 26V10M190 20V6M62 40V28M254 34V24"
        stroke={violet[400]}
        strokeWidth={4}
        strokeLinecap="round"
        opacity={0.7}
      />
      <Sparkle x={42} y={128} />
      <Sparkle x={292} y={150} s={0.8} fill={violet[400]} />
      <Dot x={282} y={40} fill={sun[500]} />
      <Dot x={32} y={200} />
    </>,
  ),
  'onboarding_txns.png': picture(
    320,
    290,
    <>
      <Halo x={160} y={150} size={128} />
      <Phone x={92} y={164} r={-8} s={0.98}>
        <PersonScreen sends>
          <Bust
            x={50}
            y={54}
            s={0.62}
            hair="long"
            hairColor={violet[800]}
            shirt={sun[500]}
            ground={violet[300]}
          />
        </PersonScreen>
      </Phone>
      <Phone x={228} y={164} r={8} s={0.98}>
        <PersonScreen sends={false}>
          <Bust x={50} y={54} s={0.62} skin="dark" shirt={violet[500]} ground={sun[200]} />
        </PersonScreen>
      </Phone>
      <Path
        d="M96 42C124 12 196 12 224 42"
        fill="none"
        stroke={violet[400]}
        strokeWidth={4}
        strokeLinecap="round"
        strokeDasharray="1 11"
      />
      <Path
        d="M214 43 226 45 227 32"
        fill="none"
        stroke={violet[400]}
        strokeWidth={4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Coin x={160} y={30} s={1.5} turn={0.85} r={10} mark="bitcoin" />
      <Sparkle x={38} y={30} />
      <Sparkle x={286} y={34} s={0.8} fill={violet[400]} />
      <Dot x={160} y={72} fill={sun[500]} />
      <Dot x={58} y={12} />
    </>,
  ),
  'onboarding_prices.png': picture(
    320,
    290,
    <>
      <Halo x={160} y={150} size={128} />
      <Panel x={150} y={136} width={216} height={172}>
        <Coin x={30} y={30} s={0.95} mark="bitcoin" />
        <Words x={54} y={19} width={60} size={8} fill={violet[700]} />
        <Words x={54} y={33} width={38} />
        <Rect x={156} y={18} width={44} height={22} rx={11} fill={green[200]} />
        <Path
          d="M168 33 178 23M170 23H178V31"
          fill="none"
          stroke={green[600]}
          strokeWidth={3}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <Path d="M18 72H198M18 104H198M18 136H198" stroke={violet[200]} strokeWidth={2} />
        <Candles
          x={30}
          y={156}
          step={22}
          values={[
            [4, 12, 34, 42, true],
            [16, 22, 40, 50, false],
            [12, 18, 46, 52, true],
            [32, 40, 58, 66, true],
            [34, 42, 60, 70, false],
            [36, 44, 70, 76, true],
            [52, 62, 84, 90, true],
            [66, 74, 98, 106, true],
          ]}
        />
      </Panel>
      <Panel x={226} y={232} width={130} height={50}>
        <Coin x={26} y={25} s={0.85} tone="violet" mark="ether" />
        <Words x={48} y={16} width={34} size={6} fill={violet[700]} />
        <Words x={48} y={28} width={22} />
        <Path
          d="M92 32 100 26 106 29 117 18"
          fill="none"
          stroke={green[500]}
          strokeWidth={3.5}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Panel>
      <Bell x={264} y={56} s={0.86} r={14} />
      <Sparkle x={36} y={34} />
      <Sparkle x={74} y={250} s={0.8} fill={violet[400]} />
      <Dot x={300} y={140} />
      <Dot x={214} y={24} fill={sun[500]} />
    </>,
  ),
  'onboarding_crypto.png': picture(
    320,
    290,
    <>
      <Halo x={160} y={150} size={128} />
      <Shadow x={162} y={252} width={280} />
      <CoinStack x={48} y={250} s={1.15} count={4} tone="violet" />
      <Sprout x={48} y={214} s={0.9} />
      <PiggyBank x={162} y={186} s={1.22} />
      <CoinStack x={282} y={250} s={1.15} count={7} />
      <Sprout x={282} y={184} s={0.95} />
      <Coin x={170} y={82} s={1.5} turn={0.85} r={-8} mark="bitcoin" />
      <Path
        d="M138 62V46M170 46V28M202 62V46"
        stroke={violet[400]}
        strokeWidth={4}
        strokeLinecap="round"
        opacity={0.7}
      />
      <Sparkle x={84} y={84} />
      <Sparkle x={250} y={72} s={0.8} fill={violet[400]} />
      <Dot x={34} y={140} />
      <Dot x={110} y={40} fill={sun[500]} />
    </>,
  ),
};
