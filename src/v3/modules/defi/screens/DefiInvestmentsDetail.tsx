import { toDecimal } from '@zelto/core-library';
import { Card, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { requireValidation } from '@/app/shared/validationPrompt';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { useAvailableBalance, useBalanceOf } from '@/money/balances/useBalanceOf';
import { worthOf } from '@/money/prices/pricesModel';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { changeNameForIcons, removeFirstWord, yieldPerSecond } from '@/money/yields/defiModel';
import { useInvestmentDetail } from '@/money/yields/useDefi';
import { settings } from '@/settings';
import { accountCurrencySelector } from '@/store/selectors';
import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import type { AppDispatch } from '@/store/store';
import { DefiSkeletonDashboard } from '../components/DefiSkeletonDashboard';
import { HideAmountsButton } from '../components/DefiTotals';
import { LinkCard } from '../components/LinkCard';
import { LiveYield } from '../components/LiveYield';
import { PausedProtocols } from '../components/PausedProtocols';
import { ProtocolChips } from '../components/ProtocolChips';
import { ProtocolHelp } from '../components/ProtocolHelp';
import { DefiEventName, investmentEventParams, logDefiEvent } from '../defiEvents';
import { useDefiLists, useOnFocus } from '../useDefiLists';

/** Screen about a coin in a protocol: the investment, its yields, and buttons to deposit and withdraw. */
export default function DefiInvestmentsDetail() {
  const { t } = useTranslation();
  const { crypto = '', protocol = '', id } = useRouteParams('DefiInvestmentsDetail') ?? {};
  const { investment, opportunity } = useInvestmentDetail({ crypto, protocol, id });
  const lists = useDefiLists();
  // Customers can see and withdraw their investment even if the offers can't be loaded.
  const state = investment ? 'success' : lists.state;
  useOnFocus(() =>
    logDefiEvent({
      name: DefiEventName.VIEW_DEFI_INVESTMENT_DETAIL,
      type: 'view',
      params: investmentEventParams(removeFirstWord(crypto), protocol, investment),
    }),
  );

  if (state === 'loading') return <DefiSkeletonDashboard />;
  if (state === 'error') {
    return (
      <Page>
        <LoadError onRetry={lists.retry} />
      </Page>
    );
  }
  if (!opportunity && !investment) {
    return <FeatureUnavailable text={t('send_super_input_search_unhandled_gateway_error')} />;
  }
  return (
    <InvestmentsDetailContent
      crypto={crypto}
      protocol={protocol}
      investment={investment}
      opportunity={opportunity}
    />
  );
}

interface DefiPosition {
  crypto: string;
  protocol: string;
  investment?: DefiInvestment;
  opportunity?: DefiProvider;
}

function InvestmentsDetailContent({ crypto, protocol, investment, opportunity }: DefiPosition) {
  const { t } = useTranslation();
  const [isHelpOpen, setHelpOpen] = useState(false);
  const coin = removeFirstWord(crypto);
  // A protocol can refuse deposits and still allow withdrawals, so the investment's own flag comes first.
  const isPaused = Boolean((investment ?? opportunity)?.temporarily_disabled);
  const params = investmentEventParams(coin, protocol, investment);
  useInfoHeader({ label: t('help'), onPress: () => setHelpOpen(true) });

  return (
    <Page hasNoMargins>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {isPaused && <PausedProtocols hideClose />}
        <Card disabledOnPress style={styles.card}>
          <View style={styles.title}>
            <CachedCoinImage currency={coin} width={32} height={32} />
            <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
              {coin}
            </TextView>
          </View>
          <ProtocolChips protocol={protocol} opportunity={opportunity} />
          <Invested coin={coin} investment={investment} />
          <Actions place={{ crypto, protocol, investment, opportunity }} isPaused={isPaused} />
        </Card>
        {investment && <Earned coin={coin} investment={investment} />}
        <AvailableBalance coin={coin} params={params} />
        {investment && (
          <LinkCard
            title={t('defi_listings_footer_card_title')}
            testID="btn-defi-movements"
            onPress={() => {
              const name = DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_MOVEMENTS;
              logDefiEvent({ name, type: 'track', params });
              navigationService.navigate('DefiMovementsList', { id: investment.id });
            }}
          />
        )}
        <Conditions protocol={protocol} opportunity={opportunity} />
      </ScrollView>
      <ProtocolHelp
        isVisible={isHelpOpen}
        onClose={() => setHelpOpen(false)}
        coin={coin}
        protocol={protocol}
        apy={opportunity?.apy}
      />
    </Page>
  );
}

function Invested({ coin, investment }: { coin: string; investment?: DefiInvestment }) {
  const money = useMoneyFormat();
  const localCurrency = useSelector(accountCurrencySelector);
  return (
    <View>
      <View style={styles.amount}>
        <SingleLineText fontSize="DisplayM" fontType="Bold" textAlign="Left" style={styles.shrinks}>
          {money.amount({ amount: investment?.crypto_amount ?? '0', currency: coin })}
        </SingleLineText>
        <HideAmountsButton />
      </View>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {`≈ ${money.amount({ amount: investment?.fiat_amount ?? '0', currency: localCurrency })}`}
      </TextView>
    </View>
  );
}

function Actions({ place, isPaused }: { place: DefiPosition; isPaused: boolean }) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { crypto, protocol, investment, opportunity } = place;
  const { state } = useDefiLists();
  const openAmountScreen = (isCashin: boolean) => {
    const name = isCashin
      ? DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT
      : DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL;
    logDefiEvent({
      name,
      type: 'track',
      params: investmentEventParams(removeFirstWord(crypto), protocol, investment),
    });
    const params = { isCashin, crypto, protocol, id: investment?.id };
    const openForm = () => navigationService.navigate('DefiCashinAndCashout', params);
    dispatch(requireValidation('full', openForm, 'Defi'));
  };
  return (
    <View style={styles.actions}>
      {investment && (
        <View style={styles.action}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('defi_cashout_title')}
            testID="investment_detail_defi_cashout_button"
            disabled={isPaused}
            onPress={() => openAmountScreen(false)}
          />
        </View>
      )}
      <View style={styles.action}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('defi_cashin_title')}
          testID="investment_detail_defi_cashin_button"
          // Enabled before the offers are loaded, since the next screen shows their state.
          disabled={isPaused || opportunity?.temporarily_disabled || (state === 'success' && !opportunity)}
          onPress={() => openAmountScreen(true)}
        />
      </View>
    </View>
  );
}

