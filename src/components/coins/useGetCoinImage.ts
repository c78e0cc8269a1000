import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import { downloadLogo, readLogo } from './coinLogos';

/**
 * Returns the logo of a coin as the source of an SVG, or the address of a picture if the back end has no SVG
 * for the coin.
 */
export function useGetCoinImage(ticker: string) {
  const currencies = useSelector(currenciesSelector);
  const marketPicture = useSelector(
    ({ zeltoTrade }: RootState) => zeltoTrade.currenciesInfoZeltoTrade?.[ticker]?.icon,
  );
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
    // Some coins are listed only on the trading market, so their picture comes from there.
    marketPicture: logoUrl ? undefined : marketPicture,
  };
}
