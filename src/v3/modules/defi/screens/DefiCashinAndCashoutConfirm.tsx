import { Card, Loader, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { storePaymentDetails } from '@/api/pendingPayments';
import { UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { getUnresolvedPayments } from '@/api/unknownOutcome';
import { createLogoutCheck } from '@/api/userEpoch';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import type { RouteParams } from '@/app/shared/routes';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { useInnerSteps } from '@/components/useInnerSteps';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { calculateFee } from '@/money/fees';
import { calculateWorth } from '@/money/prices/pricesModel';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { mapConfirmationValue, useStoreValue } from '@/money/resources/confirmationValues';
import { discardAndReload, reloadChanged } from '@/money/resources/refresh';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { findOffer } from '@/money/yields/defiModel';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';
import { findInvestment, opportunitiesSelector } from '@/money/yields/useDefi';
import { TYPES } from '@/store/constants/defiTypes';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { DefiInvestment, DefiProvider, DefiTransactionReceipt } from '@/store/slices/defi';
import { buildDefiRequest, calculateWithdrawal } from '../amountModel';
import { DefiSectionRowCard } from '../components/DefiSectionRowCard';
import { EmptyOffers } from '../components/EmptyOffers';
import { formatEventAmount, getInvestmentEventParams, logDefiEvent } from '../defiEvents';
import { useOnFocus } from '../useDefiLists';
import { useDefiPosition } from '../useDefiPosition';

/** Confirmation screen of a deposit into a DeFi protocol or of a withdrawal from it. */
export default function DefiCashinAndCashoutConfirm() {
  const params = useRouteParams('DefiCashinAndCashoutConfirm');
  if (params?.crypto_amount) return <Confirmation />;
  return (
    <Page>
      <EmptyOffers />
    </Page>
  );
}

function Confirmation() {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const order = useRouteParams('DefiCashinAndCashoutConfirm');
  const { isCashin, crypto_amount, balance, protocol } = order;
  const { coin, investment, events } = useDefiPosition(order);
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  usePricesLoad();
  const price = useRate(coin, localCurrency)?.buy_rate;
  const { shown, loadState, isCreating, confirm } = useConfirmation();
  // Blocks the way back while the request is pending.
  useInnerSteps({ steps: 0, back: () => undefined, isBusy: isCreating });
  const titleKey = isCashin
    ? 'defi_cashin_confirm_header_navigation_title'
    : 'defi_cashout_confirm_header_navigation_title';
  useScreenTitle(t(titleKey));

  const eventParams = {
    ...getInvestmentEventParams(coin, protocol, investment),
    [events.amount]: formatEventAmount(crypto_amount),
  };
  useOnFocus(() => logDefiEvent({ name: events.viewConfirm, type: 'view', params: eventParams }));

  if (!shown) return <LoadingOrError {...loadState} />;
  const { terms } = shown;
  const withdrawal = isCashin
    ? undefined
    : calculateWithdrawal({ coin, amount: crypto_amount, balance, ...terms });
  const amount = withdrawal?.withdrawn ?? crypto_amount;
  const localValue = money.fiat({
    value: calculateWorth(amount, price),
    currency: localCurrency,
    hasCode: true,
  });

  const handleConfirm = () => {
    logDefiEvent({ name: events.confirm, type: 'track', params: eventParams });
    return confirm();
  };
  const handleCancel = () => {
    logDefiEvent({ name: events.cancel, type: 'track', params: eventParams });
    navigationService.goBack();
  };

  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Card disabledOnPress style={styles.amount}>
          <SingleLineText fontSize="DisplayL" fontType="Bold">
            {money.format({ value: amount, currency: coin })}
          </SingleLineText>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {`≈ ${localValue}`}
          </TextView>
          {withdrawal?.isTooMuch && (
            <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
              {t('no_enough_balance')}
            </TextView>
          )}
        </Card>
        {isCashin ? <DefiCashinConfirmList {...terms} /> : <DefiCashoutConfirmList {...terms} />}
      </ScrollView>
      <View style={styles.buttons}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('defi_cashin_confirm_footer_button_confirm')}
          testID="btn-defi-confirm"
          disabled={isCreating || withdrawal?.isTooMuch}
          onPress={handleConfirm}
        />
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('defi_cashin_confirm_footer_button_cancel')}
          disabled={isCreating}
          onPress={handleCancel}
        />
      </View>
      {isCreating && <Loader />}
    </Page>
  );
}

