import {
  CheckBox,
  NorvelaButton,
  NorvelaSegmentedButton,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  silentLabel,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { ESection, useFeatures } from '@/app/shared/useFeatures';
import { SingleLineText } from '@/components/SingleLineText';
import { SkeletonRows } from '@/components/SkeletonRows';
import { formatTruncated, formatWithDecimals } from '@/money/market/formats';
import { setTradeDestiny, setTradeOrigin } from '@/money/market/tradeActions';
import { OrdersTypeEnum, WALLETS } from '@/store/constants/tradeOrders';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER as events } from '../../account/orders/orderEvents';
import { trackTrade } from '../../account/tradeAccountEvents';
import { BottomSheetConfirmOrder } from './BottomSheetConfirmOrder';
import { OrderFields, type OrderPartProps } from './OrderFields';
import {
  BottomSheetEducativeInfo,
  BottomSheetFillOrKill,
  BottomSheetSelectTypeOrder,
} from './OrderTypeSheets';
import { getAmountDecimals } from './orderFormModel';
import {
  type OrderModule,
  type OrderSide,
  type TappedPrice,
  useBuyAndSellModule,
} from './useBuyAndSellModule';
import { useNotablePrice } from './useGetMarketPrice';

interface BuyAndSellModuleProps {
  currentPair: PairSummary;
  operation: OrderSide;
  handlePressSegmentedButton: (side: OrderSide) => void;
  refreshUnitPrice?: TappedPrice;
  loading: boolean;
  setLoading: (isLoading: boolean) => void;
}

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
  const notablePrice = useNotablePrice(order.estimateUnitPrice);
  if (loading) return <BuyAndSellFormSkeleton />;

  const partProps = { order, pair: currentPair };
  return (
    <View style={layout.form}>
      <SideSelector operation={operation} onPress={handlePressSegmentedButton} />
      <OrderTypeSelector order={order} />
      <OrderFields {...partProps} />
      <FillOrKill order={order} />
      <TransferLink order={order} />
      <Estimate {...partProps} />
      <Available {...partProps} />
      <NorvelaButton
        buttonType={order.isBuy ? 'SEMANTIC_CONFIRMATION' : 'SEMANTIC_ATTENTION_TRADE'}
        buttonSize="LARGE"
        text={order.textOperation}
        testID="place-order"
        disabled={order.buttonDisabledValidation}
        terms={!order.orderConfirmationIsEnable && notablePrice}
        onPress={order.press}
      />
      <BottomSheetConfirmOrder {...partProps} />
    </View>
  );
}

interface SideSelectorProps {
  operation: OrderSide;
  onPress: (side: OrderSide) => void;
}

function SideSelector({ operation, onPress }: SideSelectorProps) {
  const { t } = useTranslation();
  const segment = (side: OrderSide, titleKey: string) => ({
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

/** Selector for the order type, with a button that explains the types. */
function OrderTypeSelector({ order }: { order: OrderModule }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [openSheet, setOpenSheet] = useState<'types' | 'explanation'>();
  const { selectedOrderType } = order;
  const handleClose = () => setOpenSheet(undefined);
  const title = t('zeltotrade_confirmation_order_type_order');
  const fill = theme.textColor.primary;

  return (
    <View style={layout.labeled}>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left" nativeProps={silentLabel}>
        {title}
      </TextView>
      <View style={styles.type}>
        <Pressable
          role="button"
          aria-label={`${title}: ${t('zeltotrade_delisting_know_more')}`}
          testID="order-type-info"
          hitSlop={{ top: 6, bottom: 6, left: 12 }}
          onPress={() => setOpenSheet('explanation')}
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
            setOpenSheet('types');
          }}
          style={({ pressed }) => [layout.typeName, pressed && layout.pressed]}
        >
          <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Left" style={layout.grows}>
            {t(selectedOrderType.label)}
          </SingleLineText>
          <NorvelaSvg name="ChevronDown" width={12} height={12} color={{ fill }} />
        </Pressable>
      </View>
      <BottomSheetSelectTypeOrder
        show={openSheet === 'types'}
        onClose={handleClose}
        selectedOrderType={selectedOrderType}
        handleSelectOrderType={(option) => {
          handleClose();
          order.handleSelectOrderType(option);
        }}
      />
      <BottomSheetEducativeInfo
        show={openSheet === 'explanation'}
        onClose={handleClose}
        typeOrder={selectedOrderType}
      />
    </View>
  );
}

function FillOrKill({ order }: { order: OrderModule }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { isSectionEnabled } = useFeatures();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  const type = order.selectedOrderType.id;
  const canFillOrKill = type === OrdersTypeEnum.LIMIT || type === OrdersTypeEnum.STOP_LIMIT;
  if (!canFillOrKill || !isSectionEnabled(ESection.QX_FILL_OR_KILL_ORDER)) return null;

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
        onPress={() => setExplanationOpen(true)}
      >
        <NorvelaSvg name="Info" width={16} height={16} color={{ fill: theme.textColor.primary }} />
      </Pressable>
      <BottomSheetFillOrKill show={isExplanationOpen} onClose={() => setExplanationOpen(false)} />
    </View>
  );
}

