import { Loader } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { postTrade } from '@/api/actions/transactionsActions';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadError } from '@/components/LoadError';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { TransactionConfirm } from '@/components/transaction/TransactionConfirm';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { tickers } from '@/lib/core/basics';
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
  const { getFeeRow } = useFeeFormat('SELL');
  const confirmation = useSellCryptoConfirm();
  const { crypto, ticker, localCurrency, fees, quote, sale, priceError, rewardBalance, paysInZlt } =
    confirmation;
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
  const feeRow = getFeeRow(
    paysInZlt
      ? {
          percentage: fees.alternativeFee,
          fee: sale.feeInRewards,
          currency: tickers.ZLT,
          worth: `≈ ${formatMoney(sale.alternativeFee)}`,
        }
      : { percentage: fees.fee, fee: sale.fee, currency: localCurrency },
  );
  return (
    <Page>
      <TransactionConfirm
        image
        ticker={ticker}
        amountDetail={format({ value: crypto, currency: ticker, withTicker: false })}
        conversionDetail={formatMoney(sale.amount)}
        amount={price(quote.sell_rate, localCurrency)}
        renewal={{ deadline: confirmation.deadline, error: priceError }}
        details={[{ text: t('sale_amount'), value: formatMoney(sale.amount) }, feeRow]}
        result={{ text: t('total_to_accredit'), value: formatMoney(paysInZlt ? sale.amount : sale.total) }}
        enabledFeeZLT={confirmation.canPayInZlt}
        activeFeeZLT={paysInZlt}
        setActiveFeeZLT={confirmation.onToggleZlt}
        zltEnough={sale.isRewardEnough}
        totalZLT={format({ value: rewardBalance, currency: tickers.ZLT, withTicker: false })}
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
  const rewardBalance = useBalanceOf()(tickers.ZLT);
  const [wantsZlt, setWantsZlt] = useState(false);
  const { isCreating, create } = useCreateTransaction();

  const sale =
    fees &&
    quote &&
    calculateSale({
      crypto,
      ticker,
      moneyTicker: localCurrency,
      fee: fees.fee,
      alternativeFee: fees.alternativeFee,
      rate: quote.sell_rate,
      rewardRate: quote.alt_sell_rate,
      rewardBalance,
      rewardTicker: tickers.ZLT,
    });
  const hasFee = sale !== undefined && Number(sale.fee) > 0;
  const hasZltPrice = feeCoin !== undefined && sale?.feeInRewards !== undefined;
  const isZltBalanceLoaded = rewardBalance !== '';
  const canPayInZlt = isZltEnabled && hasFee && hasZltPrice && isZltBalanceLoaded;
  const paysInZlt = wantsZlt && canPayInZlt;

  const eventParams = {
    txn_type: 'SELL',
    source_currency: localCurrency,
    destination_currency: ticker,
    total_fiat: sale?.amount,
  };
  const trackView = useEffectEvent(() => trackSellView(SellEvents.View_trade_confirm, eventParams));
  const hasPrice = sale !== undefined;
  useEffect(() => {
    if (hasPrice) trackView();
  }, [hasPrice]);

  const onToggleZlt = (isEnabled: boolean) => {
    const params = { ...eventParams, discount_fee: isEnabled };
    trackSell(SellEvents.Select_trade_confirm_fee_discount, params);
    setWantsZlt(isEnabled);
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
          amount: crypto,
          promise: confirmedQuote.uuid,
          currency_pair,
          gateway_data: {},
          gateway: SELL_GATEWAY,
          alternative_fee: paysInZlt,
        }),
      onDone: ({ id }) => {
        trackSell(SellEvents.Select_trade_confirm_continue, eventParams);
        navigationService.openOverHome({ name: 'SwapResult', params: { id } });
      },
      errorKey: 'sell_error',
      // A guaranteed price can be used only once, so a new one is requested.
      onRefused: requestPrice,
      onNotSent: requestPrice,
      onOutcomeUnknown: navigationService.goBack,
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
    rewardBalance,
    canPayInZlt,
    paysInZlt,
    isCreating,
    onToggleZlt,
    onCancel,
    onSell,
  };
}
