import { Image } from 'expo-image';
import type { CurrencyNetwork } from '@/money/addresses/networks';

interface NetworkIconProps {
  of: CurrencyNetwork;
  size: number;
  isFaded?: boolean;
}

export const NetworkIcon = ({ of: currencyNetwork, size, isFaded = false }: NetworkIconProps) => (
  <Image
    source={currencyNetwork.network.url_images?.image_svg}
    contentFit="contain"
    accessibilityLabel=""
    style={{ width: size, height: size, opacity: isFaded ? 0.4 : 1 }}
  />
);
