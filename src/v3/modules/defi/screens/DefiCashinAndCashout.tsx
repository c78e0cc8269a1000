import { toDecimal } from '@zelto/core-library';
import {
  Card,
  NorvelaButton,
  NorvelaModal,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { InputAmount } from '@/components/amount/InputAmount';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { calculateWorth } from '@/money/prices/pricesModel';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { estimateYearlyYield, isAmountValid, validateAmount } from '../amountModel';
import { DefiSectionRowCard } from '../components/DefiSectionRowCard';
import { formatEventAmount, getInvestmentEventParams, logDefiEvent } from '../defiEvents';
import { useOnFocus } from '../useDefiLists';
import { useDefiPosition } from '../useDefiPosition';

/** Defaults for missing route parameters. */
const DEFAULT_PARAMS = { isCashin: true, crypto: '', protocol: '' };

/** Screen for the amount of a deposit into a DeFi protocol or of a withdrawal from it. */
export default function DefiCashinAndCashout() {
  const { t } = useTranslation();
  const routeParams = { ...DEFAULT_PARAMS, ...useRouteParams('DefiCashinAndCashout') };
  const { coin, opportunity, balance, state, retry } = useDefiPosition(routeParams);
  useScreenTitle(`${t(routeParams.isCashin ? 'defi_cashin_title' : 'defi_cashout_title')} ${coin}`);
  usePricesLoad();

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  // A withdrawal is possible even if the protocol no longer offers the coin.
  const isOfferMissing = routeParams.isCashin && !opportunity;
  if (balance === undefined || isOfferMissing) {
    const reason = t('send_super_input_search_unhandled_gateway_error');
    return <LoadingOrError state="error" retry={retry} reason={reason} />;
  }
  return (
    <Page isFrame>
      <AmountForm balance={balance} />
    </Page>
  );
}

function AmountForm({ balance }: { balance: string }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const money = useMoneyFormat();
  const routeParams = useRouteParams('DefiCashinAndCashout');
  const { isCashin, crypto, protocol, id } = routeParams;
  const { coin, investment, opportunity, events } = useDefiPosition(routeParams);
  const { decimalSeparator } = useNumberFormat();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const price = useRate(coin, localCurrency)?.buy_rate;
  const [typedAmount, setTypedAmount] = useState('');
  const [isWithdrawingAll, setWithdrawingAll] = useState(false);
  const [isFocused, setFocused] = useState(false);
  // Yields can be added until the customer continues, and none of them is to stay invested.
  const amount = isWithdrawingAll ? balance : typedAmount;

  const validationInput = { amount, balance, isCashin, investment, opportunity };
  const problems = validateAmount(validationInput);
  const formatAmount = (value: string) => money.format({ value, currency: coin });
  const localValue = money.fiat({ value: calculateWorth(amount || '0', price), currency: localCurrency });

  const eventParams = getInvestmentEventParams(coin, protocol, investment);
  const trackAmount = (name: string, value: string) =>
    logDefiEvent({ name, type: 'track', params: { ...eventParams, [events.amount]: value } });
  useOnFocus(() => logDefiEvent({ name: events.view, type: 'view', params: eventParams }));

  const handleType = (text: string) => {
    setTypedAmount(text);
    setWithdrawingAll(false);
  };
  const handleUseAll = () => {
    trackAmount(events.all, balance);
    setTypedAmount(balance);
    setWithdrawingAll(!isCashin);
  };
  const handleContinue = () => {
    trackAmount(events.next, formatEventAmount(amount));
    Keyboard.dismiss();
    navigationService.navigate('DefiCashinAndCashoutConfirm', {
      isCashin,
      crypto,
      protocol,
      id,
      crypto_amount: amount,
      balance,
    });
  };

  return (
    <Page>
      <ScrollView
        style={styles.fill}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('defi_cashin_and_cashout_subtitle')}
        </TextView>
        <View>
          <View style={[styles.field, isFocused && styles.focused, problems.length > 0 && styles.wrong]}>
            <InputAmount
              currency={coin}
              value={amount}
              placeholder={`0${decimalSeparator}0`}
              accessibilityLabel={t('defi_cashin_and_cashout_subtitle')}
              testID="input-defi-amount"
              onChangeText={handleType}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
              style={styles.input}
            />
            <TextView fontSize="SubheadlineL" fontType="Bold">
              {coin}
            </TextView>
          </View>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.worth}>
            {localValue}
          </TextView>
        </View>
        {problems.map(({ messageKey, bound = '0' }) => (
          <TextView
            key={messageKey}
            fontSize="BodyM"
            textColor="error"
            textAlign="Left"
            nativeProps={{ role: 'alert' }}
          >
            {t(messageKey, {
              amount: money.format({ value: bound, currency: coin, withTicker: false }),
              currency: coin,
            })}
          </TextView>
        ))}
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={`${t('defi_cashin_and_cashout_input_title')} (${formatAmount(balance)})`}
          testID="btn-defi-use-all"
          onPress={handleUseAll}
        />
        <Card disabledOnPress style={styles.facts}>
          {isCashin ? (
            <DepositDetails amount={amount} />
          ) : (
            <WithdrawalDetails amount={amount} balance={balance} />
          )}
        </Card>
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('defi_cashin_and_cashout_button_continue_title')}
        testID="btn-defi-continue"
        disabled={!isAmountValid(validationInput)}
        onPress={handleContinue}
      />
      {isCashin && <EmptyBalanceModal coin={coin} isVisible={toDecimal(balance).isZero()} />}
    </Page>
  );
}