/** Link to the transfer screen, shown only if the balance is too low for the order. */
function TransferLink({ order: { validations } }: { order: OrderModule }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { theme } = useTheme();
  const isBalanceTooLow = [validations?.total, validations?.amount].some(
    (validation) => validation?.problem === 'balance',
  );
  if (!isBalanceTooLow || !isScreenAvailable('ZeltoTradeTransfer')) return null;

  return (
    <Pressable
      role="link"
      testID="order-transfer"
      onPress={() => {
        // The store still has the direction of the last transfer, which may have gone back to the wallet.
        dispatch(setTradeOrigin(WALLETS.ZELTO.key));
        dispatch(setTradeDestiny(WALLETS.VEX_MARQ.key));
        openRoute({ name: 'ZeltoTradeTransfer' });
      }}
      style={({ pressed }) => [layout.link, pressed && layout.pressed]}
    >
      <TextView fontSize="BodyM" fontType="Bold" textColor="primary" textAlign="Left">
        {t('zeltotrade_transfer_bottomsheet_title')}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={10} height={10} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

function Estimate({ order, pair }: OrderPartProps) {
  const { t } = useTranslation();
  const { selectedOrderType, estimateUnitPrice, loadingUnitPrice } = order;
  if (selectedOrderType.id !== OrdersTypeEnum.MARKET) return null;

  return (
    <LabeledValue title={t('zeltotrade_unit_price_short')} isLoading={loadingUnitPrice}>
      {estimateUnitPrice
        ? formatWithDecimals(estimateUnitPrice, pair.pair.decimal_places_quote, pair.quote)
        : '–'}
    </LabeledValue>
  );
}

function Available({ order, pair: { pair, base, quote } }: OrderPartProps) {
  const { t } = useTranslation();
  const { isBuy, available, account } = order;
  const balance = isBuy ? available.quote : available.base;
  const currency = isBuy ? quote : base;
  const { total, amount } = getAmountDecimals(pair);
  const balanceDecimals = isBuy ? total : amount;

  return (
    <LabeledValue
      title={t('zeltotrade_available')}
      isLoading={account.state === 'loading'}
      retry={account.state === 'error' ? account.retry : undefined}
    >
      {balance === undefined ? '–' : formatTruncated(balance, balanceDecimals, currency)}
    </LabeledValue>
  );
}

interface LabeledValueProps {
  title: string;
  isLoading: boolean;
  /** Set if the value couldn't be loaded. */
  retry?: () => unknown;
  children: string;
}

const LabeledValue = ({ title, isLoading, retry, children }: LabeledValueProps) => (
  <View style={layout.figure}>
    <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {title}
    </TextView>
    {isLoading ? (
      <NorvelaSkeleton>
        <View style={layout.figureBlock} />
      </NorvelaSkeleton>
    ) : (
      <View style={layout.value}>
        <SingleLineText fontSize="BodyS" fontType="Bold" textAlign="Left">
          {children}
        </SingleLineText>
        {retry && <Retry onPress={retry} />}
      </View>
    )}
  </View>
);

function Retry({ onPress }: { onPress: () => unknown }) {
  const { t } = useTranslation();
  return (
    <NorvelaButton
      buttonType="TEXT_LINK"
      buttonSize="SMALL"
      text={t('retry')}
      testID="order-balance-retry"
      onPress={onPress}
    />
  );
}

const BuyAndSellFormSkeleton = () => (
  <SkeletonRows heights={[44, 40, 48, 48, 40, 48, 36, 50]} gap={Spacing.space12V} />
);

const layout = StyleSheet.create({
  form: { gap: Spacing.space12V },
  labeled: { gap: 4 },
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
  fillOrKill: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 32 },
  figure: { gap: 2 },
  value: { flexDirection: 'row', alignItems: 'center', gap: 8 },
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
