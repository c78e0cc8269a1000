import { toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
import { endpoints } from '@/api/endpoints';
import { countEvent } from '@/api/host';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreation } from '@/money/creation/useCreation';
import { useFees } from '@/money/gateways/useGateways';
import { useQuote } from '@/money/quotes/useQuote';
import type { RootState } from '@/store/rootReducer';
import type { PricePromise } from '@/store/slices/promise';
import { BuyEvents, trackBuy, viewBuy } from './buyEvents';
import { priceBuy } from './buyModel';
import { useOwnMoney } from './useBuyLimits';

interface Pairs {
  currency_pair: string;
  alt_currency_pair: string | null;
}

/** The price that the exchange holds for a while, also of the coin that can pay the fee. */
function usePromisedPrice({ currency_pair, alt_currency_pair }: Pairs, isKnown: boolean) {
  const price = useQuote<Pairs, PricePromise>({
    key: 'BUY_PROMISE_REQUEST',
    ask: (api, pairs) => api.post(endpoints.promiseUrl, pairs),
    lifeOf: ({ expires_in }) => expires_in * 1000,
  });
  const askPrice = () => {
    if (isKnown) price.ask({ currency_pair, alt_currency_pair });
  };
  const askFirstPrice = useEffectEvent(askPrice);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a price belongs to its pairs
  useEffect(() => askFirstPrice(), [currency_pair, alt_currency_pair, isKnown]);
  return { ...price, askPrice };
}

/** The promised price of a purchase, and the purchase at that price. */
export function useBuyCryptoConfirm() {
  const { amount, currency, gateway } = useRouteParams('BuyCryptoConfirm');
  const { currency: money } = useOwnMoney();
  const currency_pair = `${currency}_${money}`;
  const { fees, holds, reading } = useFees({ gateway, action: 'BUY', pair: currency_pair });
  const coin = fees?.alternativeTicker;
  const balanceOf = useBalanceOf();
  const email = useSelector((state: RootState) => state.user.data?.email);
  const [activeFeeZLT, setActiveFeeZLT] = useState(false);
  const { isCreating, create } = useCreation();
  const alt_currency_pair = coin ? `${coin}_${money}` : null;
  const {
    quote: promise,
    deadline,
    error,
    askPrice,
    take,
  } = usePromisedPrice({ currency_pair, alt_currency_pair }, money !== '' && fees !== undefined);

  const told = {
    txn_type: 'BUY',
    source_currency: money,
    destination_currency: currency,
    total_fiat: amount,
  };
  const view = useEffectEvent(() => viewBuy(BuyEvents.View_trade_confirm, told));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each purchase is seen once
  useEffect(() => view(), [amount, currency_pair]);

  const amounts =
    promise &&
    fees &&
    priceBuy({
      amount,
      fee: fees.fee,
      alternativeFee: fees.alternativeFee,
      rate: promise.buy_rate,
      alternativeRate: promise.alt_sell_rate,
    });
  const holding = balanceOf(coin);
  const alternativeFee = amounts?.alternative.fee;

  return {
    amount,
    currency,
    money,
    fees,
    reading,
    promise,
    deadline,
    error,
    amounts,
    isCreating,
    /** The other coin that can pay the fee; nothing where there is none, or no fee, or nobody knows how many there are. */
    alternative:
      coin && holding && amounts && Number(amounts.fee) > 0
        ? {
            currency: coin,
            balance: holding,
            percentage: fees.alternativeFee,
            fee: alternativeFee,
            isEnough: alternativeFee !== undefined && toDecimal(holding).gte(alternativeFee),
          }
        : undefined,
    activeFeeZLT,
    onSetActiveFeeZLT: (isOn: boolean) => {
      if (isOn) trackBuy(BuyEvents.Select_trade_confirm_fee_discount, { ...told, discount_fee: true });
      setActiveFeeZLT(isOn);
    },
    cancelBuy: () => {
      trackBuy(BuyEvents.Select_trade_confirm_cancel, told);
      navigationService.goBack();
    },
    confirmBuy: async () => {
      if (isCreating || !(await holds())) return;
      const taken = take();
      if (!taken) return;
      countEvent((events) => events.confirm_buy(email, currency));
      trackBuy(BuyEvents.Select_trade_confirm_continue, told);
      await create({
        send: async () =>
          postTransaction(await createApi('CREATE_BUY_TRANSACTION_REQUEST'), {
            txn_type: 'BUY',
            amount,
            currency_pair,
            gateway,
            gateway_data: {},
            alternative_fee: activeFeeZLT,
            promise: taken.uuid,
          }),
        onDone: ({ id }) =>
          navigationService.reset([
            { name: 'BottomTabNavigator' },
            { name: 'BuyCryptoAmount', params: { gateway } },
            { name: 'SwapResult', params: { id } },
          ]),
        errorKey: 'buy_error',
        // The old price is used up.
        onRefused: askPrice,
        onUnsent: askPrice,
        onUnknown: navigationService.goBack,
      });
    },
  };
}
