import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector, useStore } from 'react-redux';
import { fetchTradingFees } from '@/money/market/market';
import { setTradingFees } from '@/money/market/tradeActions';
import { useProfileTrade, useTradeAccount } from '@/money/market/useMarket';
import { type ConfirmationValue, isRecent } from '@/money/resources/confirmationValues';
import { getQueryState } from '@/money/resources/resourceState';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { OrdersSideEnum, OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER as events } from '../../account/orders/orderEvents';
import { trackTrade } from '../../account/tradeAccountEvents';
import {
  amountValidation,
  calculateOrderResult,
  canPlaceOrder,
  changeOrderFormValue,
  createOrderBody,
  emptyForm,
  fillPercentage,
  type InputType,
  inputTypeEnum,
  type OrderForm,
  totalAmountValidation,
  trailingVariationValidation,
} from './orderFormModel';
import { limitOrder, type OrderTypeOption } from './orderTypes';
import { useGetMarketPrice } from './useGetMarketPrice';
import { usePlaceOrder } from './usePlaceOrder';

export type OrderSide = 'buy' | 'sell';

/**
 * A price that was tapped in the order book. Each tap creates a new object, so that tapping the same price
 * again fills it in again.
 */
export interface TappedPrice {
  price: string;
}

interface OrderModuleOptions {
  currentPair: PairSummary;
  operation: OrderSide;
  refreshUnitPrice?: TappedPrice;
  /** Called with true while an order is being placed, which includes reloading the orders and balances. */
  setLoading: (isLoading: boolean) => void;
}

/** Returns the trading account's balances of both currencies; undefined until they are loaded. */
function useAvailable({ base, quote }: PairSummary) {
  const { balances, ...account } = useTradeAccount();
  const getBalance = (currency: string) => {
    if (account.state !== 'success') return undefined;
    return balances.find(({ currency_code }) => currency_code === currency)?.available_amount ?? 0;
  };
  return { available: { base: getBalance(base), quote: getBalance(quote) }, account };
}

type TradingFees = NonNullable<RootState['zeltoTrade']['tradingFees']>;

/** Loads the trading fees of this pair and side before the customer is asked to confirm. */
function useTradingFees(pairCode: string, side: OrdersSideEnum): ConfirmationValue<TradingFees> {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const isFocused = useIsFocused();
  const tradingFees = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.tradingFees) ?? undefined;
  const [isError, setError] = useState(false);
  const receivedAt = useRef(0);

  const loadFees = useCallback(async () => {
    setError(false);
    const isSuccess = await dispatch(fetchTradingFees(pairCode, side));
    if (isSuccess) receivedAt.current = Date.now();
    else setError(true);
    return isSuccess;
  }, [dispatch, pairCode, side]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: buyers and sellers pay different fees
  useEffect(() => {
    dispatch(setTradingFees(null));
  }, [dispatch, side]);
  useEffect(() => {
    if (isFocused) loadFees();
  }, [isFocused, loadFees]);

  return {
    value: tradingFees,
    loadState: { state: getQueryState({ data: tradingFees, isFetching: !isError }), retry: loadFees },
    fetchFresh: async () => {
      const hasFreshFees = isRecent(receivedAt.current) || (await loadFees());
      if (!hasFreshFees) throw new Error('The fees could not be read');
      return store.getState().zeltoTrade.tradingFees ?? undefined;
    },
  };
}

