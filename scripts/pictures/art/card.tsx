import { Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { Coin } from '../../../src/assets/drawings/kit/coin';
import { Shadow } from '../../../src/assets/drawings/kit/ground';
import { PaymentCard } from '../../../src/assets/drawings/kit/money';
import { gray, violet } from '../../../src/assets/drawings/palette';
import { type Picture, type Pictures, picture } from '../picture';
import { scene } from '../scene';

/**
 * Draws a background of two tones and a wave. It is stretched to fit behind texts, which would distort
 * anything more detailed.
 */
function ground(width: number, height: number, [from, to, wave]: [string, string, string]): Picture {
  const id = `ground${from.slice(1)}`;
  return picture(
    width,
    height,
    <G transform={`scale(${width / 100} ${height / 100})`}>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="1" y2="1">
          <Stop offset="0" stopColor={from} />
          <Stop offset="1" stopColor={to} />
        </LinearGradient>
      </Defs>
      <Rect width={100} height={100} fill={`url(#${id})`} />
      <Path d="M48 100C62 92 60 44 74 34S92 26 100 0V100Z" fill={wave} opacity={0.4} />
      <Path d="M66 100C78 94 76 66 86 58S96 52 100 40V100Z" fill={wave} opacity={0.5} />
    </G>,
    2,
  );
}

export const card: Pictures = {
  'zelto_card_banner_image.png': scene(
    150,
    120,
    <>
      <PaymentCard x={-2} y={-2} s={0.74} r={-9} />
      <Coin x={42} y={30} s={0.95} mark="bitcoin" />
    </>,
  ),
  'zelto_card_onboarding_card.png': scene(
    300,
    220,
    <>
      <Shadow x={0} y={84} width={190} />
      <PaymentCard x={18} y={-14} s={1.3} r={10} tone="lilac" />
      <PaymentCard x={-10} y={4} s={1.4} r={-8} />
      <Coin x={92} y={56} s={1.4} turn={0.85} r={10} mark="bitcoin" />
      <Coin x={-104} y={-44} s={1.1} turn={0.8} r={-12} tone="green" mark="money" />
    </>,
  ),
  'banner-zelto-card-background.png': ground(343, 120, [violet[500], violet[700], violet[400]]),
  '/v3/modules/card/assets/CardBackground.png': ground(343, 72, [violet[600], violet[800], violet[400]]),
  '/v3/modules/card/assets/CardStopped.png': ground(343, 72, [gray[500], gray[600], gray[400]]),
};
