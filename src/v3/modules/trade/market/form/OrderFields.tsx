import { NorvelaTag } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { withPercentSign } from '@/lib/core/numberFormats';
import { formatWithDecimals } from '@/money/market/formats';
import { OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { CurrencyTextInput } from './CurrencyTextInput';
import { type FieldValidation, getAmountDecimals, type InputType, inputTypeEnum } from './orderFormModel';
import type { OrderModule } from './useBuyAndSellModule';

export interface OrderPartProps {
  order: OrderModule;
  pair: PairSummary;
}

const BALANCE_PERCENTAGES = [25, 50, 75, 100];

/** Returns a function that converts a validation into the state of its input field. */
function useInputStates({ order, pair }: OrderPartProps) {
  const { t } = useTranslation();
  const decimals = getAmountDecimals(pair.pair);
  const minimum = order.isBuy
    ? formatWithDecimals(order.minimum?.min_quote_amount, decimals.total, pair.quote)
    : formatWithDecimals(order.minimum?.min_base_amount, decimals.amount, pair.base);
  const texts = {
    minimum: `${t('zeltotrade_buy_order_min_limit')} ${minimum}`,
    balance: t('zeltotrade_buy_order_insufficient_balance'),
    variation: t('zeltotrade_trailing_variation_error'),
  };
  return ({ state, problem }: FieldValidation) => ({ type: state, text: problem && texts[problem] });
}

interface FieldOptions {
  type: InputType;
  label: string;
  value: string;
  decimalPlaces: number;
  expectedAmount?: number;
  validation?: FieldValidation;
}

/** Input fields of the selected order type. */
export function OrderFields({ order, pair }: OrderPartProps) {
  const { t } = useTranslation();
  const getInputState = useInputStates({ order, pair });
  const { base, quote, last_transaction_unit_price } = pair;
  const { decimal_places_quote } = pair.pair;
  const { form, validations } = order;
  const decimals = getAmountDecimals(pair.pair);

  const field = ({ type, label, value, decimalPlaces, expectedAmount, validation }: FieldOptions) => (
    <CurrencyTextInput
      key={type}
      testID={`order-${type}`}
      label={label}
      value={value}
      decimalPlaces={decimalPlaces}
      expectedAmount={expectedAmount}
      placeholder={type === inputTypeEnum.TRAILING_STOP ? '0%' : t('zeltotrade_add_amount')}
      inputState={validation && getInputState(validation)}
      onUpdate={(newValue) => order.changeOrderFormValue(newValue, type)}
    />
  );
  const price = (titleKey: string) =>
    field({
      type: inputTypeEnum.UNIT_PRICE,
      label: `${t(titleKey)} (${quote})`,
      value: form.unitPrice,
      decimalPlaces: decimal_places_quote,
      expectedAmount: last_transaction_unit_price,
    });
  const amount = field({
    type: inputTypeEnum.AMOUNT,
    label: `${t('zeltotrade_buy_amount_currency')} (${base})`,
    value: form.amount,
    decimalPlaces: decimals.amount,
    validation: validations?.amount,
  });
  const total = field({
    type: inputTypeEnum.TOTAL_AMOUNT,
    label: t('zeltotrade_total_amount', { quote }),
    value: form.totalAmount,
    decimalPlaces: decimals.total,
    validation: validations?.total,
  });
  const stopPrice = field({
    type: inputTypeEnum.STOP_LOSS,
    label: `${t('zeltotrade_stop')} (${quote})`,
    value: form.stopLoss,
    decimalPlaces: decimal_places_quote,
    expectedAmount: last_transaction_unit_price,
  });
  const trailingDistance = field({
    type: inputTypeEnum.TRAILING_STOP,
    label: `${t('zeltotrade_trailing_variation')} (%)`,
    value: form.variationDistance,
    decimalPlaces: decimal_places_quote,
    validation: validations?.variation,
  });
  const shares = <BalancePercentages key="shares" order={order} />;

  const fields: Record<OrdersTypeEnum, ReactNode[]> = {
    [OrdersTypeEnum.LIMIT]: [price('zeltotrade_buy_unit_price_currency'), amount, shares, total],
    [OrdersTypeEnum.MARKET]: [order.isBuy ? total : amount, shares],
    [OrdersTypeEnum.STOP_LIMIT]: [stopPrice, price('zeltotrade_type_order_limit'), amount, shares, total],
    [OrdersTypeEnum.TRAILING_STOP]: [trailingDistance, price('zeltotrade_type_order_limit'), amount, shares],
  };
  return <>{fields[order.selectedOrderType.id]}</>;
}

/** Buttons that fill in a percentage of the balance. */
const BalancePercentages = ({ order }: { order: OrderModule }) => (
  <View style={styles.shares}>
    {BALANCE_PERCENTAGES.map((percentage) => (
      <View key={percentage} style={styles.grows}>
        <NorvelaTag
          type="Trade"
          text={withPercentSign(String(percentage))}
          testID={`share-${percentage}`}
          status={order.form.share?.percent === percentage}
          disabled={!order.canFillPercentage}
          onPress={() => order.handlePressPercentTag(percentage)}
        />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grows: { flex: 1 },
  shares: { flexDirection: 'row', gap: 4 },
});
