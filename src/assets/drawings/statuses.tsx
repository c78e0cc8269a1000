import { Circle, G } from 'react-native-svg';
import { illustration } from './drawing';
import { Confetti, Halo } from './kit/ground';
import { Badge, type Mood, type Sign } from './kit/objects';
import { Letter } from './kit/papers';
import { violet } from './palette';

function state(mood: Mood, sign: Sign) {
  return illustration(120, 120, () => (
    <G>
      <Circle cx={60} cy={60} r={58} fill={violet[500]} opacity={0.13} />
      <Badge x={60} y={58} s={2.2} mood={mood} sign={sign} />
    </G>
  ));
}

export const Estados_Error = state('bad', 'cross');
export const Estados_Success = state('good', 'check');
export const Estados_Warning = state('warning', 'alert');

export const Completado = illustration(160, 140, () => (
  <G transform="translate(80 72)">
    <Halo x={0} y={0} size={62} />
    <Badge s={2.3} />
    <Confetti s={0.66} />
  </G>
));

export const ReportSent = illustration(160, 140, () => (
  <G transform="translate(80 70)">
    <Halo x={0} y={0} size={62} />
    <Letter x={-4} y={0} s={0.9} r={-6} />
    <Badge x={42} y={28} />
  </G>
));
