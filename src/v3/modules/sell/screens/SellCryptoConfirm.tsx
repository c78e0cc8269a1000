import { Loader } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { postTrade } from '@/api/actions/transactionsActions';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadError } from '@/components/LoadError';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { TransactionConfirm } from '@/components/transaction/TransactionConfirm';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useFees } from '@/money/gateways/useGateways';
import { useGuaranteedPrice } from '@/money/quotes/useGuaranteedPrice';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { SellEvents, trackSell, trackSellView } from '../sellEvents';
import { calculateSale } from '../sellModel';
import { SELL_GATEWAY } from '../useSellTerms';

/** Confirmation of a sale at a price that the exchange guarantees for a while. An expired price is renewed. */
export default function SellCryptoConfirm() {
  const { t } = useTranslation();
  const { format, price } = useMoneyFormat();
  const { getCostRows } = useFeeFormat('SELL');
  const confirmation = useSellCryptoConfirm();
  const { crypto, ticker, localCurrency, fees, quote, sale, selectedAlternative, priceError } = confirmation;
  useNavigationHeaderTitle('confirm_sell_for');

  if (confirmation.isCreating) return <Loader />;
  if (!fees) return <LoadingOrError {...confirmation.loadState} />;
  if (!quote || !sale) {
    return (
      <Page>
        {priceError ? <LoadError reason={priceError} onRetry={confirmation.requestPrice} /> : <Loader />}
      </Page>
    );
  }

  const formatMoney = (value: string) => format({ value, currency: localCurrency });
  const costs = selectedAlternative
    ? { ...selectedAlternative, worth: `≈ ${formatMoney(selectedAlternative.feeInMoney)}` }
    : sale;
  return (
    <Page>
      <TransactionConfirm
        image
        ticker={ticker}
        amountDetail={format({ value: crypto, currency: ticker, withTicker: false })}
        conversionDetail={formatMoney(sale.amount)}
        amount={price(quote.sell_rate, localCurrency)}
        renewal={{ deadline: confirmation.deadline, error: priceError }}
        details={[
          { text: t('sale_amount'), value: formatMoney(sale.amount) },
          ...getCostRows({ fee: costs }),
        ]}
        result={{ text: t('total_to_accredit'), value: formatMoney(costs.rest) }}
        enabledFeeZLT={confirmation.alternative !== undefined}
        activeFeeZLT={selectedAlternative !== undefined}
        setActiveFeeZLT={confirmation.onToggleAlternative}
        zltEnough={sale.alternative.isEnough}
        totalZLT={format({
          value: confirmation.feeCoinBalance,
          currency: sale.alternative.currency,
          withTicker: false,
        })}
        continueText={t(priceError ? 'error_handler_action' : 'sell')}
        onPressContinue={priceError ? confirmation.requestPrice : confirmation.onSell}
        cancelText={t('cancel')}
        cancel={confirmation.onCancel}
      />
    </Page>
  );
}

/** Requests a guaranteed price for a sale, and makes the sale at that price. */
function useSellCryptoConfirm() {
  const { crypto, ticker } = useRouteParams('SellCryptoConfirm');
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const currency_pair = `${ticker}_${localCurrency}`;
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway: SELL_GATEWAY, action: 'SELL', pair: currency_pair }),
  });
  const fees = shown?.fees;
  /** The other coin that can pay the fee. */
  const feeCoin = fees?.alternativeTicker;
  const { quote, deadline, isFetching, error, requestPrice, consumeQuote } = useGuaranteedPrice({
    key: 'PROMISE_REQUEST',
    currency_pair,
    alt_currency_pair: feeCoin ? `${feeCoin}_${localCurrency}` : null,
    isLoaded: fees !== undefined,
  });
  const isZltEnabled = useSelector(({ zlt }: RootState) => zlt.ZLTEnabled === true);
  const feeCoinBalance = useBalanceOf()(feeCoin);
  const [wantsAlternative, setWantsAlternative] = useState(false);
  const { isCreating, create } = useCreateTransaction();

  const sale =
    fees &&
    quote &&
    calculateSale({
      crypto,
      ticker,
      moneyTicker: localCurrency,
      fees,
      rate: quote.sell_rate,
      alternativeRate: quote.alt_sell_rate,
      alternativeBalance: feeCoinBalance,
    });
  const hasFee = Number(sale?.fee) > 0;
  const canUseFeeCoin = isZltEnabled && feeCoin && feeCoinBalance && hasFee;
  /** The costs in the other coin. Undefined without such a coin, its price, a fee or a known balance. */
  const alternative = canUseFeeCoin && sale?.alternative.fee ? sale.alternative : undefined;
  /** Set if the customer has chosen to pay the fee in the other coin. */
  const selectedAlternative = wantsAlternative ? alternative : undefined;

  const eventParams = {
    txn_type: 'SELL',
    source_currency: localCurrency,
    destination_currency: ticker,
    total_fiat: sale && Number(sale.amount),
  };
  const trackView = useEffectEvent(() => trackSellView(SellEvents.View_trade_confirm, eventParams));
  const hasPrice = sale !== undefined;
  useEffect(() => {
    if (hasPrice) trackView();
  }, [hasPrice]);

  const onToggleAlternative = (isEnabled: boolean) => {
    const params = { ...eventParams, discount_fee: isEnabled };
    trackSell(SellEvents.Select_trade_confirm_fee_discount, params);
    setWantsAlternative(isEnabled);
  };
  const onCancel = () => {
    trackSell(SellEvents.Select_trade_confirm_cancel, eventParams);
    navigationService.goBack();
  };
  const onSell = () => {
    // Sells at the price on the screen, even if a newer one is requested meanwhile.
    const confirmedQuote = consumeQuote();
    if (!confirmedQuote) return undefined;
    return create({
      isStillValid,
      send: async () =>
        postTrade(await createApi('CREATE_TRANSACTION_REQUEST'), {
          txn_type: 'SELL',
          amount: toRequestNumber(crypto),
          promise: confirmedQuote.uuid,
          currency_pair,
          gateway_data: {},
          gateway: SELL_GATEWAY,
          alternative_fee: selectedAlternative !== undefined,
        }),
      onDone: ({ id }) => {
        trackSell(SellEvents.Select_trade_confirm_continue, eventParams);
        navigationService.openOverHome({ name: 'SwapResult', params: { id } });
      },
      errorKey: 'sell_error',
      showsReason: true,
      // A guaranteed price can be used only once, so a new one is requested.
      onRefused: requestPrice,
      onNotSent: requestPrice,
      onOutcomeUnknown: navigationService.goHome,
    });
  };

  return {
    crypto,
    ticker,
    localCurrency,
    fees,
    loadState,
    quote,
    deadline,
    /** Why the price couldn't be renewed; undefined while a new one is being requested. */
    priceError: isFetching ? undefined : error,
    requestPrice,
    sale,
    feeCoinBalance,
    alternative,
    selectedAlternative,
    isCreating,
    onToggleAlternative,
    onCancel,
    onSell,
  };
}
