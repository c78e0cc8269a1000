import type { CardDashboard } from '@/store/slices/card';
import { getPendingOrder, keepLatestEvents } from './shipmentModel';

const event = (day: number, status: string) => ({
  status,
  date: `2026-05-0${day}T12:00:00Z`,
  created_at: '2026-05-09',
});

test('keeps the latest event of each status, and shows a shipment without a known status as in transit', () => {
  const told = [
    event(1, 'IN_TRANSIT'),
    event(2, 'DISTRIBUTION'),
    event(3, 'IN_TRANSIT'),
    event(4, 'SCANNED'),
    event(2, 'IN_TRANSIT'),
  ];
  const { shipment_events } = keepLatestEvents({ shipment_events: told });
  expect(shipment_events).toEqual([event(3, 'IN_TRANSIT'), event(2, 'DISTRIBUTION')]);
  expect(keepLatestEvents({ shipment_events: [event(4, 'SCANNED')] }).shipment_events).toEqual([
    event(4, 'IN_TRANSIT'),
  ]);
});

test.each<[string, Partial<CardDashboard['cards'][number]>, string]>([
  ['on its way', {}, 'right'],
  ['active', { status: 'active' }, 'without a card'],
  ['virtual', { type: 'virtual' }, 'without a card'],
])('finds the order of the plastic card, or one that has no card yet (card: %s)', (_what, values, code) => {
  const cards = [{ id: 7, type: 'physical', status: 'disabled', ...values }] as CardDashboard['cards'];
  const card_requests = [
    { card: null, internal_code: 'without a card' },
    { card: { id: 3 }, internal_code: 'old' },
    { card: { id: 7 }, internal_code: 'right' },
  ] as CardDashboard['card_requests'];
  expect(getPendingOrder({ cards, card_requests })?.internal_code).toBe(code);
});
