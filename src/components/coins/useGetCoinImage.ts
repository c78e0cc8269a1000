import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { currenciesSelector } from '@/store/selectors';
import { downloadLogo, readLogo } from './coinLogos';

/** Returns the logo of a coin as the source of an SVG. */
export function useGetCoinImage(ticker: string) {
  const currencies = useSelector(currenciesSelector);
  const [logo, setLogo] = useState<{ ticker: string; svgText?: string }>();
  const logoUrl = currencies?.find((currency) => currency.ticker === ticker)?.url_images?.image_svg;

  useEffect(() => {
    let isActive = true;
    const load = async () => {
      const storedSvg = await readLogo(ticker);
      if (!isActive) return;
      setLogo({ ticker, svgText: storedSvg });
      if (storedSvg !== undefined || !logoUrl) return;
      const downloadedSvg = await downloadLogo(ticker, logoUrl);
      if (isActive) setLogo({ ticker, svgText: downloadedSvg });
    };
    load();
    return () => {
      isActive = false;
    };
  }, [ticker, logoUrl]);

  // Lists reuse their rows, so the last logo may be that of another coin.
  const currentLogo = logo?.ticker === ticker ? logo : undefined;
  return {
    svgText: currentLogo?.svgText,
    isLoading: !currentLogo,
    hasLogo: Boolean(logoUrl),
  };
}
