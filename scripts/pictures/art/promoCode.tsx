import { G, Path, Rect } from 'react-native-svg';
import { Sparkle } from '../../../src/assets/drawings/kit/ground';
import { Ticket } from '../../../src/assets/drawings/kit/papers';
import { sun, violet } from '../../../src/assets/drawings/palette';
import { type Pictures, picture } from '../picture';

/** The two images of the promotion code's animation: an open box, and the coupon that rises out of it. */
export const promoCode: Pictures = {
  'animations/images/img_0.png': picture(
    478,
    485,
    <G>
      <Rect x={64} y={290} width={350} height={172} rx={24} fill={violet[700]} />
      <Rect x={64} y={278} width={350} height={172} rx={24} fill={violet[500]} />
      <Path d="M64 302A24 24 0 0 1 88 278H390A24 24 0 0 1 414 302V322H64Z" fill={violet[400]} />
      <Rect x={206} y={278} width={66} height={172} fill={sun[400]} />
      <Rect x={206} y={322} width={66} height={9} fill={sun[600]} opacity={0.6} />
      <Sparkle x={40} y={180} s={2.4} />
      <Sparkle x={436} y={120} s={2} fill={violet[400]} />
      <Sparkle x={420} y={232} s={1.4} />
    </G>,
    1,
  ),
  'animations/images/img_1.png': picture(272, 259, <Ticket x={136} y={130} s={1.9} r={-8} />, 1),
};
