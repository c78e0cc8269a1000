import { Circle, G, Path } from 'react-native-svg';
import { Words } from '../../../src/assets/drawings/kit/charts';
import { Phone } from '../../../src/assets/drawings/kit/devices';
import { Dot, Halo, Shadow, Sparkle } from '../../../src/assets/drawings/kit/ground';
import { Badge, Cloud } from '../../../src/assets/drawings/kit/objects';
import { sun, violet } from '../../../src/assets/drawings/palette';
import { type Pictures, picture } from '../picture';

export const shell: Pictures = {
  'error_internet.png': picture(
    220,
    225,
    <>
      <Halo x={110} y={112} size={100} />
      <Shadow x={110} y={210} width={130} />
      <Cloud x={46} y={160} s={0.95} fill={violet[350]} />
      <Cloud x={180} y={118} s={0.8} fill={violet[350]} />
      <Phone x={110} y={116} s={0.84}>
        <G transform="translate(50 96)" fill="none" strokeLinecap="round">
          <Path d="M-30-16A42 42 0 0 1 30-16" stroke={violet[300]} strokeWidth={8} />
          <Path d="M-17-2A24 24 0 0 1 17-2" stroke={violet[300]} strokeWidth={8} />
          <Circle cy={13} r={6} fill={violet[300]} />
          <Path d="M-24-36 25 23" stroke={violet[100]} strokeWidth={16} />
          <Path d="M-24-36 25 23" stroke={violet[500]} strokeWidth={7} />
        </G>
        <Words x={20} y={138} width={60} size={7} fill={violet[700]} />
        <Words x={28} y={151} width={44} />
      </Phone>
      <Badge x={156} y={42} s={1.25} mood="warning" sign="alert" />
      <Sparkle x={34} y={74} s={0.9} />
      <Sparkle x={190} y={176} s={0.7} fill={violet[400]} />
      <Dot x={204} y={76} fill={sun[500]} />
      <Dot x={58} y={36} />
    </>,
  ),
};
