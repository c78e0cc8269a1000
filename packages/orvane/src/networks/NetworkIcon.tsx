import type { ReactNode } from 'react';
import Svg, { Circle, Path } from 'react-native-svg';
import { ApiChainIds } from '../core/constants';
import type { OrvaneNetwork } from '../core/networks';
import { GenericCoin, RemoteImage } from '../ui/RemoteImage';

/** Icons of networks that use Ethereum's coin. The coin's image wouldn't tell these networks apart. */
const ownIcons: Readonly<Record<string, ReactNode>> = {
  [ApiChainIds.Arbitrum]: (
    <>
      <Circle cx={16} cy={16} r={16} fill="#213147" />
      <Path d="M16 5.5 25.1 10.75v10.5L16 26.5 6.9 21.25v-10.5Z" stroke="#12AAFF" strokeWidth={1.8} />
      <Path d="M11.6 20.8 16 10.6l4.4 10.2" stroke="#FFFFFF" strokeWidth={2.4} strokeLinecap="round" />
    </>
  ),
  [ApiChainIds.Optimism]: (
    <>
      <Circle cx={16} cy={16} r={16} fill="#FF0420" />
      <Circle cx={10.8} cy={16} r={3.7} stroke="#FFFFFF" strokeWidth={2.6} />
      <Path d="M18.2 20.9v-8.5h3a2.9 2.9 0 0 1 0 5.8h-3" stroke="#FFFFFF" strokeWidth={2.6} />
    </>
  ),
};

/** Icon of a network. Hidden from screen readers, since the network's name stands beside it. */
export function NetworkIcon({ network: { id, name, icon }, size }: { network: OrvaneNetwork; size: number }) {
  const ownIcon = ownIcons[id];
  if (ownIcon) {
    return (
      <Svg width={size} height={size} viewBox="0 0 32 32" fill="none" aria-hidden>
        {ownIcon}
      </Svg>
    );
  }
  return (
    <RemoteImage uri={icon} size={size} fallback={<GenericCoin symbol={name.slice(0, 1)} size={size} />} />
  );
}
