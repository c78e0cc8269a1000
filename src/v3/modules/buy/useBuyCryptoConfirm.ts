import { toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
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

/** Requests a promised price for a purchase, and makes the purchase at that price. */
export function useBuyCryptoConfirm() {
  const { amount, currency, gateway } = useRouteParams('BuyCryptoConfirm');
  const { currency: money } = useAccountBalance();
  const currency_pair = `${currency}_${money}`;
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway, action: 'BUY', pair: currency_pair }),
  });
  const fees = shown?.fees;
  const coin = fees?.alternativeTicker;
  const balanceOf = useBalanceOf();
  const email = useSelector((state: RootState) => state.user.data?.email);
  const [wantsAlternative, setWantsAlternative] = useState(false);
  const { isCreating, create } = useCreateTransaction();
  const alt_currency_pair = coin ? `${coin}_${money}` : null;
  const {
    quote: promise,
    deadline,
    isAsking,
    error,
    askPrice,
    take,
  } = useGuaranteedPrice({
    key: 'BUY_PROMISE_REQUEST',
    currency_pair,
    alt_currency_pair,
    isLoaded: money !== '' && fees !== undefined,
  });

  const eventParams = {
    txn_type: 'BUY',
    source_currency: money,
    destination_currency: currency,
    total_fiat: amount,
  };
  const logView = useEffectEvent(() => trackBuyView(BuyEvents.View_trade_confirm, eventParams));
  // biome-ignore lint/correctness/useExhaustiveDependencies: one event for each purchase
  useEffect(() => logView(), [amount, currency_pair]);

  const amounts =
    promise &&
    fees &&
    calculatePurchase({
      ...fees,
      amount,
      moneyTicker: money,
      ticker: currency,
      rate: promise.buy_rate,
      alternativeRate: promise.alt_sell_rate,
    });
  const holding = balanceOf(coin);
  const alternativeFee = amounts?.alternative.fee;
  /** The other coin that can pay the fee. Undefined without such a coin, a fee or a known balance. */
  const alternative =
    coin && holding && amounts && Number(amounts.fee) > 0
      ? {
          currency: coin,
          balance: holding,
          percentage: fees.alternativeFee,
          fee: alternativeFee,
          isEnough: alternativeFee !== undefined && toDecimal(holding).gte(alternativeFee),
        }
      : undefined;
  /** The other coin, if the customer has chosen to pay the fee with it. */
  const paidIn = wantsAlternative ? alternative : undefined;

  return {
    amount,
    currency,
    money,
    fees,
    loadState,
    promise,
    deadline,
    isAsking,
    error,
    askPrice,
    amounts,
    isCreating,
    alternative,
    paidIn,
    activeFeeZLT: paidIn !== undefined,
    onSetActiveFeeZLT: (isEnabled: boolean) => {
      if (isEnabled)
        trackBuy(BuyEvents.Select_trade_confirm_fee_discount, { ...eventParams, discount_fee: true });
      setWantsAlternative(isEnabled);
    },
    cancelBuy: () => {
      trackBuy(BuyEvents.Select_trade_confirm_cancel, eventParams);
      navigationService.goBack();
    },
    confirmBuy: async () => {
      // Uses the price that was on the screen when the button was pressed, even if a new one is requested
      // meanwhile.
      const confirmedQuote = isCreating ? undefined : take();
      if (!confirmedQuote) return;
      trackEvent((events) => events.confirm_buy(email, currency));
      trackBuy(BuyEvents.Select_trade_confirm_continue, eventParams);
      await create({
        isStillValid,
        send: async () =>
          postTransaction(await createApi('CREATE_BUY_TRANSACTION_REQUEST'), {
            txn_type: 'BUY',
            amount,
            currency_pair,
            gateway,
            gateway_data: {},
            alternative_fee: paidIn !== undefined,
            promise: confirmedQuote.uuid,
          }),
        onDone: ({ id }) =>
          navigationService.reset([
            { name: 'BottomTabNavigator' },
            { name: 'BuyCryptoAmount', params: { gateway } },
            { name: 'SwapResult', params: { id } },
          ]),
        errorKey: 'buy_error',
        // A promised price can be used only once, so a new one is requested.
        onRefused: askPrice,
        onNotSent: askPrice,
        onOutcomeUnknown: navigationService.goBack,
      });
    },
  };
}