/** State of the order form: its values, the order type, and whether the confirmation is open. */
function useOrderForm(pairCode: string, operation: OrderSide, refreshUnitPrice: TappedPrice | undefined) {
  const [form, setForm] = useState(emptyForm);
  const [selectedOrderType, setOrderType] = useState(limitOrder);
  const [isConfirming, setConfirming] = useState(false);

  // Another pair has other prices, and an old stop price could trigger the order at once, so the form is
  // cleared. Only the trailing distance stays: it is a percentage and may be meant for the new pair, too. A
  // change between buying and selling clears everything, whether it comes from a tap or from a link.
  const [previous, setPrevious] = useState({ pairCode, operation });
  if (previous.pairCode !== pairCode || previous.operation !== operation) {
    const hasSideChanged = previous.operation !== operation;
    setPrevious({ pairCode, operation });
    setForm(({ variationDistance }) => (hasSideChanged ? emptyForm : { ...emptyForm, variationDistance }));
    setConfirming(false);
  }

  const changeForm = (value: string, field: InputType) =>
    setForm((current) => changeOrderFormValue(current, value, field, selectedOrderType.id));
  const fillInTappedPrice = useEffectEvent(({ price }: TappedPrice) =>
    changeForm(price, inputTypeEnum.UNIT_PRICE),
  );
  useEffect(() => {
    if (refreshUnitPrice) fillInTappedPrice(refreshUnitPrice);
  }, [refreshUnitPrice]);

  return { form, setForm, changeForm, selectedOrderType, setOrderType, isConfirming, setConfirming };
}

/**
 * Checks price and fees before an order is placed. If the customer changes or cancels the order during the
 * check, the press on the order button is discarded.
 */
function useOrderCheck(
  { form, fillOrKill, isConfirming }: { form: OrderForm; fillOrKill: boolean; isConfirming: boolean },
  isStillValid: () => Promise<boolean>,
) {
  const [isChecking, setChecking] = useState(false);
  const latestPress = useRef<symbol>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of any of them discards the press
  useEffect(
    () => () => {
      latestPress.current = undefined;
      setChecking(false);
    },
    [form, fillOrKill, isConfirming],
  );

  const placeIfValid = async (placeOrder: () => Promise<void>): Promise<void> => {
    const handlePress = Symbol('order');
    latestPress.current = handlePress;
    setChecking(true);
    const isValid = await isStillValid();
    if (latestPress.current !== handlePress) return;
    setChecking(false);
    if (isValid) await placeOrder();
  };
  return { isChecking, placeIfValid };
}

