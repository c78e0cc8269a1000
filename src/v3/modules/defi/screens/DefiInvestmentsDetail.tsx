import { toDecimal } from '@zelto/core-library';
import { Card, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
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
import { calculateWorth } from '@/money/prices/pricesModel';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { changeNameForIcons, removeFirstWord } from '@/money/yields/defiModel';
import { useInvestmentDetail } from '@/money/yields/useDefi';
import { useDefiMoney } from '@/money/yields/useDefiMoney';
import { settings } from '@/settings';
import { accountCurrencySelector } from '@/store/selectors';
import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useChangeColors } from '@/styles/useChangeColors';
import { DefiSkeletonDashboard } from '../components/DefiSkeletonDashboard';
import { HideAmountsButton } from '../components/DefiTotals';
import { LinkCard } from '../components/LinkCard';
import { PausedProtocols } from '../components/PausedProtocols';
import { ProtocolChips } from '../components/ProtocolChips';
import { ProtocolHelp } from '../components/ProtocolHelp';
import { DefiEventName, getInvestmentEventParams, logDefiEvent } from '../defiEvents';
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
      params: getInvestmentEventParams(removeFirstWord(crypto), protocol, investment),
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
  const eventParams = getInvestmentEventParams(coin, protocol, investment);
  useInfoHeader({ label: t('help'), onPress: () => setHelpOpen(true) });

  const handleOpenMovements = (investmentId: number) => {
    const name = DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_MOVEMENTS;
    logDefiEvent({ name, type: 'track', params: eventParams });
    navigationService.navigate('DefiMovementsList', { id: investmentId });
  };

  return (
    <Page hasNoMargins>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.title}>
          <CachedCoinImage currency={coin} width={32} height={32} />
          <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
            {coin}
          </TextView>
        </View>
        {isPaused && <PausedProtocols hideClose />}
        <Card disabledOnPress style={styles.card}>
          <ProtocolChips protocol={protocol} opportunity={opportunity} />
          <InvestedAmount coin={coin} investment={investment} />
          <Actions position={{ crypto, protocol, investment, opportunity }} isPaused={isPaused} />
        </Card>
        {investment && <EarnedYield coin={coin} investment={investment} />}
        <AvailableBalance coin={coin} eventParams={eventParams} />
        {investment && (
          <LinkCard
            title={t('defi_listings_footer_card_title')}
            testID="btn-defi-movements"
            onPress={() => handleOpenMovements(investment.id)}
          />
        )}
        <ProtocolConditions protocol={protocol} opportunity={opportunity} />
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

function InvestedAmount({ coin, investment }: { coin: string; investment?: DefiInvestment }) {
  const money = useDefiMoney();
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

/** Buttons that open the form for a deposit or a withdrawal. */
function Actions({ position, isPaused }: { position: DefiPosition; isPaused: boolean }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { crypto, protocol, investment, opportunity } = position;
  const { state } = useDefiLists();
  // Deposits aren't blocked before the offers are loaded, since the next screen shows their state.
  const isNoLongerOffered = state === 'success' && !opportunity;

  const openAmountScreen = ({ isCashin }: { isCashin: boolean }) => {
    const name = isCashin
      ? DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_DEPOSIT
      : DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_WITHDRAWAL;
    const eventParams = getInvestmentEventParams(removeFirstWord(crypto), protocol, investment);
    logDefiEvent({ name, type: 'track', params: eventParams });
    const routeParams = { isCashin, crypto, protocol, id: investment?.id };
    const openForm = () => navigationService.navigate('DefiCashinAndCashout', routeParams);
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
            onPress={() => openAmountScreen({ isCashin: false })}
          />
        </View>
      )}
      <View style={styles.action}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('defi_cashin_title')}
          testID="investment_detail_defi_cashin_button"
          disabled={isPaused || opportunity?.temporarily_disabled || isNoLongerOffered}
          onPress={() => openAmountScreen({ isCashin: true })}
        />
      </View>
    </View>
  );
}

function EarnedYield({ coin, investment }: { coin: string; investment: DefiInvestment }) {
  const { t } = useTranslation();
  const money = useDefiMoney();
  const changeColors = useChangeColors();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const price = useRate(coin, localCurrency)?.buy_rate;
  usePricesLoad();
  const localValue = calculateWorth(toDecimal(investment.profit).toString(), price);
  return (
    <Card disabledOnPress style={styles.small}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('zelto_defi_dashboard_card_header_title_2')}
      </TextView>
      <SingleLineText fontSize="HeadelineM" fontType="Bold" textColor={changeColors.gain} textAlign="Left">
        {money.ownFormat({ value: investment.profit, currency: coin })}
      </SingleLineText>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {`≈ ${money.ownFiat({ value: localValue, currency: localCurrency, hasCode: true })}`}
      </TextView>
    </Card>
  );
}

interface AvailableBalanceProps {
  coin: string;
  eventParams: Record<string, unknown>;
}

/** The customer's balance of the coin outside DeFi, with a button to buy more. */
function AvailableBalance({ coin, eventParams }: AvailableBalanceProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const money = useDefiMoney();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const { balance } = useAvailableBalance(coin);
  const balanceOf = useBalanceOf();

  const handleBuy = () => {
    const name = DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL_BUY;
    logDefiEvent({ name, type: 'track', params: eventParams });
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
        onPress={handleBuy}
      />
    </Card>
  );
}

/** The service fee of a protocol, and a link to its conditions. */
function ProtocolConditions({ protocol, opportunity }: Pick<DefiPosition, 'protocol' | 'opportunity'>) {
  const { t } = useTranslation();
  const { feeRate } = useMoneyFormat();
  const serviceFee = opportunity && (opportunity.fees?.service ?? 0);
  const pageTitle = encodeURIComponent(changeNameForIcons(protocol));
  const conditionsUrl = opportunity?.url || `${settings.pages.defiSafety}?title=${pageTitle}`;
  return (
    <View style={styles.notes}>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {t('defi_renew_evary_day_text', { costService: feeRate(serviceFee) })}
      </TextView>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {`${t('defi_details_protocols_conditions_text')} `}
        <TextView
          fontSize="BodyS"
          fontType="Bold"
          textColor="primary"
          nativeProps={{
            role: 'link',
            onPress: () => Linking.openURL(conditionsUrl).catch(() => undefined),
          }}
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
