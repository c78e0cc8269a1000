import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { settings } from '@/settings';
import type { TradeCurrencyInfo } from '@/store/slices/zeltoTrade';

const FALLBACK_ICON = `${settings.hosts.tradeImages}/currency_images/mobile/fiat.png`;

/** Icon of the coin that a pair trades. Coins without an icon, and all pairs together, share one. */
export function PairIcon({ coin, size }: { coin?: TradeCurrencyInfo; size: number }) {
  return (
    <CachedCoinImage
      currency={coin?.code ?? ''}
      picture={coin?.icon || FALLBACK_ICON}
      width={size}
      height={size}
    />
  );
}
