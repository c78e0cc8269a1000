import { Circle, G } from 'react-native-svg';
import { Phone } from './kit/devices';
import { Badge, ClockFace } from './kit/objects';
import { IdCard } from './kit/papers';
import { Bust } from './kit/people';
import { paper, red, sun, violet } from './palette';
import { scene } from './scene';

function Portrait() {
  return (
    <Bust x={50} y={74} s={0.86} hair="long" hairColor={violet[800]} shirt={sun[500]} ground={violet[300]} />
  );
}

/** Recovering an account: the video to record, face and document in one picture. */
export const RecoveryVideo = scene(150, 150, () => (
  <G>
    <Phone s={0.62} y={2}>
      <Portrait />
      <IdCard x={50} y={138} s={0.56} />
    </Phone>
    <Circle cx={38} cy={-40} r={13} fill={paper} />
    <Circle cx={38} cy={-40} r={8} fill={red[500]} />
  </G>
));

/** Recovering an account: the video is being looked at. */
export const RecoveryReview = scene(
  150,
  150,
  () => (
    <G>
      <Phone s={0.62} y={2}>
        <Portrait />
        <Badge x={50} y={148} s={0.9} />
      </Phone>
      <ClockFace x={38} y={34} s={0.56} tone="sun" />
    </G>
  ),
  true,
);
