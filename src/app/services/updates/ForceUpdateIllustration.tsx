import { G } from 'react-native-svg';
import { Phone } from '@/assets/drawings/kit/devices';
import { Mark } from '@/assets/drawings/kit/mark';
import { Badge } from '@/assets/drawings/kit/objects';
import { violet } from '@/assets/drawings/palette';
import { scene } from '@/assets/drawings/scene';

/** Drawing of a phone that receives a new version. */
export const ForceUpdateIllustration = scene(200, 200, () => (
  <Phone s={0.68}>
    <G transform="translate(20 40) scale(.6)">
      <Mark upper={violet[600]} lower={violet[400]} />
    </G>
    <Badge x={50} y={146} mood="calm" sign="down" s={1.1} />
  </Phone>
));
