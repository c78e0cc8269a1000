import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openScreen } from '@/app/shared/navigation';
import { requireValidation } from '@/app/shared/validationPrompt';
import { SectionTitle } from '@/components/SectionTitle';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { getAllMyOrdersQX } from '@/money/market/market';
import { LONG_STALE_TIME, type Resource } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { Events, useHomeEvents } from '../services/homeEvents';

const newcomer = {
  titleKey: 'widget_zelto_trade_title_without_operations',
  subtitleKey: 'widget_zelto_trade_subtitle_without_operations',
  buttonKey: 'widget_zelto_trade_button_without_operations',
};
const trader = {
  titleKey: 'widget_zelto_trade_title_with_operations',
  subtitleKey: 'widget_zelto_trade_subtitle_with_operations',
  buttonKey: 'widget_zelto_trade_button_with_operations',
};

/**
 * Never `error`: if the orders can't be loaded, the widget only shows the texts for customers who haven't
 * traded.
 */
const ordersResource: Resource = {
  selectState: ({ zeltoTrade }) => (zeltoTrade.isLoading ? 'loading' : 'success'),
  read: getAllMyOrdersQX,
  staleTime: LONG_STALE_TIME,
};

/** Widget that invites the customer to the trading market, with other texts if they have traded there. */
export function OnboardingTradeWidgetMedium({ position, size }: WidgetProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { sendEvent } = useHomeEvents({ position, size });
  const { state } = useResources(ordersResource);
  const hasTraded = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.orders.length > 0);

  const { titleKey, subtitleKey, buttonKey } = hasTraded ? trader : newcomer;
  const handlePress = () => {
    logEvent(actionEvent(Events.SelectModuleZeltoTrade));
    sendEvent({ nameEvent: Events.SelectModuleZeltoTrade });
    dispatch(requireValidation('full', () => openScreen('Trade'), 'zelto_trade_widget'));
  };
  return (
    <ModuleItem type="Medium" disabledOnPress isLoading={state === 'loading'}>
      <View style={styles.row}>
        <ZeltoSvgIcon name="TradeWidget" width={100} height={100} />
        <View style={styles.texts}>
          <SectionTitle>{t(titleKey)}</SectionTitle>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t(subtitleKey)}
          </TextView>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="SMALL"
            text={t(buttonKey)}
            testID="trade-widget-button"
            onPress={handlePress}
          />
        </View>
      </View>
    </ModuleItem>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  texts: { flex: 1, alignItems: 'flex-start', gap: Spacing.space8V },
});
