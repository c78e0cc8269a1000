import { TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { HeaderHalvingImage } from '@/assets/drawings/landings';
import { CountdownDisplay } from '@/components/countdown/CountdownDisplay';
import { useHalving } from '@/money/market/halving';
import { LandingPrice } from '../components/LandingPrice';
import { BlockTextLanding, LandingView } from '../components/LandingView';

const { BTC } = SpecialCoins;

/** Landing page about the next Bitcoin halving, with a countdown. */
export default function CountdownLanding() {
  const { t } = useCountryTranslation();
  const { date, daysThreshold, isOver } = useHalving();
  useEffect(() => logEvent(viewEvent('view_halving')), []);

  const canDeposit = isScreenAvailable('CashInMethods');
  const openDeposit = () => {
    logEvent(actionEvent('select_halving_cashin'));
    openRoute({ name: 'CashInMethods' });
  };
  const paragraphs = [
    t('heaving_landing_screen_block_two_subtitle'),
    t('heaving_landing_screen_block_two_subtitle_two'),
  ];

  return (
    <LandingView
      bandColor="primaryLightest"
      picture={<HeaderHalvingImage width={200} height={200} />}
      title={t('heaving_landing_screen_title')}
      buttonPrimary={{
        label: t('heaving_landing_screen_button_primary'),
        onPress: () => {
          logEvent(actionEvent('select_halving_buy'));
          openRoute({ name: 'Swap', params: { currencyTo: BTC } });
        },
      }}
      buttonSecondary={
        canDeposit ? { label: t('heaving_landing_screen_button_secondary'), onPress: openDeposit } : undefined
      }
    >
      {date && !isOver && (
        <CountdownDisplay date={date} daysThreshold={daysThreshold} backgroundColor="neutralDarkest" />
      )}
      <LandingPrice
        ticker={BTC}
        showFavoriteIcon
        onPress={(currency) => {
          logEvent(actionEvent('select_prices_crypto', { crypto_currency: currency }));
          openRoute({ name: 'CryptoDetail', params: { currency } });
        }}
      />
      <BlockTextLanding
        title={t('heaving_landing_screen_block_one_title')}
        subtitle={t('heaving_landing_screen_block_one_subtitle')}
      />
      <BlockTextLanding
        title={t('heaving_landing_screen_block_two_title')}
        subtitle={paragraphs.join('\n')}
      />
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {t('heaving_landing_screen_legend')}
      </TextView>
    </LandingView>
  );
}
