import Svg, { Circle, type SvgProps } from 'react-native-svg';
import type { IllustrationName } from './illustrationNames';

export default function Illustration({ name, ...rest }: SvgProps & { name: IllustrationName }) {
  return (
    <Svg viewBox="0 0 160 160" width={160} height={160} {...rest}>
      <Circle cx={80} cy={80} r={60} fill="#EFE2FF" />
    </Svg>
  );
}
