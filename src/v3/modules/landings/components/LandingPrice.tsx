import { RatesItem } from '@/components/prices/RatesItem';
import { Unloaded } from '@/components/Unloaded';
import { usePricesLoad } from '@/money/prices/usePrice';

interface LandingPriceProps {
  ticker: string;
  onPress?: (currency: string) => void;
}

/** Current price of the coin that a landing page is about. */
export function LandingPrice(props: LandingPriceProps) {
  const { state, retry } = usePricesLoad({ withCharts: true });
  return state === 'failed' ? <Unloaded onRetry={retry} /> : <RatesItem hasChart {...props} />;
}
