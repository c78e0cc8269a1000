import { useTheme } from '@zelto/norvela';
import { Image } from 'expo-image';
import type { OrvaneNetwork } from '../core/networks';

/** The picture of a network, which its name stands beside. */
export function NetworkIcon({ network: { icon }, size }: { network: OrvaneNetwork; size: number }) {
  const { theme } = useTheme();
  return (
    <Image
      source={icon || undefined}
      recyclingKey={icon}
      contentFit="contain"
      style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: theme.bg.neutral }}
      aria-hidden
    />
  );
}