function Earned({ coin, investment }: { coin: string; investment: DefiInvestment }) {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const price = useRate(coin, localCurrency)?.buy_rate;
  usePricesLoad();
  const worth = worthOf(toDecimal(investment.profit).toString(), price);
  return (
    <Card disabledOnPress style={styles.small}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('zelto_defi_dashboard_card_header_title_2')}
      </TextView>
      <LiveYield
        // `LiveYield` adds what was earned since its first render to `amount`, so it has to be remounted for
        // a new amount.
        key={String(investment.profit)}
        amount={investment.profit}
        perSecond={yieldPerSecond(investment)}
        currency={coin}
      />
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {`≈ ${money.amount({ amount: worth, currency: localCurrency })}`}
      </TextView>
    </Card>
  );
}

function AvailableBalance({ coin, params }: { coin: string; params: Record<string, unknown> }) {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const money = useMoneyFormat();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const { balance } = useAvailableBalance(coin);
  const balanceOf = useBalanceOf();
  const buy = () => {
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_BUY, type: 'track', params });
    const currency_pair = `${coin}_${localCurrency}`;
    dispatch(setData({ ticker: coin, operation_type: 'BUY', action: 'BUY', currency_pair }));
    // An unknown balance doesn't count as an empty one.
    const localBalance = balanceOf(localCurrency);
    if (localBalance && toDecimal(localBalance).isZero()) openRoute({ name: 'CashInMethods' });
    else openRoute({ name: 'Swap', params: { currencyFrom: localCurrency, currencyTo: coin } });
  };
  return (
    <Card disabledOnPress style={styles.available}>
      <View style={styles.shrinks}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('wallet_crypto_balance')}
        </TextView>
        <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {money.amount({ amount: balance, currency: coin })}
        </SingleLineText>
      </View>
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="MEDIUM"
        text={t('defi_investments_detail_footer_subtitle', { currency_id: coin })}
        testID="investment_detail_buy_crypto_button"
        onPress={buy}
      />
    </Card>
  );
}

function Conditions({ protocol, opportunity }: Pick<DefiPosition, 'protocol' | 'opportunity'>) {
  const { t } = useTranslation();
  const { feeRate } = useMoneyFormat();
  const title = encodeURIComponent(changeNameForIcons(protocol));
  const url = opportunity?.url || `${settings.pages.defiSafety}?title=${title}`;
  return (
    <View style={styles.notes}>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {t('defi_renew_evary_day_text', {
          costService: feeRate(opportunity && (opportunity.fees?.service ?? 0)),
        })}
      </TextView>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {`${t('defi_details_protocols_conditions_text')} `}
        <TextView
          fontSize="BodyS"
          fontType="Bold"
          textColor="primary"
          nativeProps={{ role: 'link', onPress: () => Linking.openURL(url).catch(() => undefined) }}
        >
          {t('defi_details_protocols_conditions_text_link')}
        </TextView>
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space12V, paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space16V },
  card: { gap: Spacing.space16V },
  small: { gap: 4 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  shrinks: { flexShrink: 1 },
  /** Stacks the buttons if two don't fit side by side. */
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  action: { flexGrow: 1, flexBasis: 124 },
  available: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  notes: { gap: 8, marginTop: Spacing.space8V },
});
