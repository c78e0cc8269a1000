import { LoadError } from '@/components/LoadError';
import { RatesItem } from '@/components/prices/RatesItem';
import { usePricesLoad } from '@/money/prices/usePrice';

interface LandingPriceProps {
  ticker: string;
  onPress?: (currency: string) => void;
  showFavoriteIcon?: boolean;
}

/** Current price of the coin that a landing page is about. */
export function LandingPrice(props: LandingPriceProps) {
  const { state, retry } = usePricesLoad({ withCharts: true });
  return state === 'error' ? <LoadError onRetry={retry} /> : <RatesItem hasChart {...props} />;
}
