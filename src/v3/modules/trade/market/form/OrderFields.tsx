import { NorvelaTag } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { withPercentSign } from '@/lib/core/numberFormats';
import { formatWithDecimals } from '@/money/market/formats';
import { OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { CurrencyTextInput } from './CurrencyTextInput';
import { type FieldValidation, getAmountDecimals, inputTypeEnum } from './orderFormModel';
import type { OrderModule } from './useBuyAndSellModule';

export interface PartProps {
  order: OrderModule;
  pair: PairSummary;
}

const SHARES = [25, 50, 75, 100];

function useValidationText({ order, pair }: PartProps) {
  const { t } = useTranslation();
  const places = getAmountDecimals(pair.pair);
  const minimum = order.isBuy
    ? formatWithDecimals(order.minimum?.min_quote_amount, places.total, pair.quote)
    : formatWithDecimals(order.minimum?.min_base_amount, places.amount, pair.base);
  const texts = {
    minimum: `${t('zeltotrade_buy_order_min_limit')} ${minimum}`,
    balance: t('zeltotrade_buy_order_insufficient_balance'),
    variation: t('zeltotrade_trailing_variation_error'),
  };
  return ({ state, problem }: FieldValidation) => ({ type: state, text: problem && texts[problem] });
}

/** Input fields of the selected order type. */
export function OrderFields({ order, pair }: PartProps) {
  const { t } = useTranslation();
  const stateOf = useValidationText({ order, pair });
  const { base, quote } = pair;
  const { decimal_places_quote } = pair.pair;
  const { form, validations } = order;
  const places = getAmountDecimals(pair.pair);

  const field = (
    type: (typeof inputTypeEnum)[keyof typeof inputTypeEnum],
    label: string,
    value: string,
    decimalPlaces: number,
    validation?: FieldValidation,
  ) => (
    <CurrencyTextInput
      key={type}
      testID={`order-${type}`}
      label={label}
      value={value}
      decimalPlaces={decimalPlaces}
      placeholder={type === inputTypeEnum.TRAILING_STOP ? '0%' : t('zeltotrade_add_amount')}
      inputState={validation && stateOf(validation)}
      onUpdate={(next) => order.changeOrderFormValue(next, type)}
    />
  );
  const price = (titleKey: string) =>
    field(inputTypeEnum.UNIT_PRICE, `${t(titleKey)} (${quote})`, form.unitPrice, decimal_places_quote);
  const amount = field(
    inputTypeEnum.AMOUNT,
    `${t('zeltotrade_buy_amount_currency')} (${base})`,
    form.amount,
    places.amount,
    validations?.amount,
  );
  const total = field(
    inputTypeEnum.TOTAL_AMOUNT,
    t('zeltotrade_total_amount', { quote }),
    form.totalAmount,
    places.total,
    validations?.total,
  );
  const shares = <BalancePercentages key="shares" order={order} />;

  const fields: Record<OrdersTypeEnum, ReactNode[]> = {
    [OrdersTypeEnum.LIMIT]: [price('zeltotrade_buy_unit_price_currency'), amount, shares, total],
    [OrdersTypeEnum.MARKET]: [order.isBuy ? total : amount, shares],
    [OrdersTypeEnum.STOP_LIMIT]: [
      field(
        inputTypeEnum.STOP_LOSS,
        `${t('zeltotrade_stop')} (${quote})`,
        form.stopLoss,
        decimal_places_quote,
      ),
      price('zeltotrade_type_order_limit'),
      amount,
      shares,
      total,
    ],
    [OrdersTypeEnum.TRAILING_STOP]: [
      field(
        inputTypeEnum.TRAILING_STOP,
        `${t('zeltotrade_trailing_variation')} (%)`,
        form.variationDistance,
        decimal_places_quote,
        validations?.variation,
      ),
      price('zeltotrade_type_order_limit'),
      amount,
      shares,
    ],
  };
  return <>{fields[order.selectedOrderType.id]}</>;
}

/** Buttons that fill in a percentage of the balance. */
const BalancePercentages = ({ order }: { order: OrderModule }) => (
  <View style={styles.shares}>
    {SHARES.map((share) => (
      <View key={share} style={styles.grows}>
        <NorvelaTag
          type="Trade"
          text={withPercentSign(String(share))}
          testID={`share-${share}`}
          status={order.form.share?.percent === share}
          disabled={!order.canFillPercentage}
          onPress={() => order.handlePressPercentTag(share)}
        />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grows: { flex: 1 },
  shares: { flexDirection: 'row', gap: 4 },
});
