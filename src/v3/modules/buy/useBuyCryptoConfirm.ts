import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
import { toRequestNumber } from '@/api/figures';
import { trackEvent } from '@/api/host';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useFees } from '@/money/gateways/useGateways';
import { useGuaranteedPrice } from '@/money/quotes/useGuaranteedPrice';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import type { RootState } from '@/store/rootReducer';
import { BuyEvents, trackBuy, trackBuyView } from './buyEvents';
import { calculatePurchase } from './buyModel';
import { useAccountBalance } from './useBuyLimits';

/** Requests a guaranteed price for a purchase, and makes the purchase at that price. */
export function useBuyCryptoConfirm() {
  const { amount, currency, gateway } = useRouteParams('BuyCryptoConfirm');
  const { currency: localCurrency } = useAccountBalance();
  const currency_pair = `${currency}_${localCurrency}`;
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway, action: 'BUY', pair: currency_pair }),
  });
  const fees = shown?.fees;
  /** The other coin that can pay the fee. */
  const feeCoin = fees?.alternativeTicker;
  const feeCoinBalance = useBalanceOf()(feeCoin);
  const email = useSelector((state: RootState) => state.user.data?.email);
  const [wantsAlternative, setWantsAlternative] = useState(false);
  const { isCreating, create } = useCreateTransaction();
  const { quote, deadline, isFetching, error, requestPrice, consumeQuote } = useGuaranteedPrice({
    currency_pair,
    alt_currency_pair: feeCoin ? `${feeCoin}_${localCurrency}` : null,
    isLoaded: localCurrency !== '' && fees !== undefined,
  });

  const eventParams = {
    txn_type: 'BUY',
    source_currency: localCurrency,
    destination_currency: currency,
    total_fiat: Number(amount),
  };
  const logView = useEffectEvent(() => trackBuyView(BuyEvents.View_trade_confirm, eventParams));
  // biome-ignore lint/correctness/useExhaustiveDependencies: one event for each purchase
  useEffect(() => logView(), [amount, currency_pair]);

  const purchase =
    quote &&
    fees &&
    calculatePurchase({
      fees,
      amount,
      moneyTicker: localCurrency,
      ticker: currency,
      rate: quote.buy_rate,
      alternativeRate: quote.alt_sell_rate,
      alternativeBalance: feeCoinBalance,
    });
  const hasFee = Number(purchase?.fee) > 0;
  const canUseFeeCoin = feeCoin && feeCoinBalance && hasFee;
  /** The costs in the other coin. Undefined without such a coin, its price, a fee or a known balance. */
  const alternative = canUseFeeCoin && purchase?.alternative.fee ? purchase.alternative : undefined;
  /** Set if the customer has chosen to pay the fee in the other coin. */
  const selectedAlternative = wantsAlternative ? alternative : undefined;

  const onSetActiveFeeZLT = (isEnabled: boolean) => {
    if (isEnabled)
      trackBuy(BuyEvents.Select_trade_confirm_fee_discount, { ...eventParams, discount_fee: true });
    setWantsAlternative(isEnabled);
  };
  const cancelBuy = () => {
    trackBuy(BuyEvents.Select_trade_confirm_cancel, eventParams);
    navigationService.goBack();
  };
  const confirmBuy = async () => {
    // Uses the price that was on the screen when the button was pressed, even if a new one is requested
    // meanwhile.
    const confirmedQuote = isCreating ? undefined : consumeQuote();
    if (!confirmedQuote) return;
    trackEvent((events) => events.confirm_buy(email, currency));
    trackBuy(BuyEvents.Select_trade_confirm_continue, eventParams);
    await create({
      isStillValid,
      send: async () =>
        postTransaction(await createApi('CREATE_BUY_TRANSACTION_REQUEST'), {
          txn_type: 'BUY',
          amount: toRequestNumber(amount),
          currency_pair,
          gateway,
          gateway_data: {},
          alternative_fee: selectedAlternative !== undefined,
          promise: confirmedQuote.uuid,
        }),
      onDone: ({ id }) =>
        navigationService.reset([
          { name: 'BottomTabNavigator' },
          { name: 'BuyCryptoAmount', params: { gateway } },
          { name: 'SwapResult', params: { id } },
        ]),
      errorKey: 'buy_error',
      // A guaranteed price can be used only once, so a new one is requested.
      onRefused: requestPrice,
      onNotSent: requestPrice,
      onOutcomeUnknown: navigationService.goHome,
    });
  };

  return {
    amount,
    currency,
    money: localCurrency,
    fees,
    loadState,
    quote,
    deadline,
    isFetching,
    error,
    requestPrice,
    costs: selectedAlternative ?? purchase,
    isCreating,
    alternative,
    feeCoinBalance,
    activeFeeZLT: selectedAlternative !== undefined,
    onSetActiveFeeZLT,
    cancelBuy,
    confirmBuy,
  };
}
