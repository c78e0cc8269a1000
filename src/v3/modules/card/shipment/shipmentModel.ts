import type { NorvelaSvgName, TextColorKey } from '@zelto/norvela';
import { CARD_DISABLED, CARD_TYPES } from '@/money/card/cardStates';
import type { CardDashboard, CardOrder } from '@/store/slices/card';

/** The known statuses of a courier. A shipment without a known status is shown as in transit. */
type ShipmentStatus =
  | 'DELIVERED'
  | 'DISTRIBUTION'
  | 'FAILED_DELIVERY_ATTEMPT'
  | 'IN_TRANSIT'
  | 'NOT_DELIVERED'
  | 'START_OF_CUSTODY'
  | 'ACCIDENT'
  | 'PENDING';

export interface ShipmentEvent<Status = ShipmentStatus> {
  status: Status;
  date: string;
  created_at: string;
}

export interface ShipmentTracking<Status = ShipmentStatus> {
  shipment_events: ShipmentEvent<Status>[];
  /** The courier's page about this shipment. */
  tracking_url?: string;
  /** The courier's tracking number. */
  external_tracking_id?: string;
}

interface CurrentStatusInfo {
  titleKey?: string;
  subtitleKey?: string;
  icon?: NorvelaSvgName;
  iconColor?: TextColorKey;
  /** Button for this status, which opens the courier's page or the Support form. */
  action?: { textKey: string; leadsTo: 'courier' | 'support' };
}

interface HistoryStatusInfo {
  titleKey: string;
  icon: NorvelaSvgName;
  iconColor: TextColorKey;
}

/** How the tracking screen shows the current status of a shipment. */
export const currentStatusInfo: Readonly<Record<ShipmentStatus, CurrentStatusInfo>> = {
  IN_TRANSIT: {
    titleKey: 'zelto_card_shipment_tracking_status_in_transit_title',
    subtitleKey: 'zelto_card_shipment_tracking_status_in_transit_subtitle',
    icon: 'DeployedCodeHistory',
    iconColor: 'primary',
  },
  DISTRIBUTION: {
    titleKey: 'zelto_card_shipment_tracking_status_distribution_title',
    subtitleKey: 'zelto_card_shipment_tracking_status_distribution_subtitle',
    icon: 'LocalShipping',
    iconColor: 'primary',
  },
  FAILED_DELIVERY_ATTEMPT: {
    titleKey: 'zelto_card_shipment_tracking_status_failed_delivery_attempt_title',
    subtitleKey: 'zelto_card_shipment_tracking_status_failed_delivery_attempt_subtitle',
    icon: 'DeployedCodeHistory',
    iconColor: 'warning',
  },
  START_OF_CUSTODY: {
    titleKey: 'zelto_card_shipment_tracking_status_start_of_custody_title',
    subtitleKey: 'zelto_card_shipment_tracking_status_start_of_custody_subtitle',
    icon: 'LocalPostOffice',
    iconColor: 'warning',
    action: {
      textKey: 'zelto_card_shipment_tracking_status_start_of_custody_primary_action_btn_title',
      leadsTo: 'courier',
    },
  },
  NOT_DELIVERED: {
    titleKey: 'zelto_card_shipment_tracking_not_delivered_title',
    subtitleKey: 'zelto_card_shipment_tracking_not_delivered_subtitle',
    icon: 'DeployedCodeHistory',
    iconColor: 'warning',
    action: {
      textKey: 'zelto_card_shipment_tracking_status_not_delivered_primary_action_btn_title',
      leadsTo: 'support',
    },
  },
  ACCIDENT: {
    titleKey: 'zelto_card_shipment_tracking_status_accident_title',
    subtitleKey: 'zelto_card_shipment_tracking_status_accident_subtitle',
    icon: 'Error',
    iconColor: 'error',
    action: {
      textKey: 'zelto_card_shipment_tracking_status_accident_primary_action_btn_title',
      leadsTo: 'support',
    },
  },
  PENDING: {
    titleKey: 'zelto_card_shipment_tracking_status_pending_title',
    subtitleKey: 'zelto_card_shipment_tracking_alert_without_tracking_code_subtitle',
    icon: 'DeployedCodeHistory',
    iconColor: 'primary',
  },
  /** Never shown: the tracking screen closes once the card is delivered. */
  DELIVERED: {},
};

/** How the shipment's history shows each status. */
export const historyStatusInfo: Readonly<Record<ShipmentStatus, HistoryStatusInfo>> = {
  PENDING: {
    titleKey: 'zelto_card_shipment_tracking_status_pending_title',
    icon: 'DeployedCodeHistoryFill',
    iconColor: 'primaryDark',
  },
  IN_TRANSIT: {
    titleKey: 'zelto_card_shipment_tracking_status_in_transit_title',
    icon: 'DeployedCodeHistoryFill',
    iconColor: 'primaryDark',
  },
  DISTRIBUTION: {
    titleKey: 'zelto_card_shipment_tracking_status_distribution_title',
    icon: 'LocalShippingFill',
    iconColor: 'primaryDark',
  },
  FAILED_DELIVERY_ATTEMPT: {
    titleKey: 'zelto_card_shipment_tracking_status_failed_delivery_attempt_title',
    icon: 'DeployedCodeAlertFill',
    iconColor: 'warningDark',
  },
  START_OF_CUSTODY: {
    titleKey: 'zelto_card_shipment_tracking_status_start_of_custody_title',
    icon: 'LocalPostOffice',
    iconColor: 'warningDark',
  },
  NOT_DELIVERED: {
    titleKey: 'zelto_card_shipment_tracking_not_delivered_title',
    icon: 'LocalShippingFill',
    iconColor: 'primaryDark',
  },
  ACCIDENT: {
    titleKey: 'zelto_card_shipment_tracking_status_accident_title',
    icon: 'Error',
    iconColor: 'error',
  },
  DELIVERED: {
    titleKey: 'zelto_card_shipment_tracking_status_delivered_title',
    icon: 'LocalShippingFill',
    iconColor: 'primaryDark',
  },
};

const hasKnownStatus = (event: ShipmentEvent<string>): event is ShipmentEvent =>
  Object.hasOwn(currentStatusInfo, event.status);

/**
 * Keeps only the latest event of each status, in the order in which the statuses first appeared: the last one
 * is the current status.
 */
export function keepLatestEvents({
  shipment_events,
  ...tracking
}: ShipmentTracking<string>): ShipmentTracking {
  const latest = new Map<ShipmentStatus, ShipmentEvent>();
  for (const event of (shipment_events ?? []).filter(hasKnownStatus)) {
    const previousEvent = latest.get(event.status);
    const isLatest = !previousEvent || new Date(event.date) > new Date(previousEvent.date);
    if (isLatest) latest.set(event.status, event);
  }

  const newestEvent = shipment_events?.at(-1);
  if (latest.size === 0 && newestEvent) latest.set('IN_TRANSIT', { ...newestEvent, status: 'IN_TRANSIT' });
  return { ...tracking, shipment_events: [...latest.values()] };
}

/**
 * Returns the order of the plastic card that its holder hasn't activated yet. If there is no such card, returns
 * an order whose card hasn't been made yet.
 */
export function getPendingOrder({
  cards,
  card_requests,
}: Pick<CardDashboard, 'cards' | 'card_requests'>): CardOrder | undefined {
  const orderedCard = cards.find(
    ({ type, status }) => type === CARD_TYPES.physical && status === CARD_DISABLED,
  );
  return card_requests.find(({ card }) => card?.id === orderedCard?.id);
}
