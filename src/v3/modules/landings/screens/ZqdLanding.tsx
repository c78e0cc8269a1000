import { TextView } from '@zelto/norvela';
import { type ComponentType, useEffect, useEffectEvent } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { SvgProps } from 'react-native-svg';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { fenmora } from '@/assets/bitmaps/landings';
import { FireIcon, MoneySymbol, TrendIcon } from '@/assets/drawings/landings';
import { useLightStatusBar } from '@/components/useLightStatusBar';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useGateways } from '@/money/gateways/useGateways';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { settings } from '@/settings';
import { LandingPrice } from '../components/LandingPrice';
import { BlockTextLanding, LandingView } from '../components/LandingView';

const { ZQD } = SpecialCoins;

/** Landing page about the exchange's own dollar stablecoin. */
export default function ZqdLanding() {
  const { t } = useCountryTranslation();
  const { percentage } = useMoneyFormat();
  const { source = 'news' } = useRouteParams('ZqdLanding') ?? {};
  const { getCurrencyInfo } = useCurrencies();
  const { isSomeGatewayWithEnabledAction } = useGateways();
  useLightStatusBar();
  const logView = useEffectEvent(() => logEvent(viewEvent('view_landing_zqd', { source })));
  useEffect(() => logView(), []);

  const profit = getCurrencyInfo(ZQD)?.badges[0]?.values?.profit;
  const profitText = profit
    ? `${percentage(String(profit))} ${t('zqd_mobile_landing_holder_bullet_2')}`
    : t('zqd_mobile_landing_bullet_2');
  const canDeposit = isSomeGatewayWithEnabledAction('DEPOSIT') && isScreenAvailable('CashInMethods');
  const openDeposit = () => {
    logEvent(actionEvent('select_landing_zqd_cash_in'));
    openRoute({ name: 'CashInMethods' });
  };

  return (
    <LandingView
      bandColor="zqd"
      picture={<Image source={fenmora} alt="" resizeMode="contain" style={styles.picture} />}
      title={t('zqd_mobile_landing_title')}
      buttonPrimary={{
        label: t('zqd_mobile_landing_buy_button'),
        onPress: () => {
          logEvent(actionEvent('select_landing_zqd_buy'));
          openRoute({ name: 'Buy', params: { currency: ZQD } });
        },
      }}
      buttonSecondary={
        canDeposit ? { label: t('zqd_mobile_landing_cashin_button'), onPress: openDeposit } : undefined
      }
    >
      <LandingPrice ticker={ZQD} />
      <View style={styles.points}>
        <Point Icon={FireIcon} text={t('zqd_mobile_landing_bullet_1')} />
        <Point Icon={TrendIcon} text={profitText} />
        <Point Icon={MoneySymbol} text={t('zqd_mobile_landing_bullet_3')} />
      </View>
      <BlockTextLanding
        title={t('zqd_mobile_landing_title_deposit')}
        subtitle={t('zqd_mobile_landing_paragraph_deposit')}
      />
      <BlockTextLanding
        title={t('zqd_mobile_landing_subtitle')}
        subtitle={t('zqd_mobile_landing_paragraph')}
      />
      <BlockTextLanding
        title={t('zqd_mobile_landing_por_title')}
        subtitle={t('zqd_mobile_landing_por_paragraph')}
        textLink={t('zqd_mobile_landing_por_text_link', { website: settings.domains.website })}
      />
    </LandingView>
  );
}

const Point = ({ Icon, text }: { Icon: ComponentType<SvgProps>; text: string }) => (
  <View style={styles.point}>
    <Icon width={24} height={24} />
    <TextView fontSize="BodyM" fontType="Medium" textAlign="Left" style={styles.text}>
      {text}
    </TextView>
  </View>
);

const styles = StyleSheet.create({
  picture: { width: 160, height: 100 },
  points: { gap: 16 },
  point: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});
