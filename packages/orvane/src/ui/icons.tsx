import { useTheme } from '@zelto/norvela';
import Svg, { Circle, Path } from 'react-native-svg';
import { icons } from './symbols';

interface WalletIconProps {
  name: WalletIconName;
  size?: number;
  /** The text colour `neutralDarker` when absent. */
  color?: string;
}

export type WalletIconName = keyof typeof icons;

/** An icon that the design system doesn't have. It only decorates a text, so screen readers skip it. */
export function WalletIcon({ name, size = 24, color }: WalletIconProps) {
  const { theme } = useTheme();
  return (
    <Svg
      viewBox="0 -960 960 960"
      width={size}
      height={size}
      fill={color ?? theme.textColor.neutralDarker}
      aria-hidden
    >
      <Path d={icons[name]} />
    </Svg>
  );
}

const CONNECT_BLUE = '#3B99FC';

/** Icon for connected sites: two links that meet. */
export function WalletConnectIso({ size = 24, color = CONNECT_BLUE }: { size?: number; color?: string }) {
  return (
    <Svg viewBox="0 0 24 24" width={size} height={size} fill={color} aria-hidden>
      <Path d="M5.300 8.300a9.600 9.600 0 0 1 13.400 0l.5.450a.46.46 0 0 1 0 .660l-1.500 1.500a.24.24 0 0 1-.340 0l-.620-.620a6.700 6.700 0 0 0-9.400 0l-.660.660a.24.24 0 0 1-.340 0L4.800 9.400a.46.46 0 0 1 0-.660ZM21.800 11.300l1.350 1.320a.46.46 0 0 1 0 .660l-6.100 5.970a.48.48 0 0 1-.670 0l-4.320-4.240a.12.12 0 0 0-.170 0l-4.320 4.240a.48.48 0 0 1-.670 0L.850 13.280a.46.46 0 0 1 0-.660l1.350-1.320a.48.48 0 0 1 .670 0l4.320 4.240c.050.050.120.050.170 0l4.320-4.240a.48.48 0 0 1 .670 0l4.320 4.240c.050.050.120.050.170 0l4.320-4.240a.48.48 0 0 1 .640 0Z" />
    </Svg>
  );
}

/** Logo of the coin WLD. */
export function WLD({ size = 24 }: { size?: number }) {
  return (
    <Svg viewBox="0 0 32 32" width={size} height={size} fill="none" aria-hidden>
      <Circle cx={16} cy={16} r={16} fill="#191C20" />
      <Circle cx={16} cy={16} r={9.5} stroke="#FFFFFF" strokeWidth={2} />
      <Path d="M6.5 16h18.6M21.5 11.5h-3.9a4.5 4.5 0 0 0 0 9h3.9" stroke="#FFFFFF" strokeWidth={2} />
    </Svg>
  );
}
