import { Circle, G, Path, Rect } from 'react-native-svg';
import { illustration } from './drawing';
import { Panel, Words } from './kit/charts';
import { Coin, CoinStack } from './kit/coin';
import { Phone } from './kit/devices';
import { Confetti, Halo, Shadow } from './kit/ground';
import { Mark } from './kit/mark';
import { PaymentCard, PiggyBank } from './kit/money';
import { Badge, Magnifier, Sprout } from './kit/objects';
import { QrCode } from './kit/papers';
import { Palm } from './kit/people';
import { sun, violet, white } from './palette';
import { scene } from './scene';

export const ZeltoCardVerticalCard = illustration(200, 320, () => (
  <G>
    <Rect width={200} height={320} rx={20} fill={violet[600]} />
    <Path d="M0 92C48 128 28 170 66 204S178 236 182 320H20A20 20 0 0 1 0 300Z" fill={violet[500]} />
    <Path d="M0 208C30 224 26 250 50 270S88 296 90 320H20A20 20 0 0 1 0 300Z" fill={violet[400]} />
    <Rect x={82} y={26} width={36} height={46} rx={8} fill={sun[300]} />
    <Path d="M82 49H118M100 26V72" stroke={sun[600]} strokeWidth={2.5} />
    <G transform="translate(122 244) scale(.58)">
      <Mark upper={white} lower={sun[400]} />
    </G>
  </G>
));

/** Offer of the payment card: a hand puts the card into a piggy bank. */
export const CardPigHand = illustration(120, 120, () => (
  <G>
    <Halo x={60} y={62} size={54} />
    <PaymentCard x={63} y={40} s={0.42} r={-82} />
    <PiggyBank x={58} y={84} s={0.68} />
    <Palm x={90} y={18} s={0.4} r={168} />
  </G>
));

export const OnboardingModalDefi = scene(190, 190, () => (
  <G>
    <Shadow x={0} y={62} width={140} />
    {(
      [
        [-42, 2, 'sun'],
        [0, 4, 'violet'],
        [42, 7, 'sun'],
      ] as const
    ).map(([x, count, tone]) => (
      <G key={x}>
        <CoinStack x={x} y={60} count={count} tone={tone} />
        <Sprout x={x} y={54 - count * 7} s={0.62 + count * 0.03} />
      </G>
    ))}
  </G>
));

/** Cashback that falls into an open hand. */
export const IllustrationZoRazi = scene(300, 220, () => (
  <G>
    <Palm x={2} y={48} s={1.5} />
    <Coin x={30} y={-14} s={1.7} mark="bitcoin" />
    <Coin x={-26} y={-46} s={1.1} turn={0.82} r={-16} />
    <Coin x={72} y={-56} s={0.95} turn={0.82} r={14} tone="violet" mark="ether" />
    <Confetti s={0.95} />
  </G>
));

export const QrInsufficientBalance = scene(150, 150, () => (
  <G>
    <Phone y={2} s={0.6}>
      <QrCode x={50} y={84} s={0.92} fill={violet[350]} />
      <Words x={24} y={144} width={52} size={7} />
    </Phone>
    <Badge x={36} y={34} mood="warning" sign="alert" />
  </G>
));

export const EmptyCryptoList = scene(180, 150, () => (
  <G>
    <Panel x={-4} y={-4} width={112} height={90}>
      {[16, 39, 62].map((y) => (
        <G key={y}>
          <Circle cx={20} cy={y + 6} r={8} fill={violet[300]} />
          <Words x={36} y={y} width={42} fill={violet[350]} />
          <Words x={36} y={y + 9} width={26} size={4} />
        </G>
      ))}
    </Panel>
    <Magnifier x={40} y={28} s={0.74} />
  </G>
));
