import type { ColorValue } from 'react-native';
import { G, Path } from 'react-native-svg';

const hook = 'M24 24h52L59 41';

/** The symbol of Zelto, 100 × 100: two equal strokes, one rotated by 180 degrees, that form a Z. */
export function Mark({ upper, lower }: { upper: ColorValue; lower: ColorValue }) {
  return (
    <G fill="none" strokeWidth={16.5} strokeLinecap="round" strokeLinejoin="round">
      <Path d={hook} stroke={upper} />
      <Path d={hook} stroke={lower} transform="rotate(180 50 50)" />
    </G>
  );
}

const letters =
  'M0 15H25L0 50H25M42 34H77A17.5 17.5 0 1 0 72 45M96-2V50M122 0V38C122 47 127 50 134 50M112 15H134M185 32.5A17.5 17.5 0 1 1 150 32.5A17.5 17.5 0 1 1 185 32.5';

/** Mark and name in a row, 172 × 48. */
export function Logo({ upper, lower, name }: { upper: ColorValue; lower: ColorValue; name: ColorValue }) {
  return (
    <G>
      <G transform="translate(-4 -1) scale(.5)">
        <Mark upper={upper} lower={lower} />
      </G>
      <Path
        d={letters}
        transform="translate(58 8) scale(.6)"
        fill="none"
        stroke={name}
        strokeWidth={9.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
  );
}