function DepositDetails({ amount }: { amount: string }) {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const { coin, protocolName, investment, opportunity } = useDefiPosition(
    useRouteParams('DefiCashinAndCashout'),
  );
  if (!opportunity) return null;
  const { apy, fees } = opportunity;
  const serviceFee = Number(fees?.service ?? 0);
  return (
    <>
      <DefiSectionRowCard
        title={t('defi_cashin_and_cashout_footer_cashin_title')}
        explanation={t('defi_cashin_and_cashout_footer_cashin_title_tooltip')}
        value={protocolName}
      />
      <DefiSectionRowCard
        title={t('defi_cashin_footer_subtitle')}
        explanation={t('zelto_defi_dashboard_list_opportunities_available_tooltip')}
        value={money.feeRate(apy)}
      />
      <DefiSectionRowCard
        title={t('defi_cashin_and_cashout_yields_title')}
        value={t('defi_cashin_and_cashout_yields_time')}
      />
      {serviceFee > 0 && (
        <DefiSectionRowCard
          title={t('defi_service_constitute_title')}
          explanation={t('buttom_sheet_defi_renew_evary_day_text', {
            costService: money.feeRate(serviceFee),
          })}
          value={money.feeRate(serviceFee)}
        />
      )}
      {investment && (
        <DefiSectionRowCard
          title={t('defi_currently_yield_title')}
          value={money.format({ value: investment.crypto_amount, currency: coin })}
        />
      )}
      <DefiSectionRowCard
        title={t('defi_cashin_and_cashout_yields_estimated_annual')}
        value={money.format({ value: estimateYearlyYield(amount, opportunity).toString(), currency: coin })}
        isBold
      />
    </>
  );
}

function WithdrawalDetails({ amount, balance }: { amount: string; balance: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const money = useMoneyFormat();
  const { coin, investment } = useDefiPosition(useRouteParams('DefiCashinAndCashout'));
  const remainingBalance = toDecimal(balance).minus(toDecimal(amount));
  return (
    <>
      <DefiSectionRowCard
        title={t('zelto_defi_dashboard_card_header_title_2')}
        value={money.format({ value: investment?.profit, currency: coin })}
        isBold
      />
      {remainingBalance.gte(0) && (
        <DefiSectionRowCard
          title={t('defi_cashout_you_leave_deposited')}
          value={money.format({ value: remainingBalance.toString(), currency: coin })}
          isBold
        />
      )}
      <View style={notes.note}>
        <NorvelaSvg name="Info" width={18} height={18} color={{ fill: theme.textColor.primary }} />
        <TextView fontSize="BodyM" textAlign="Left" style={notes.text}>
          {t('defi_cashin_and_cashout_yields_alert')}
        </TextView>
      </View>
    </>
  );
}

/** Dialog for customers who have none of the coin, with a button to buy some. */
function EmptyBalanceModal({ coin, isVisible }: { coin: string; isVisible: boolean }) {
  const { t } = useTranslation();
  return (
    <NorvelaModal
      type="News"
      show={isVisible}
      // Each button closes the dialog first, so this runs for the buttons as well.
      onClose={navigationService.goBack}
      title={t('defi_cashin_modal_title')}
      subtitle={`${t('defi_cashin_modal_subtitle')}. ${t('defi_cashin_modal_footer_title')}`}
      iconProps={{ iconName: 'IllustrationWarning' }}
      buttonProps={{
        text: t('defi_cashin_modal_button_call_to_action_title'),
        testID: 'btn-primary-not-enough-balance-deposit-defi',
        buttonOnPress: () => openRoute({ name: 'CryptoDetail', params: { currency: coin } }),
      }}
      buttonSecondaryProps={{ text: t('defi_cashin_modal_button_close_title') }}
    />
  );
}

const notes = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  text: { flex: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    content: { gap: Spacing.space12V, paddingVertical: Spacing.space16V },
    field: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 14,
      borderColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.neutralLightest,
    },
    focused: { borderColor: theme.stroke.primary },
    wrong: { borderColor: theme.stroke.error },
    input: { flex: 1, minWidth: 0, height: 60, fontSize: 24 },
    worth: { marginTop: 6, marginLeft: 16 },
    facts: { gap: Spacing.space8V },
  });