interface Terms {
  /**
   * The customer's existing investment. Its amount and fee are included for withdrawals only, since deposits
   * don't depend on them.
   */
  investment?: Pick<DefiInvestment, 'id'> & Partial<Pick<DefiInvestment, 'crypto_amount' | 'carry_fee'>>;
  /** Included for deposits only. */
  opportunity?: Pick<DefiProvider, 'apy' | 'fees'>;
}

/**
 * Creates a selector of what a deposit earns and costs, or of what can be withdrawn and what that costs. The
 * selector returns undefined if the deposit or the withdrawal is no longer possible.
 */
const createTermsSelector =
  ({ isCashin, crypto, protocol, id }: RouteParams['DefiCashinAndCashoutConfirm']) =>
  (state: RootState): Terms | undefined => {
    const investment = findInvestment({ crypto, protocol, id }, state);
    if (!isCashin) {
      if (!investment) return undefined;
      const { crypto_amount, carry_fee } = investment;
      return { investment: { id: investment.id, crypto_amount, carry_fee } };
    }

    const offer = findOffer(opportunitiesSelector(state), crypto, protocol);
    if (!offer) return undefined;
    return {
      investment: investment && { id: investment.id },
      opportunity: { apy: offer.apy, fees: offer.fees },
    };
  };

/** Sends the confirmed deposit or withdrawal and opens its result. */
function useConfirmation() {
  const { t } = useTranslation();
  const order = useRouteParams('DefiCashinAndCashoutConfirm');
  const { isCashin, crypto, protocol, crypto_amount, balance } = order;
  const { isCreating, create } = useCreateTransaction();
  const terms = useStoreValue(
    createTermsSelector(order),
    isCashin ? [investmentsResource, offersResource] : [investmentsResource],
    t('send_super_input_search_unhandled_gateway_error'),
  );
  const { shown, loadState, isStillValid } = useConfirmationValues({
    // `isPrice`: the investment and its yield rate change constantly by themselves, so until the customer
    // confirms, only a changed fee is reported.
    terms: { ...terms, isPrice: true },
    fee: mapConfirmationValue(
      terms,
      ({ investment, opportunity }) => opportunity?.fees ?? investment?.carry_fee ?? 0,
    ),
  });

  /**
   * What the customer has confirmed. These values stay on the screen until there is a response, since the
   * store may already say that nothing is left to withdraw.
   */
  const [confirmedValues, setConfirmedValues] = useState(shown);

  const confirm = async () => {
    if (!shown) return;
    const request = buildDefiRequest({
      isCashin,
      amount: crypto_amount,
      balance,
      crypto,
      protocol,
      ...shown.terms,
    });
    if (!request) return;
    setConfirmedValues(shown);
    const hasLoggedOut = createLogoutCheck();
    let isSent = false;
    await create({
      isStillValid,
      send: async () => {
        isSent = true;
        const api = await createApi(TYPES.GET_DEFI_TRANSACTION_REQUEST);
        // The transaction as the wallet's history shows it: a deposit into DeFi is a withdrawal there.
        await storePaymentDetails(isCashin ? 'WITHDRAWAL' : 'DEPOSIT', 'defi');
        const response = await api.post<DefiTransactionReceipt>(request.url, request.body);
        // A response without a receipt doesn't come from the back end, but for example from a proxy.
        if (response && !response.data.currency) throw new UnusableResponse('a DeFi payment');
        return response;
      },
      onDone: (receipt) => {
        const result = { data: receipt, transactionType: request.transactionType };
        navigationService.reset([
          { name: 'BottomTabNavigator' },
          { name: 'Defi' },
          { name: 'DefiTransactionResult', params: { data: result } },
        ]);
      },
      // The DeFi dashboard shows the outcome.
      onOutcomeUnknown: () => navigationService.openOverHome({ name: 'Defi' }),
    });
    // Not in the callbacks, which aren't called if the customer has gone to another screen meanwhile.
    if (!isSent || hasLoggedOut()) return;
    // `discardAndReload` hides the old amounts until the outcome is known.
    const reload = getUnresolvedPayments().length > 0 ? discardAndReload : reloadChanged;
    reload(investmentsResource, offersResource);
  };

  return { shown: isCreating ? confirmedValues : shown, loadState, isCreating, confirm };
}

