import { useNavigation } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import {
  Alert,
  BottomSheet,
  Card,
  NorvelaBanner,
  NorvelaButton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { CurrencyLocations, CurrencyTypes, SpecialCoins } from '@/app/shared/currencyKinds';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { customHeader } from '@/app/shared/screens/headers';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { fenmoraBanner } from '@/assets/bitmaps/landings';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { HalvingTooltip } from '@/components/countdown/HalvingTooltip';
import { Page } from '@/components/Page';
import { RequireCurrency } from '@/components/RequireCurrency';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { SingleLineText } from '@/components/SingleLineText';
import { useGetBalancesWallet } from '@/money/balances/useGetBalancesWallet';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useGetAlerts } from '@/money/prices/priceAlerts';
import { usePricesLoad } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import { accountCountrySelector, accountCurrencySelector } from '@/store/selectors';
import type { CurrencyCard, CurrencyInfo } from '@/store/slices/currencies';
import { CurrencyActions } from '../components/CurrencyActions';
import { CurrencyProfitChart } from '../components/CurrencyProfitChart';
import { CurrencyTransactions } from '../components/CurrencyTransactions';
import { PRICE_HISTORY, RealtimeChart } from '../components/RealtimeChart';
import { useFavorites } from '../useFavorites';

/** Screen about one currency: the customer's balance, the price, the yields and the available actions. */
export default function CryptoDetail() {
  const currency = useRouteParams('CryptoDetail')?.currency;
  return <RequireCurrency currency={currency}>{(ticker) => <Detail currency={ticker} />}</RequireCurrency>;
}

function Detail({ currency }: { currency: string }) {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const { amount, ownFiat } = useMoneyFormat();
  const { getCurrencyInfo } = useCurrencies();
  const { data, isFetching, fetchBalancesWallet } = useGetBalancesWallet();
  const prices = usePricesLoad();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const info = getCurrencyInfo(currency);
  const [selectedCard, setSelectedCard] = useState<CurrencyCard>();
  const [isSheetOpen, setSheetOpen] = useState(false);
  useHeaderActions(currency, info);
  const routeParams = useRouteParams('CryptoDetail');
  // biome-ignore lint/correctness/useExhaustiveDependencies: also logs when a price alert reopens the screen
  useEffect(() => {
    logEvent(viewEvent('view_crypto_detail', { crypto_currency: currency }));
  }, [currency, routeParams]);

  const balance = data.wallet?.currencies?.find((entry) => entry.currency === currency);
  // Without a loaded wallet, the balance is unknown, not 0.
  const defaultAmount = data.wallet?.success ? '0' : undefined;
  // If the coin has no price, `amount_fiat` is empty. The worth is then unknown, not 0.
  const worth = balance ? balance.amount_fiat : defaultAmount;
  const firstCard = info?.cards?.[0];

  const openDetails = (card?: CurrencyCard) => {
    setSelectedCard(card);
    setSheetOpen(true);
  };
  const handleRefresh = () => {
    prices.retry();
    fetchBalancesWallet();
    queryClient.invalidateQueries({ queryKey: [PRICE_HISTORY, currency] });
  };

  return (
    <Page hasNoMargins>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={handleRefresh} />}
      >
        <View style={styles.balance}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" isHeading>
            {t('my_balance')}
          </TextView>
          <View style={styles.balanceRow}>
            <CachedCoinImage currency={currency} width={35} height={35} />
            <View style={styles.amount}>
              <SingleLineText fontSize="DisplayM" fontType="Bold" textAlign="Left">
                {amount({ amount: balance?.amount ?? defaultAmount, currency })}
              </SingleLineText>
            </View>
          </View>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {ownFiat({ value: worth, currency: localCurrency })}
          </TextView>
        </View>
        <CurrencyCards info={info} onPress={openDetails} />
        {currency === SpecialCoins.BTC && <HalvingTooltip />}
        <CurrencyActions currency={currency} />
        <OwnTokenBanner currency={currency} />
        <RealtimeChart currency={currency} color={info?.color} />
        {info && hasEnabledAction(info.actions, ['SAVINGS_GRAPH']) && (
          <CurrencyProfitChart
            key={currency}
            info={info}
            onPressTitleIcon={firstCard?.extra_data ? () => openDetails(firstCard) : undefined}
          />
        )}
        <CurrencyTransactions currency={currency} isFiat={info?.type === CurrencyTypes.FIAT} />
        {info && (
          <CurrencyDataBottomSheet
            info={info}
            details={selectedCard?.extra_data}
            isVisible={isSheetOpen}
            onClose={() => setSheetOpen(false)}
          />
        )}
      </ScrollView>
    </Page>
  );
}

/** Sets the header's buttons: price alerts, help about the exchange's own tokens, and the favorite mark. */
function useHeaderActions(currency: string, info: CurrencyInfo | undefined): void {
  const navigation = useNavigation();
  const { data: alerts } = useGetAlerts();
  const { isFavorite, setFavorite } = useFavorites();
  const hasAlerts = alerts.some((group) => group.currency === currency);
  const canSetAlert =
    hasEnabledAction(info?.actions ?? [], ['PRICE_ALERT']) && isScreenAvailable('PriceAlerts');
  const isFavoriteCurrency = isFavorite(currency);

  useEffect(() => {
    const headerRightComponent = () => (
      <RightHeader
        currency={currency}
        canSetAlert={canSetAlert}
        hasAlerts={hasAlerts}
        isFavorite={isFavoriteCurrency}
        onPressFavorite={() => setFavorite(currency)}
      />
    );
    navigation.setOptions(customHeader({ headerRightComponent }));
  }, [navigation, currency, canSetAlert, hasAlerts, isFavoriteCurrency, setFavorite]);
}

