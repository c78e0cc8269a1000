import { Alert } from '@zelto/norvela';
import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { cardDashboardSelector } from '@/money/card/cardData';
import type { CardOrder } from '@/store/slices/card';
import { DashboardBlock } from '../components/DashboardBlock';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { useCardSupportForm } from '../services/support';
import { getPendingOrder } from './shipmentModel';
import { useCardShipmentTracking } from './useCardShipmentTracking';

/**
 * In days since the order. From then on the customer can activate the card, even if the courier hasn't
 * reported its delivery.
 */
const DAYS_TO_ARRIVE = 3;

/** Notice about the shipment of the plastic card, from the order until the card is activated. */
export function BannerTrackingPhysicalCard() {
  const order = getPendingOrder(useSelector(cardDashboardSelector));
  if (!order) return null;
  if (!order.tracking_code) return <InPreparation />;

  const daysSinceOrder = dayjs().diff(order.created_at, 'day');
  return daysSinceOrder < DAYS_TO_ARRIVE ? <OnItsWay order={order} /> : <Arriving order={order} />;
}

const alertProps = {
  alertType: 'Default',
  hideClose: true,
  widthAlert: '100%',
  numberOfLinesForTitle: 2,
} as const;

function InPreparation() {
  const { t } = useTranslation();
  return (
    <DashboardBlock>
      <Alert
        {...alertProps}
        titleText={t('zelto_card_shipment_tracking_alert_without_tracking_code_title')}
        subtitle={t('zelto_card_shipment_tracking_alert_without_tracking_code_subtitle')}
      />
    </DashboardBlock>
  );
}

interface OnItsWayProps {
  order: CardOrder;
  /** Adds a button that opens the activation. */
  canActivate?: boolean;
}

function OnItsWay({ order, canActivate = false }: OnItsWayProps) {
  const { t } = useTranslation();

  const handleFollowShipment = () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_FOLLOW_SHIPPING);
    const trackingCode = order.internal_code ?? '';
    navigationService.navigate('ZeltoCardShipmentTracking', { trackingCode });
  };

  return (
    <DashboardBlock>
      <Alert
        {...alertProps}
        titleText={t('zelto_card_shipment_tracking_alert_with_tracking_code_title')}
        subtitle={t('zelto_card_shipment_tracking_alert_with_tracking_code_subtitle')}
        showButton={canActivate}
        buttonName={t('zelto_card_banner_tracking_physical_card_primary_button')}
        onPressButton={activate}
        showAction
        actionName={t('zelto_card_banner_tracking_physical_card_secondary_button')}
        onPressAction={handleFollowShipment}
      />
    </DashboardBlock>
  );
}

/** Loads the shipment's status, and says so if the card has been delivered. */
function Arriving({ order }: { order: CardOrder }) {
  const { t } = useTranslation();
  const openSupportForm = useCardSupportForm();
  const { data } = useCardShipmentTracking(order.internal_code);

  const current = data?.shipment_events.at(-1);
  if (current?.status !== 'DELIVERED') return <OnItsWay order={order} canActivate />;

  const of = t('zelto_card_module_home_promotions_date_format');
  const deliveredAt = dayjs(current.created_at);
  const date = `${deliveredAt.format('DD')} ${of} ${deliveredAt.format('MMMM')}`;
  return (
    <DashboardBlock>
      <Alert
        {...alertProps}
        titleText={t('zelto_card_shipment_tracking_status_delivered_title')}
        subtitle={t('zelto_card_shipment_tracking_status_delivered_subtitle', { date })}
        showButton
        buttonName={t('zelto_card_banner_tracking_physical_card_primary_button')}
        onPressButton={activate}
        showAction={openSupportForm !== undefined}
        actionName={t('zelto_card_shipment_tracking_status_delivered_secondary_action_btn_title')}
        onPressAction={openSupportForm}
      />
    </DashboardBlock>
  );
}

function activate(): void {
  logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_START);
  navigationService.navigate('ActivateCard');
}
