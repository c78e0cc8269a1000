import { useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { WebPage } from '@/platform/WebPage';
import { settings } from '@/settings';

interface CandleChartProps {
  /** The pair's code. */
  pair: string;
  /** As the chart page names it; without one the page has its own. */
  period?: string;
}

/** The candles of a pair, drawn by the market's own page. */
export function CandleChart({ pair, period }: CandleChartProps) {
  const { t } = useTranslation();
  const { themeType } = useTheme();
  const query = new URLSearchParams({ code: pair, ...(period && { interval: period }), theme: themeType });
  const uri = `${settings.hosts.tradeCharts}/tradingview/mobile.html?${query}`;
  // The page reads its address once.
  return <WebPage key={uri} uri={uri} title={t('zeltotrade_chart')} isPrivate />;
}
