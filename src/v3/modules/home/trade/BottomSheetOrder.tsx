import {
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { OpenedOrders } from './useOpenedOrders';

/** Buttons in the bottom sheet to see all open orders or, after a confirmation, to cancel them. */
export function BottomSheetOrder({ orders }: { orders: OpenedOrders }) {
  if (orders.sheet === 'cancel') return <CancelOrdersConfirmation orders={orders} />;
  return <OpenOrdersActions orders={orders} />;
}

function OpenOrdersActions({
  orders: { ordersLength, showOrders, openCancelConfirmation },
}: {
  orders: OpenedOrders;
}) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={layout.sheet}>
      <View style={styles.box}>
        <TextView fontSize="DisplayL" fontType="Bold">
          {ordersLength}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight">
          {t('zeltotrade_widget_orders_first_modal_subtitle')}
        </TextView>
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('zeltotrade_widget_orders_primary_btn_title')}
        testID="btn-show-opened-orders"
        onPress={showOrders}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('zeltotrade_widget_orders_secondary_btn_title')}
        testID="btn-canceled-opened-orders"
        onPress={openCancelConfirmation}
      />
    </View>
  );
}

function CancelOrdersConfirmation({ orders: { cancelAll, keepOrders } }: { orders: OpenedOrders }) {
  const { t } = useTranslation();
  return (
    <View style={layout.sheet}>
      <View style={layout.picture}>
        <NorvelaSvg name="IllustrationWarning" width={110} height={110} />
      </View>
      <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
        {t('zeltotrade_widget_orders_second_modal_title')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('zeltotrade_widget_orders_second_modal_subtitle')}
      </TextView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('zeltotrade_widget_orders_second_modal_primary_btn_title')}
        testID="btn-all-cancel-orders"
        onPress={cancelAll}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('zeltotrade_widget_orders_second_modal_secondary_btn_title')}
        testID="btn-not-cancel-orders"
        onPress={keepOrders}
      />
    </View>
  );
}

const layout = StyleSheet.create({
  sheet: { gap: Spacing.space16V },
  picture: { alignItems: 'center' },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      gap: 4,
      paddingVertical: Spacing.space16V,
      borderRadius: 12,
      backgroundColor: theme.bg.neutral,
    },
  });
