import {
  CheckBox,
  NorvelaButton,
  NorvelaSegmentedButton,
  NorvelaSkeleton,
  NorvelaSvg,
  NorvelaTag,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { ESection, useFeatures } from '@/app/shared/useFeatures';
import { OneLine } from '@/components/OneLine';
import { SkeletonRows } from '@/components/SkeletonRows';
import { inPercent } from '@/lib/core/numberFormats';
import { formatHeld, formatWithDecimals } from '@/money/market/formats';
import { OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { PairSummary, TradePair } from '@/store/slices/zeltoTrade';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER as events } from '../../account/orders/orderEvents';
import { trackTrade } from '../../account/tradeAccountEvents';
import { BottomSheetConfirmOrder } from './BottomSheetConfirmOrder';
import { CurrencyTextInput } from './CurrencyTextInput';
import {
  BottomSheetEducativeInfo,
  BottomSheetFillOrKill,
  BottomSheetSelectTypeOrder,
} from './OrderTypeSheets';
import { type FieldValidation, inputTypeEnum } from './orderFormModel';
import {
  type Operation,
  type OrderModule,
  type TappedPrice,
  useBuyAndSellModule,
} from './useBuyAndSellModule';

interface BuyAndSellModuleProps {
  currentPair: PairSummary;
  operation: Operation;
  handlePressSegmentedButton: (side: Operation) => void;
  refreshUnitPrice?: TappedPrice;
  loading: boolean;
  setLoading: (isLoading: boolean) => void;
}

interface PartProps {
  order: OrderModule;
  pair: PairSummary;
}

const SHARES = [25, 50, 75, 100];

/** The order form of a pair. */
export function BuyAndSellModule({
  currentPair,
  operation,
  handlePressSegmentedButton,
  refreshUnitPrice,
  loading,
  setLoading,
}: BuyAndSellModuleProps) {
  const order = useBuyAndSellModule({ currentPair, operation, refreshUnitPrice, setLoading });
  if (loading) return <BuyAndSellFormSkeleton />;
  const part = { order, pair: currentPair };
  return (
    <View style={layout.form}>
      <Sides
        operation={operation}
        onPress={(side) => {
          handlePressSegmentedButton(side);
          order.clearInputsBuyAndSell();
        }}
      />
      <OrderType order={order} />
      <Fields {...part} />
      <FillOrKill order={order} />
      <TransferLink order={order} />
      <Estimate {...part} />
      <Available {...part} />
      <NorvelaButton
        buttonType={order.isBuy ? 'SEMANTIC_CONFIRMATION' : 'SEMANTIC_ATTENTION_TRADE'}
        buttonSize="LARGE"
        text={order.textOperation}
        testID="place-order"
        disabled={order.buttonDisabledValidation}
        onPress={order.press}
      />
      <BottomSheetConfirmOrder {...part} />
    </View>
  );
}

function Sides({ operation, onPress }: { operation: Operation; onPress: (side: Operation) => void }) {
  const { t } = useTranslation();
  const segment = (side: Operation, titleKey: string) => ({
    id: side,
    title: t(titleKey),
    onFocus: side === operation,
    onPress: () => onPress(side),
  });
  return (
    <NorvelaSegmentedButton
      key={operation}
      type="Trade"
      size="Small"
      testID="order-side"
      data={[
        segment('buy', 'zeltotrade_confirmation_order_buy'),
        segment('sell', 'zeltotrade_confirmation_order_sell'),
      ]}
    />
  );
}

/** Which type of order it is, and what that means. */
function OrderType({ order }: { order: OrderModule }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [sheet, setSheet] = useState<'types' | 'explanation'>();
  const { selectedOrderType } = order;
  const close = () => setSheet(undefined);
  const title = t('zeltotrade_confirmation_order_type_order');
  const fill = theme.textColor.primary;
  return (
    <View style={styles.type}>
      <Pressable
        role="button"
        aria-label={`${title}: ${t('zeltotrade_delisting_know_more')}`}
        testID="order-type-info"
        hitSlop={{ top: 6, bottom: 6, left: 12 }}
        onPress={() => setSheet('explanation')}
        style={layout.info}
      >
        <NorvelaSvg name="Info" width={18} height={18} color={{ fill }} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${title}: ${t(selectedOrderType.label)}`}
        testID="order-type"
        onPress={() => {
          trackTrade(events.SELECT_ZELTOTRADE_ORDER_TYPE, { order_type_selected: selectedOrderType.label });
          setSheet('types');
        }}
        style={({ pressed }) => [layout.typeName, pressed && layout.pressed]}
      >
        <OneLine fontSize="BodyM" fontType="Bold" textAlign="Left" style={layout.grows}>
          {t(selectedOrderType.label)}
        </OneLine>
        <NorvelaSvg name="ChevronDown" width={12} height={12} color={{ fill }} />
      </Pressable>
      <BottomSheetSelectTypeOrder
        show={sheet === 'types'}
        onClose={close}
        selectedOrderType={selectedOrderType}
        handleSelectOrderType={(option) => {
          close();
          order.handleSelectOrderType(option);
        }}
      />
      <BottomSheetEducativeInfo
        show={sheet === 'explanation'}
        onClose={close}
        typeOrder={selectedOrderType}
      />
    </View>
  );
}

/** Amounts have the decimals of their currency, so that a share of a balance stands there as it is traded. */
const placesOf = ({ base, quote, decimal_places_base }: TradePair) => ({
  amount: Math.max(base.decimal_places, decimal_places_base),
  total: quote.decimal_places || 2,
});

function useValidationText({ order, pair }: PartProps) {
  const { t } = useTranslation();
  const places = placesOf(pair.pair);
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

/** The fields that the type of order asks for. */
function Fields({ order, pair }: PartProps) {
  const { t } = useTranslation();
  const stateOf = useValidationText({ order, pair });
  const { base, quote } = pair;
  const { decimal_places_quote } = pair.pair;
  const { form, validations } = order;
  const places = placesOf(pair.pair);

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
  const shares = <Shares key="shares" order={order} />;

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

/** Parts of the balance at one press. */
const Shares = ({ order }: { order: OrderModule }) => (
  <View style={layout.shares}>
    {SHARES.map((share) => (
      <View key={share} style={layout.grows}>
        <NorvelaTag
          type="Trade"
          text={inPercent(String(share))}
          testID={`share-${share}`}
          status={order.form.share?.percent === share}
          disabled={!order.canTakeShare}
          onPress={() => order.handlePressPercentTag(share)}
        />
      </View>
    ))}
  </View>
);

function FillOrKill({ order }: { order: OrderModule }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { isSectionEnabled } = useFeatures();
  const [isExplained, setExplained] = useState(false);
  const { id } = order.selectedOrderType;
  const isPossible = id === OrdersTypeEnum.LIMIT || id === OrdersTypeEnum.STOP_LIMIT;
  if (!isPossible || !isSectionEnabled(ESection.QX_FILL_OR_KILL_ORDER)) return null;
  return (
    <View style={layout.fillOrKill}>
      <CheckBox
        defaultValue={order.fillOrKill}
        onPress={order.setFillOrKill}
        text={t('zeltotrade_fill_or_kill')}
      />
      <Pressable
        role="button"
        aria-label={`${t('zeltotrade_fill_or_kill')}: ${t('zeltotrade_delisting_know_more')}`}
        hitSlop={14}
        onPress={() => setExplained(true)}
      >
        <NorvelaSvg name="Info" width={16} height={16} color={{ fill: theme.textColor.primary }} />
      </Pressable>
      <BottomSheetFillOrKill show={isExplained} onClose={() => setExplained(false)} />
    </View>
  );
}

/** The way to more money, where that is what is missing. */
function TransferLink({ order: { validations } }: { order: OrderModule }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const isShort = [validations?.total, validations?.amount].some((field) => field?.problem === 'balance');
  if (!isShort || !isOffered('ZeltoTradeTransfer')) return null;
  return (
    <Pressable
      role="link"
      testID="order-transfer"
      onPress={() => openRoute({ name: 'ZeltoTradeTransfer' })}
      style={({ pressed }) => [layout.link, pressed && layout.pressed]}
    >
      <TextView fontSize="BodyM" fontType="Bold" textColor="primary" textAlign="Left">
        {t('zeltotrade_transfer_bottomsheet_title')}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={10} height={10} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

function Estimate({ order, pair }: PartProps) {
  const { t } = useTranslation();
  if (order.selectedOrderType.id !== OrdersTypeEnum.MARKET) return null;
  const { estimateUnitPrice, loadingUnitPrice } = order;
  return (
    <Figure title={t('zeltotrade_unit_price_short')} isLoading={loadingUnitPrice}>
      {estimateUnitPrice
        ? formatWithDecimals(estimateUnitPrice, pair.pair.decimal_places_quote, pair.quote)
        : '–'}
    </Figure>
  );
}

function Available({ order, pair: { pair, base, quote } }: PartProps) {
  const { t } = useTranslation();
  const { isBuy, available, hasNoBalances } = order;
  const balance = isBuy ? available.quote : available.base;
  const { total, amount } = placesOf(pair);
  return (
    <Figure title={t('zeltotrade_available')} isLoading={balance === undefined && !hasNoBalances}>
      {balance === undefined ? '–' : formatHeld(balance, isBuy ? total : amount, isBuy ? quote : base)}
    </Figure>
  );
}

interface FigureProps {
  title: string;
  isLoading: boolean;
  children: string;
}

const Figure = ({ title, isLoading, children }: FigureProps) => (
  <View style={layout.figure}>
    <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {title}
    </TextView>
    {isLoading ? (
      <NorvelaSkeleton>
        <View style={layout.figureBlock} />
      </NorvelaSkeleton>
    ) : (
      <OneLine fontSize="BodyS" fontType="Bold" textAlign="Left">
        {children}
      </OneLine>
    )}
  </View>
);

const BuyAndSellFormSkeleton = () => (
  <SkeletonRows heights={[44, 40, 48, 48, 40, 48, 36, 50]} gap={Spacing.space12V} />
);

const layout = StyleSheet.create({
  form: { gap: Spacing.space12V },
  grows: { flex: 1 },
  pressed: { opacity: 0.6 },
  info: { paddingVertical: 12, paddingHorizontal: 10 },
  typeName: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    paddingRight: 12,
  },
  shares: { flexDirection: 'row', gap: 4 },
  fillOrKill: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 32 },
  figure: { gap: 2 },
  figureBlock: { width: 90, height: 14, borderRadius: 4 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    type: {
      flexDirection: 'row',
      alignItems: 'center',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.neutralLighter,
    },
  });