interface RightHeaderProps {
  currency: string;
  canSetAlert: boolean;
  hasAlerts: boolean;
  isFavorite: boolean;
  onPressFavorite: () => void;
}

function RightHeader({ currency, canSetAlert, hasAlerts, isFavorite, onPressFavorite }: RightHeaderProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const country = useSelector(accountCountrySelector);
  const renderIconButton = (name: NorvelaSvgName, label: string, onPress: () => void) => (
    <NorvelaButton
      buttonType="TERTIARY"
      buttonSize="SMALL"
      iconOnly
      accessibilityLabel={label}
      icon={() => <NorvelaSvg name={name} width={20} height={20} color={{ fill: theme.textColor.primary }} />}
      onPress={onPress}
    />
  );
  return (
    <View style={styles.actions}>
      {canSetAlert &&
        renderIconButton(
          hasAlerts ? 'NotificationActive' : 'NotificationAdd',
          t('price_alert_screen_title'),
          () => {
            logEvent(actionEvent('select_crypto_detail_price_alert', { crypto_currency: currency }));
            openRoute({ name: 'PriceAlerts', params: { currency } });
          },
        )}
      {currency === SpecialCoins.ZLT &&
        isScreenAvailable('ZltInitial') &&
        renderIconButton('Question', t('help'), () => openRoute({ name: 'ZltInitial' }))}
      {currency === SpecialCoins.ZQD &&
        renderIconButton('Question', t('help'), () => {
          const { aboutZqdBrazil, aboutZqd } = settings.pages;
          openURL(country === 'BR' ? aboutZqdBrazil : aboutZqd).catch(() => undefined);
        })}
      {renderIconButton(
        isFavorite ? 'FavoriteCircle' : 'Favorite',
        t(isFavorite ? 'remove_favorite' : 'add_favorite'),
        onPressFavorite,
      )}
    </View>
  );
}

/** Converts the yearly reward to a number, so that it is formatted for the customer's country. */
const withNumericProfit = ({ profit, ...values }: Record<string, unknown> = {}) =>
  profit ? { ...values, profit: Number(profit) } : values;

interface CurrencyCardsProps {
  info: CurrencyInfo | undefined;
  onPress: (card: CurrencyCard) => void;
}

/** Cards with the exchange's information about the currency. */
function CurrencyCards({ info, onPress }: CurrencyCardsProps) {
  const { t } = useCountryTranslation();
  const { theme } = useTheme();
  const cards = info?.cards?.filter(({ location }) => location?.includes(CurrencyLocations.detail)) ?? [];
  return cards.map((card) => (
    <Card key={card.title} onPress={card.extra_data ? () => onPress(card) : undefined} style={styles.card}>
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.text}>
        {t(card.title, withNumericProfit(card.values))}
      </TextView>
      {card.extra_data && (
        <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
      )}
    </Card>
  ));
}

function OwnTokenBanner({ currency }: { currency: string }) {
  const { t } = useTranslation();
  if (currency === SpecialCoins.ZLT) {
    return (
      <Alert
        hideClose
        widthAlert="100%"
        titleText={t('crypto_detail_zlt_banner')}
        numberOfLinesForTitle={3}
      />
    );
  }
  if (currency !== SpecialCoins.ZQD || !isScreenAvailable('ZqdLanding')) return null;
  return (
    <NorvelaBanner
      type="Fenmora"
      title={t('crypto_detail_zqd_alert_title')}
      icon={() => <Image source={fenmoraBanner} alt="" style={styles.token} />}
      titleTextProps={{ nativeProps: { numberOfLines: 3 } }}
      handleOnPress={() => {
        logEvent(actionEvent('select_crypto_detail_learn_more crypto_currency'));
        openRoute({ name: 'ZqdLanding', params: { source: 'crypto_detail' } });
      }}
    />
  );
}

interface CurrencyDataBottomSheetProps {
  info: CurrencyInfo;
  details: CurrencyCard['extra_data'] | undefined;
  isVisible: boolean;
  onClose: () => void;
}

/** Bottom sheet with the conditions and the small print of a pressed card. */
function CurrencyDataBottomSheet({ info, details, isVisible, onClose }: CurrencyDataBottomSheetProps) {
  const { t } = useTranslation();
  const values = withNumericProfit({ currency: info.ticker, profit: info.savings?.apy });
  const footer = details?.footer;
  const isLink = footer?.description?.includes('link');
  const linkProps = {
    role: 'link',
    onPress: () => openURL(settings.pages.legal).catch(() => undefined),
  } as const;

  return (
    <BottomSheet show={isVisible} onClose={onClose} title={details ? t(details.title) : undefined}>
      <View style={styles.sheet}>
        {details?.check_list?.map(({ title }) => (
          <TextView key={title} fontSize="BodyM" textAlign="Left">
            {t(title, values)}
          </TextView>
        ))}
        {footer && (
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
            {`${t(footer.title)} `}
            {footer.description ? (
              <TextView
                fontSize="BodyM"
                fontType="Bold"
                textColor={isLink ? 'primary' : 'neutralDarker'}
                nativeProps={isLink ? linkProps : undefined}
              >
                {t(footer.description)}
              </TextView>
            ) : null}
          </TextView>
        )}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space20V, paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
  balance: { gap: 4 },
  balanceRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  amount: { flexShrink: 1 },
  actions: { flexDirection: 'row', alignItems: 'center' },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 14 },
  text: { flex: 1 },
  token: { width: 52, height: 52 },
  sheet: { gap: 16, paddingBottom: 16 },
});
