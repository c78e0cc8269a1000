import { useIsFocused } from '@react-navigation/native';
import {
  NorvelaDropDown,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { navigationService } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { IllustrationFinanceChip } from '@/assets/drawings/landings';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { useInnerSteps } from '@/components/useInnerSteps';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { calculateUnits } from '@/money/prices/pricesModel';
import { useConfirmationRate } from '@/money/prices/usePrice';
import type { ConfirmationValue } from '@/money/resources/confirmationValues';
import { resources } from '@/money/resources/resources';
import { useChoice } from '@/money/resources/useChoice';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useResources } from '@/money/resources/useResources';
import { GenericErrorType } from '@/money/usdAccount/usdAccountModel';
import { getBankAccountInfo } from '@/money/usdAccount/usdAccountRequests';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import {
  accountCurrencySelector,
  balanceSelector,
  bankAccountUsdInfoSelector,
  currenciesSelector,
} from '@/store/selectors';
import { setBankAccountUsdInfo } from '@/store/slices/bankAccount';
import { useAppDispatch } from '@/store/useAppDispatch';
import { FooterButtons } from '../components/FooterButtons';
import { OpeningLoader } from '../components/OpeningLoader';
import { getAvailableCurrencies } from '../paymentModel';
import { BankAccountCreateEvents } from '../usdEvents';
import { useBankAccountCreate } from '../useBankAccountCreate';

const USD = 'USD';

/** Screen on which the customer pays for the opening of a US dollar account from one of their balances. */
export default function BankAccountCreate() {
  const { t } = useCountryTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { amount } = useMoneyFormat();
  const balanceOf = useBalanceOf();
  const { bankFee, availableCurrencies, openingTimeoutMs } = useSelector(bankAccountUsdInfoSelector);
  const { openingCostFiat } = bankFee;
  const accountCurrency = useSelector(accountCurrencySelector);
  const [selectedCurrency = '', setSelectedCurrency] = useChoice(availableCurrencies[0]);
  const { isOpening, open } = useBankAccountCreate(openingTimeoutMs);
  const { shown, loadState, isStillValid } = useConfirmationValues({
    cost: useOpeningCost(),
    // The cost is in US dollars. It is converted into the selected currency at the price at the time of
    // payment.
    price: useConfirmationRate(selectedCurrency, USD),
  });
  const { state, retry } = useResources(resources.balances, resources.currencies);
  const canCheckOptions = state === 'success' && !isOpening;
  const options = usePaymentOptions(availableCurrencies, canCheckOptions);
  // Blocks the way back while the account is being opened.
  useInnerSteps({ steps: 0, back: () => undefined, isBusy: isOpening });
  useEffect(() => {
    logEvent({ segmentView: { name: BankAccountCreateEvents.ViewDepositUsdPayment } });
  }, []);

  if (!shown) return <LoadingOrError {...loadState} />;
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  const total = calculateUnits(shown.cost, shown.price?.buy_rate, { isCost: true });

  const handleOpenSelector = () =>
    navigationService.navigate('BalanceCurrencySelector', {
      data: options,
      onListenerPressCurrency: ({ currency }) => setSelectedCurrency(currency.ticker),
    });

  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.badge}>
          <IllustrationFinanceChip width={32} height={32} fill={theme.textColor.primary} />
        </View>
        <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
          {t('bank_account_external_title')}
        </TextView>
        <SingleLineText fontSize="DisplayL" fontType="Bold">
          {amount({ amount: shown.cost, currency: USD, always: true })}
        </SingleLineText>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {`≈ ${amount({ amount: openingCostFiat, currency: accountCurrency, always: true })}`}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight">
          {t('bank_account_external_cost', {
            openingCost: amount({ amount: shown.cost, currency: USD, numbersOnly: true, always: true }),
            ticker: USD,
          })}
        </TextView>
        <View style={styles.rows}>
          <Row label={t('bank_account_external_amount_cost')}>
            <NorvelaDropDown
              testID="bank-account-create-dropdown"
              size="Small"
              type="Default"
              title={selectedCurrency}
              icon={(size) => <CachedCoinImage currency={selectedCurrency} width={size} height={size} />}
              onPress={handleOpenSelector}
            />
          </Row>
          <Row label={t('bank_account_external_available')}>
            <Value text={amount({ amount: balanceOf(selectedCurrency), currency: selectedCurrency })} />
          </Row>
          <View style={styles.line} />
          <Row label={t('bank_account_external_total_debit')}>
            <Value text={`≈ ${amount({ amount: total, currency: selectedCurrency, always: true })}`} />
          </Row>
        </View>
      </ScrollView>
      <FooterButtons
        primaryButton={{
          label: t('bank_account_external_primary_button'),
          terms: total,
          onPress: () => open(selectedCurrency, isStillValid),
          event: {
            name: BankAccountCreateEvents.SelectDepositUsdPaymentContinue,
            params: { currency_selected: selectedCurrency },
          },
        }}
        textLinkButton={{
          label: t('bank_account_create_usd_button_cancel'),
          onPress: navigationService.goHome,
          event: { name: BankAccountCreateEvents.SelectDepositUsdPaymentCancel },
        }}
      />
      {isOpening && <OpeningLoader />}
    </Page>
  );
}

/** Returns the opening cost of the stored offer. The offer is loaded again before the customer pays. */
function useOpeningCost(): ConfirmationValue<string> {
  const dispatch = useAppDispatch();
  return {
    value: useSelector(bankAccountUsdInfoSelector).bankFee.openingCost,
    loadState: { state: 'success', retry: () => undefined },
    fetchFresh: async () => {
      const offer = await getBankAccountInfo();
      if (!offer.ok) throw new Error('The offer could not be read');
      dispatch(setBankAccountUsdInfo(offer.data));
      return offer.data.bankFee.openingCost;
    },
  };
}

/**
 * Returns the balances that can pay for the opening. If there are none, this screen is replaced by one that
 * says how to get such a balance, or by the offer if the stored offer names no currencies. `canCheckOptions`
 * is false while the balances are loading or a payment is pending.
 */
function usePaymentOptions(availableCurrencies: readonly string[], canCheckOptions: boolean) {
  const balance = useSelector(balanceSelector);
  const currencies = useSelector(currenciesSelector);
  const isFocused = useIsFocused();
  const options = getAvailableCurrencies(availableCurrencies, balance.data, currencies);
  const hasNoOptions = canCheckOptions && options.length === 0 && isFocused;
  const hasOffer = availableCurrencies.length > 0;
  useEffect(() => {
    if (!hasNoOptions) return;
    if (hasOffer) navigationService.replace('GenericError', { type: GenericErrorType.Empty });
    else navigationService.replace('BankAccountOnboarding');
  }, [hasNoOptions, hasOffer]);

  return options;
}

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={rowStyles.row}>
    <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
      {label}
    </TextView>
    {children}
  </View>
);

const Value = ({ text }: { text: string }) => (
  <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Right" style={rowStyles.value}>
    {text}
  </SingleLineText>
);

const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.space16H,
    minHeight: 44,
  },
  value: { flexShrink: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { alignItems: 'center', gap: Spacing.space12V, paddingVertical: 8 },
    badge: {
      width: 64,
      height: 64,
      borderRadius: 32,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
    rows: { width: '100%', marginTop: Spacing.space16V },
    line: { height: 1, backgroundColor: theme.stroke.neutralLighter },
  });