/** State and actions of the order form, from its values to placing the order. */
export function useBuyAndSellModule({
  currentPair,
  operation,
  refreshUnitPrice,
  setLoading,
}: OrderModuleOptions) {
  const { t } = useTranslation();
  const isFocused = useIsFocused();
  const minimum = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.minimumValues);
  const { userProfile } = useProfileTrade();

  const { base, quote, pair } = currentPair;
  const { available, account } = useAvailable(currentPair);
  const { form, setForm, changeForm, selectedOrderType, setOrderType, isConfirming, setConfirming } =
    useOrderForm(pair.code, operation, refreshUnitPrice);
  const [fillOrKill, setFillOrKill] = useState(false);
  const type = selectedOrderType.id;

  const isBuy = operation === 'buy';
  const side = isBuy ? OrdersSideEnum.BUY : OrdersSideEnum.SELL;
  const spendableBalance = isBuy ? available.quote : available.base;
  const fees = useTradingFees(pair.code, side);

  const {
    estimateUnitPrice,
    loadingUnitPrice,
    confirmationValue: price,
  } = useGetMarketPrice(
    { base, quote, isBuy, value: isBuy ? form.totalAmount : form.amount },
    type === OrdersTypeEnum.MARKET && isFocused,
  );

  const context = { isBuy, type, available, minimum };
  const eventParams = {
    type: operation,
    pair_selected: pair.code,
    currency_base: base,
    total_base: Number(form.amount),
    currency_quote: quote,
    total_quote: Number(form.totalAmount),
  };

  const { isPlacing, place } = usePlaceOrder({ pairCode: pair.code, setLoading });
  // After an order is placed, the form still shows its values. They aren't validated: the money is already
  // spent, so an error about the balance would be misleading.
  const [placedForm, setPlacedForm] = useState<OrderForm>();
  // Until the customer's setting is loaded, every order has to be confirmed.
  const orderConfirmationIsEnable = userProfile?.settings.confirm_new_orders !== false;
  // The fees are shown only in the confirmation, so without one only the price is checked for changes. Before
  // the confirmation opens, `isPrice` suppresses the message that the fees have changed, for example because
  // the customer has switched to another pair.
  const { isStillValid } = useConfirmationValues<{ price: number; fees?: TradingFees }>(
    orderConfirmationIsEnable ? { price, fees: { ...fees, isPrice: !isConfirming } } : { price },
  );
  const { isChecking, placeIfValid } = useOrderCheck({ form, fillOrKill, isConfirming }, isStillValid);

  const placeOrder = async () => {
    setConfirming(false);
    setPlacedForm(form);
    trackTrade(events.SELECT_ZELTOTRADE_CREATE_ORDER_CONFIRM_CONTINUE, eventParams);
    const request = { pair: pair.code, isBuy, type, fillOrKill, estimate: estimateUnitPrice };
    const isPossiblyPlaced = await place(createOrderBody(form, request));
    if (!isPossiblyPlaced) setPlacedForm(undefined);
  };
  const operateCrypto = () => placeIfValid(placeOrder);

  return {
    form,
    selectedOrderType,
    isBuy,
    fillOrKill,
    setFillOrKill,
    changeOrderFormValue: changeForm,
    handleSelectOrderType: (option: OrderTypeOption) => {
      trackTrade(events.SELECT_ZELTOTRADE_ORDER_TYPE_OPTION, { order_type_selected: option.label });
      setOrderType(option);
      setForm(emptyForm);
    },

    canFillPercentage: spendableBalance !== undefined,
    handlePressPercentTag: (percent: number) => {
      if (spendableBalance === undefined) return;
      trackTrade(events.SELECT_ZELTOTRADE_CREATE_ORDER_PERCENTAGE, {
        type: operation,
        pair_selected: pair.code,
        percentage_selected: percent,
      });
      setForm((current) => fillPercentage(current, { percent, balance: spendableBalance, isBuy, type }));
    },

    validations:
      form === placedForm
        ? undefined
        : {
            total: totalAmountValidation(form, context),
            amount: amountValidation(form, context),
            variation: trailingVariationValidation(form),
          },
    minimum,
    available,
    /** Loading state of `available`. */
    account,
    estimateUnitPrice,
    loadingUnitPrice,
    /** Loading state of the trading fees. */
    fees: fees.loadState,

    orderConfirmationIsEnable,
    buttonDisabledValidation: isPlacing || isChecking || !canPlaceOrder(form, context, estimateUnitPrice),
    textOperation: orderConfirmationIsEnable
      ? t(isBuy ? 'zeltotrade_negotiation_screen_button_buy' : 'zeltotrade_negotiation_screen_button_sell')
      : t(isBuy ? 'buy' : 'sell'),
    isConfirming,
    press: () => {
      if (!orderConfirmationIsEnable) return operateCrypto();
      trackTrade(events.SELECT_ZELTOTRADE_CREATE_ORDER_CONTINUE, eventParams);
      return setConfirming(true);
    },
    operateCrypto,
    cancelOperateCrypto: () => {
      trackTrade(events.SELECT_ZELTOTRADE_CREATE_ORDER_CONFIRM_CANCEL, eventParams);
      setConfirming(false);
    },
    closeConfirmation: () => setConfirming(false),
  };
}

/**
 * Returns the fee and the proceeds of the order; undefined until fees and price are known. The result changes
 * with every offer in the order book. Only the component that shows it calls this hook, so that the rest of
 * the form doesn't render again.
 */
export function useOrderResult(
  { form, isBuy, selectedOrderType, estimateUnitPrice }: OrderModule,
  currency: string,
) {
  const fees = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.tradingFees);
  const best = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.priceOrders);
  const hasPrice = selectedOrderType.id !== OrdersTypeEnum.MARKET || estimateUnitPrice > 0;
  if (!fees || !hasPrice) return undefined;
  return calculateOrderResult(
    form,
    { isBuy, type: selectedOrderType.id },
    { estimate: estimateUnitPrice, fees, best, currency },
  );
}

export type OrderModule = ReturnType<typeof useBuyAndSellModule>;