function DefiCashinConfirmList({ opportunity }: Terms) {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const order = useRouteParams('DefiCashinAndCashoutConfirm');
  const { coin, protocolName } = useDefiPosition(order);
  const { setup = 0, service = 0 } = opportunity?.fees ?? {};
  const { fee } = calculateFee(order.crypto_amount, setup, coin);
  return (
    <>
      <Card disabledOnPress style={styles.facts}>
        <DefiSectionRowCard
          title={t('defi_cashin_and_cashout_footer_cashin_title')}
          explanation={t('defi_cashin_and_cashout_footer_cashin_title_tooltip')}
          value={protocolName}
        />
        <DefiSectionRowCard
          title={t('defi_cashin_footer_subtitle')}
          explanation={t('zelto_defi_dashboard_list_opportunities_available_tooltip')}
          value={money.feeRate(opportunity?.apy)}
        />
        {fee.gt(0) && (
          <DefiSectionRowCard
            title={`${t('defi_cashin_and_cashout_commission')} ${money.feeRate(setup)}`}
            value={money.format({ value: fee.toString(), currency: coin })}
          />
        )}
        {Number(service) > 0 && (
          <DefiSectionRowCard title={t('defi_service_constitute_title')} value={money.feeRate(service)} />
        )}
        <DefiSectionRowCard
          title={t('defi_cashin_amount_to_deposit')}
          value={money.format({ value: order.crypto_amount, currency: coin })}
          isBold
        />
      </Card>
      <Note title={t('defi_confirm_card_renew_title')} text={t('defi_cashin_confirm_renew_text_subtitle')} />
    </>
  );
}

function DefiCashoutConfirmList({ investment }: Terms) {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const order = useRouteParams('DefiCashinAndCashoutConfirm');
  const { crypto_amount, balance } = order;
  const { coin } = useDefiPosition(order);
  const { isFullWithdrawal, withdrawn, received, fee, remaining } = calculateWithdrawal({
    coin,
    amount: crypto_amount,
    balance,
    investment,
  });
  const formatAmount = (value: string) => money.format({ value, currency: coin });
  return (
    <>
      <Card disabledOnPress style={styles.facts}>
        <DefiSectionRowCard
          title={t('defi_cashout_confirm_footer_one_text')}
          value={t('defi_cashout_confirm_footer_two_text')}
        />
        <DefiSectionRowCard
          title={t('defi_cashout_confirm_footer_three_text')}
          value={t('defi_cashout_confirm_footer_four_text')}
        />
        <DefiSectionRowCard
          title={t('defi_cashout_you_leave_deposited')}
          value={formatAmount(remaining.toString())}
        />
        <DefiSectionRowCard
          title={t('defi_cashin_and_cashout_amount_total')}
          value={formatAmount(withdrawn)}
        />
        {fee.gt(0) && (
          <DefiSectionRowCard
            title={`${t('defi_cashin_and_cashout_commission')} ${money.feeRate(investment?.carry_fee)}`}
            value={`- ${formatAmount(fee.toString())}`}
          />
        )}
        <DefiSectionRowCard
          title={t('defi_cashout_amount_to_recieve')}
          value={formatAmount(received.toString())}
          isBold
        />
      </Card>
      {isFullWithdrawal ? (
        <Note isWarning title={t('defi_cashin_confirm_footer_card_text_title')} />
      ) : (
        <Note
          title={t('defi_card_confirm_renew_title_cash_out')}
          text={t('defi_cashin_confirm_renew_text_subtitle_cash_out')}
        />
      )}
    </>
  );
}

function Note({ title, text, isWarning = false }: { title: string; text?: string; isWarning?: boolean }) {
  const { theme } = useTheme();
  return (
    <Card disabledOnPress style={[styles.note, isWarning && { backgroundColor: theme.bg.warningLight }]}>
      <NorvelaSvg
        name={isWarning ? 'Alert' : 'Info'}
        width={18}
        height={18}
        color={{ fill: isWarning ? theme.textColor.warning : theme.textColor.primary }}
      />
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        {text && (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {text}
          </TextView>
        )}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space12V, paddingVertical: Spacing.space16V },
  amount: { alignItems: 'center', gap: 4 },
  facts: { gap: Spacing.space8V },
  note: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  buttons: { gap: 8 },
});
