import {
  BottomSheet,
  NorvelaButton,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { LoadError } from '@/components/LoadError';
import { SingleLineText } from '@/components/SingleLineText';
import { SkeletonRows } from '@/components/SkeletonRows';
import { withPercentSign } from '@/lib/core/numberFormats';
import { formatTruncated, formatWithDecimals, getPriceDecimals } from '@/money/market/formats';
import { useProgressiveFees } from '@/money/market/useProgressiveFees';
import { OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { DescriptionRow } from '../../account/orders/DescriptionRow';
import { type OrderModule, useOrderResult } from './useBuyAndSellModule';
import { useNotablePrice } from './useGetMarketPrice';

interface ConfirmOrderProps {
  order: OrderModule;
  pair: PairSummary;
}

/** Bottom sheet in which the customer confirms an order. */
export function BottomSheetConfirmOrder({ order, pair }: ConfirmOrderProps) {
  const { t } = useTranslation();
  const side = t(order.isBuy ? 'zeltotrade_confirmation_order_buy' : 'zeltotrade_confirmation_order_sell');
  return (
    <BottomSheet
      show={order.isConfirming}
      onClose={order.closeConfirmation}
      title={`${t('zeltotrade_confirmation_order_title')} ${side}`}
    >
      {order.isConfirming &&
        (order.fees.state === 'success' ? (
          <Summary order={order} pair={pair} side={side} />
        ) : (
          <FeesLoadingOrError {...order.fees} />
        ))}
    </BottomSheet>
  );
}

/** Shown instead of the order until its fees are loaded: without them, the order can't be confirmed. */
const FeesLoadingOrError = ({ state, retry }: OrderModule['fees']) =>
  state === 'error' ? (
    <View style={layout.unloaded}>
      <LoadError onRetry={retry} />
    </View>
  ) : (
    <SkeletonRows heights={[120, 100, 44, 44]} gap={Spacing.space16V} />
  );

function Summary({ order, pair, side }: ConfirmOrderProps & { side: string }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { isBuy, operateCrypto, cancelOperateCrypto } = order;
  const notablePrice = useNotablePrice(order.estimateUnitPrice);
  const { base, quote } = pair.pair;
  // The currency that the customer receives.
  const { code, decimal_places } = isBuy ? base : quote;
  const result = useOrderResult(order, code);
  const fee = result ? formatWithDecimals(result.estimatedTaxes.toFixed(), decimal_places, code) : '–';
  const amountToReceive = result
    ? `≈ ${formatTruncated(result.amountToReceive.toFixed(), decimal_places, code)}`
    : '–';

  return (
    <View style={layout.summary}>
      <View>
        <OrderDetails order={order} pair={pair} />
        <View style={styles.line} />
        <DescriptionRow title={`${t('zeltotrade_confirmation_order_taxes')} (${code})`} description={fee} />
      </View>
      <FeeLevelNote />
      <View style={styles.total}>
        <TextView fontSize="BodyM" textColor={isBuy ? 'successDarker' : 'errorDark'}>
          {t('zeltotrade_buy_total_amount_to_receive')}
        </TextView>
        <SingleLineText fontSize="HeadelineM" fontType="Bold" textColor={isBuy ? 'successDark' : 'error'}>
          {amountToReceive}
        </SingleLineText>
      </View>
      <NorvelaButton
        buttonType={isBuy ? 'SEMANTIC_CONFIRMATION' : 'SEMANTIC_ATTENTION_TRADE'}
        buttonSize="MEDIUM"
        testID="confirm-order"
        text={`${t('zeltotrade_confirmation_order_button_text')} ${side}`}
        disabled={order.buttonDisabledValidation}
        terms={notablePrice}
        onPress={operateCrypto}
      />
      <NorvelaButton
        buttonType="TERTIARY_TRADE"
        buttonSize="MEDIUM"
        text={t('cancel')}
        onPress={cancelOperateCrypto}
      />
    </View>
  );
}

/** The order as the customer has entered it. */
function OrderDetails({ order, pair }: ConfirmOrderProps) {
  const { t } = useTranslation();
  const { base, quote } = pair.pair;
  const { form, isBuy, selectedOrderType } = order;
  const type = selectedOrderType.id;
  const isMarket = type === OrdersTypeEnum.MARKET;
  const hasTriggerPrice = type === OrdersTypeEnum.STOP_LIMIT || type === OrdersTypeEnum.TRAILING_STOP;
  const priceTitleKey = hasTriggerPrice
    ? 'zeltotrade_type_order_limit'
    : 'zeltotrade_confirmation_order_unit_price';

  const formatBaseAmount = (amount: string) => formatTruncated(amount, base.decimal_places, base.code);
  // The price of a market order can become unknown (0) while the bottom sheet is open.
  const formatPrice = (price: number | string) =>
    price === 0
      ? '–'
      : formatWithDecimals(price, getPriceDecimals(pair.pair, quote.decimal_places), quote.code);
  const spentAmount = isBuy
    ? {
        title: `${t('zeltotrade_confirmation_order_total_to_pay')} (${quote.code})`,
        description: formatTruncated(form.totalAmount, quote.decimal_places, quote.code),
      }
    : {
        title: `${t('zeltotrade_confirmation_order_total_to_sell')} (${base.code})`,
        description: formatBaseAmount(form.amount),
      };

  return (
    <>
      <DescriptionRow title={t('zeltotrade_orders_detail_pair')} description={`${base.code}/${quote.code}`} />
      <DescriptionRow
        title={t('zeltotrade_confirmation_order_type_order')}
        description={t(selectedOrderType.label)}
      />
      {type === OrdersTypeEnum.TRAILING_STOP && (
        <>
          <DescriptionRow
            title={`${t('zeltotrade_activation_price')} (${quote.code})`}
            description={t('zeltotrade_market_price')}
          />
          <DescriptionRow
            title={t('zeltotrade_trailing_variation')}
            description={withPercentSign(form.variationDistance.replace('.', ','))}
          />
        </>
      )}
      {type === OrdersTypeEnum.STOP_LIMIT && (
        <DescriptionRow
          title={`${t('zeltotrade_stop')} (${quote.code})`}
          description={formatPrice(form.stopLoss)}
        />
      )}
      <DescriptionRow
        title={`${t(priceTitleKey)} (${quote.code})`}
        description={formatPrice(isMarket ? order.estimateUnitPrice : form.unitPrice)}
      />
      {hasTriggerPrice ? (
        <DescriptionRow
          title={`${t('zeltotrade_buy_amount_currency')} (${base.code})`}
          description={formatBaseAmount(form.amount)}
        />
      ) : (
        <DescriptionRow {...spentAmount} />
      )}
    </>
  );
}

function FeeLevelNote() {
  const { t } = useTranslation();
  const { currentFeeInfo } = useProgressiveFees();
  if (!currentFeeInfo) return null;
  return (
    <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {`${t('zeltotrade_progressive_fees_bottomsheet_info_one')} `}
      <TextView fontSize="BodyS" fontType="Bold" textColor="primary">
        {currentFeeInfo.currentLevel}
      </TextView>
      {`. ${t('zeltotrade_progressive_fees_bottomsheet_info_two')}`}
    </TextView>
  );
}

const layout = StyleSheet.create({
  summary: { gap: Spacing.space16V },
  unloaded: { height: 180 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    line: { height: 1, marginVertical: Spacing.space8V, backgroundColor: theme.stroke.neutralLighter },
    total: {
      height: 100,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 4,
      paddingHorizontal: Spacing.space16H,
      borderRadius: 8,
      backgroundColor: theme.bg.neutral,
    },
  });
