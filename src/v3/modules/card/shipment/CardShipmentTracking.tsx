import {
  Accordion,
  Card,
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import dayjs from 'dayjs';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { AnimationCopyClipboard } from '@/components/copy/AnimationCopyClipboard';
import { cardDashboardSelector } from '@/money/card/cardData';
import { CardLoadError } from '../components/CardLoadError';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { openWebPage } from '../services/pages';
import { useCardSupportForm } from '../services/support';
import { useLoadCard } from '../services/useLoadCard';
import { CardShipmentTrackingRenderList } from './CardShipmentTrackingRenderList';
import {
  currentStatusInfo,
  getPendingOrder,
  type ShipmentEvent,
  type ShipmentTracking,
} from './shipmentModel';
import { useCardShipmentTracking } from './useCardShipmentTracking';

/** Screen with the current status of the plastic card's shipment and the previous ones. */
export default function CardShipmentTracking() {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  useScreenTitle(t('zelto_card_shipment_tracking_title'));
  const { isLoading: isCardLoading, retry } = useLoadCard();
  const order = getPendingOrder(useSelector(cardDashboardSelector));
  const code = useRouteParams('ZeltoCardShipmentTracking')?.trackingCode || order?.internal_code;
  const { data, isLoading, refetch } = useCardShipmentTracking(code);

  const current = data?.shipment_events.at(-1);
  const isDelivered = current?.status === 'DELIVERED';
  const hasNoShipment = !code && !isCardLoading && !retry;
  const shouldClose = isDelivered || hasNoShipment;
  const closeScreen = useCloseScreen();
  useEffect(() => {
    if (shouldClose) closeScreen();
  }, [shouldClose, closeScreen]);

  if (shouldClose) return null;
  if (!code && retry) return <CardLoadError onRetry={retry} onBack={() => navigationService.goBack()} />;
  if (isLoading || !code) return <CardShipmentTrackingSkeleton />;
  if (!data || !current) {
    return <CardLoadError onRetry={refetch} onBack={() => navigationService.goBack()} />;
  }

  return (
    <ScrollView style={themedStyles.page} contentContainerStyle={styles.content}>
      {data.external_tracking_id && <ShipmentNumber number={data.external_tracking_id} />}
      <CurrentStatus event={current} tracking={data} />
      <TextView fontSize="BodyS" textColor="neutralLight">
        {t('zelto_card_shipment_tracking_last_update_title', {
          date: dayjs(current.date).format('DD/MM/YYYY - HH:mm'),
        })}
      </TextView>
      <Accordion type="Card" status="Neutral" title={t('zelto_card_shipment_tracking_previous_states_title')}>
        {[...data.shipment_events].reverse().map((event, index, events) => (
          <CardShipmentTrackingRenderList
            key={event.status}
            item={event}
            isFirst={index === 0}
            isLast={index === events.length - 1}
          />
        ))}
      </Accordion>
    </ScrollView>
  );
}

function ShipmentNumber({ number }: { number: string }) {
  const { t } = useTranslation();
  return (
    <View style={styles.number}>
      <TextView fontSize="BodyM">
        {t('zelto_card_shipment_tracking_number_code', { numberCode: number })}
      </TextView>
      <AnimationCopyClipboard
        copy={number}
        icon="ContentCopy"
        onPressCopy={() => logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_COPY_TRACKING_CODE)}
      />
    </View>
  );
}

function CurrentStatus({ event, tracking }: { event: ShipmentEvent; tracking: ShipmentTracking }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const openSupportForm = useCardSupportForm();

  const { titleKey, subtitleKey, icon, iconColor = 'primary', action } = currentStatusInfo[event.status];
  const openCourier = tracking.tracking_url ? () => openWebPage(tracking.tracking_url) : undefined;
  const onPressAction = action?.leadsTo === 'courier' ? openCourier : openSupportForm;

  return (
    <Card disabledOnPress style={styles.card}>
      <View style={styles.title}>
        <NorvelaSvg name={icon} width={20} height={20} color={{ fill: theme.textColor[iconColor] }} />
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.grow}>
          {titleKey && t(titleKey)}
        </TextView>
      </View>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.subtitle}>
        {subtitleKey && t(subtitleKey)}
      </TextView>
      {action && onPressAction && (
        <View style={styles.action}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="SMALL"
            text={t(action.textKey)}
            onPress={onPressAction}
          />
        </View>
      )}
    </Card>
  );
}

function CardShipmentTrackingSkeleton() {
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={[themedStyles.page, styles.content]}>
      <NorvelaSkeleton>
        <View style={[styles.block, { height: 180 }]} />
        <View style={[styles.block, { height: 64 }]} />
      </NorvelaSkeleton>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { padding: Spacing.space24H, gap: Spacing.space16V },
  card: { marginHorizontal: 0 },
  number: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Spacing.space8H },
  title: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  grow: { flex: 1 },
  subtitle: { marginTop: Spacing.space4V },
  action: { alignSelf: 'flex-start', marginTop: Spacing.space16V },
  block: { borderRadius: 12, marginBottom: Spacing.space16V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
