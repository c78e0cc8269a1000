import { type Duration, milliseconds } from '../clock.ts';
import type { CardOrder } from './holders.ts';

export interface ShipmentStep {
  /** Time since the card was ordered. */
  after: Duration;
  status:
    | 'PENDING'
    | 'IN_TRANSIT'
    | 'DISTRIBUTION'
    | 'FAILED_DELIVERY_ATTEMPT'
    | 'START_OF_CUSTODY'
    | 'NOT_DELIVERED'
    | 'ACCIDENT'
    | 'DELIVERED';
}

/** The courier receives the card after one day and delivers it on the fifth day. */
export const usualShipment: ShipmentStep[] = [
  { after: { days: 1 }, status: 'PENDING' },
  { after: { days: 2 }, status: 'IN_TRANSIT' },
  { after: { days: 4, hours: 8 }, status: 'DISTRIBUTION' },
  { after: { days: 4, hours: 14 }, status: 'DELIVERED' },
];

const toIsoDate = (moment: number) => new Date(moment).toISOString();

/** Returns the steps of a shipment that have happened by now. */
export function getShipmentEvents({ at, steps }: CardOrder, now: number) {
  return steps
    .map(({ after, status }) => ({ status, moment: at + milliseconds(after) }))
    .filter(({ moment }) => moment <= now)
    .map(({ status, moment }) => ({ status, date: toIsoDate(moment), created_at: toIsoDate(moment) }));
}

/** Returns the courier's tracking number, or null until the card is on its way. */
export const getTrackingCode = (order: CardOrder, now: number): string | null =>
  getShipmentEvents(order, now).some(({ status }) => status !== 'PENDING')
    ? `ENV${order.code.slice(0, 9)}`
    : null;
