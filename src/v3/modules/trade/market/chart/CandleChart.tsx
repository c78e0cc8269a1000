import { useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { WebPage } from '@/platform/WebPage';
import { settings } from '@/settings';

interface CandleChartProps {
  /** The pair's code. */
  pair: string;
  /** Value of the chart page's `interval` parameter. If it is missing, the page uses its default. */
  period?: string;
}

/** Candlestick chart of a pair, drawn by a web page of the trading market. */
export function CandleChart({ pair, period }: CandleChartProps) {
  const { t } = useTranslation();
  const { themeType } = useTheme();
  const query = new URLSearchParams({ code: pair, ...(period && { interval: period }), theme: themeType });
  const uri = `${settings.hosts.tradeCharts}/tradingview/mobile.html?${query}`;
  // The page reads its query parameters only when it loads, so a new address mounts a new page.
  return <WebPage key={uri} uri={uri} title={t('zeltotrade_chart')} isPrivate />;
}
