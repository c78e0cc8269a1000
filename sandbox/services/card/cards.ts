import { flag, integer, nonEmptyText, optional, readFields, record, text } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { scheduleDailyPurchases } from '../../world/card/dailyPurchases.ts';
import {
  activateCard,
  type CardHolder,
  changePin,
  createVirtualCard,
  findCard,
  getCardHolder,
  orderPhysicalCard,
  type PaymentCard,
} from '../../world/card/holders.ts';
import { getCardCurrencies } from '../../world/card/payments.ts';
import { checkAddress } from '../../world/card/personalData.ts';
import { refuse } from '../../world/card/refuse.ts';
import { getShipmentEvents, getTrackingCode } from '../../world/card/shipment.ts';
import type { Customer } from '../../world/customers.ts';

function describeCard(card: PaymentCard, { orders, cashbackCurrency }: CardHolder) {
  const orderedCard = orders.at(-1)?.card;
  return {
    is_paused: card.isPaused,
    is_blocked: card.isBlocked,
    block_reason: card.blockReason,
    currency_code: card.currency,
    card_request: {
      user: { cashback_currency: cashbackCurrency },
      card: orderedCard ? { last_four_digits: orderedCard.number.slice(-4) } : null,
    },
  };
}

function checkTerms(isAccepted: boolean): void {
  if (!isAccepted) refuse('decline_terms_and_conditions_error');
}

function checkCurrency(currency: string, customer: Customer): void {
  if (!getCardCurrencies(customer).includes(currency)) refuse('unsupported_currency_error');
}

const shipmentAddress = {
  postal_code: text,
  street: text,
  number: text,
  neighborhood: text,
  city: text,
  province: text,
  country: text,
  user_id: integer,
};
/** Additional fields of an address, by the country whose forms have them. */
const countryFields = {
  AR: { floor: text, apartment: text },
  BR: { street_2: text },
};

/** Routes with which customers manage their payment cards. */
export const cards = [
  route({
    method: 'GET',
    path: '/cards/basic-info/:id/',
    needs: 'session',
    answer({ customer, params }, world) {
      const holder = getCardHolder(customer, world);
      return describeCard(findCard(Number(params.id), holder), holder);
    },
  }),
  route({
    method: 'GET',
    path: '/cards/details/:id/',
    needs: 'session',
    answer({ customer, params }, world) {
      const { number, code, expires } = findCard(Number(params.id), getCardHolder(customer, world));
      return { pan: number, cvv: code, expiration_date: expires };
    },
  }),
  route({
    method: 'PUT',
    path: '/cards/pause/',
    needs: 'session',
    body: { should_pause: flag, card_id: integer },
    answer({ customer, body }, world) {
      const holder = getCardHolder(customer, world);
      const card = findCard(body.card_id, holder);
      if (card.isBlocked || card.isPinLocked) refuse('blocked_card_error');
      card.isPaused = body.should_pause;
      return describeCard(card, holder);
    },
  }),
  route({
    method: 'PUT',
    path: '/cards/change-currency/',
    needs: 'session',
    body: { card_id: integer, currency: nonEmptyText },
    answer({ customer, body }, world) {
      const holder = getCardHolder(customer, world);
      const card = findCard(body.card_id, holder);
      checkCurrency(body.currency, customer);
      if (card.currency === body.currency) refuse('already_selected_currency_error');
      card.currency = body.currency;
      return describeCard(card, holder);
    },
  }),
  route({
    method: 'POST',
    path: '/cards/virtual/',
    needs: 'session',
    body: { accepted_tyc: flag, currency_code: nonEmptyText },
    answer({ customer, body }, world) {
      checkTerms(body.accepted_tyc);
      checkCurrency(body.currency_code, customer);
      const isFirst = getCardHolder(customer, world).cards.length === 0;
      const { id, type, status } = createVirtualCard(body.currency_code, customer, world);
      if (isFirst) scheduleDailyPurchases(customer, world);
      return new Reply(201, { id, type, status });
    },
  }),
  route({
    method: 'POST',
    path: '/cards/physical/',
    needs: 'session',
    body: { accepted_tyc: flag, currency_code: nonEmptyText, shipment_address: record },
    answer({ customer, body }, world) {
      checkTerms(body.accepted_tyc);
      checkCurrency(body.currency_code, customer);
      const { country } = customer.account;
      const fields = { ...shipmentAddress, ...countryFields[country === 'AR' ? 'AR' : 'BR'] };
      // The stored address has neither the country nor the user.
      const { country: _country, user_id: _userId, ...address } = readFields(fields, body.shipment_address);
      checkAddress(address, country);
      const order = orderPhysicalCard(body.currency_code, address, customer, world);
      return new Reply(201, { internal_code: order.code });
    },
  }),
  route({
    method: 'GET',
    path: '/cards/tracking/:code/',
    needs: 'session',
    answer({ customer, params, origin }, world) {
      const now = world.clock.now();
      const order = getCardHolder(customer, world).orders.find(({ code }) => code === params.code);
      if (!order) return refuse('card_request_not_found_by_user_id', 404);
      return {
        shipment_events: getShipmentEvents(order, now),
        tracking_url: `${origin}/pages/courier`,
        external_tracking_id: getTrackingCode(order, now),
      };
    },
  }),
  route({
    method: 'POST',
    path: '/cards/activate/',
    needs: 'session',
    body: { card_id: integer, last_four_digits: text, new_card_pin: text },
    answer({ customer, body }, world) {
      const { card_id, last_four_digits, new_card_pin } = body;
      const holder = getCardHolder(customer, world);
      const { id, status } = activateCard(card_id, last_four_digits, new_card_pin, holder);
      return { id, status };
    },
  }),
  route({
    method: 'PUT',
    path: '/cards/change-pin/',
    needs: 'session',
    body: { card_id: integer, pin: text, is_recovery: optional(flag) },
    answer({ customer, body }, world) {
      const holder = getCardHolder(customer, world);
      const { id, status } = changePin(body.card_id, body.pin, body.is_recovery ?? false, holder);
      return { id, status };
    },
  }),
];
