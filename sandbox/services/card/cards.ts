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
  holderOf,
  orderPhysicalCard,
  type PaymentCard,
} from '../../world/card/holders.ts';
import { payingCurrencies } from '../../world/card/payments.ts';
import { checkAddress } from '../../world/card/personalData.ts';
import { refuse } from '../../world/card/refuse.ts';
import { shipmentEvents, trackingCode } from '../../world/card/shipment.ts';
import type { Customer } from '../../world/customers.ts';

function describe(card: PaymentCard, { orders, cashbackCurrency }: CardHolder) {
  const ordered = orders.at(-1)?.card;
  return {
    is_paused: card.isPaused,
    is_blocked: card.isBlocked,
    block_reason: card.blockReason,
    currency_code: card.currency,
    card_request: {
      user: { cashback_currency: cashbackCurrency },
      card: ordered ? { last_four_digits: ordered.number.slice(-4) } : null,
    },
  };
}

function checkChoice(currency: string, acceptsTerms: boolean, customer: Customer): void {
  if (!acceptsTerms) refuse('decline_terms_and_conditions_error');
  if (!payingCurrencies(customer).includes(currency)) refuse('unsupported_currency_error');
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
const ownFields = {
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
      const holder = holderOf(customer, world);
      return describe(findCard(Number(params.id), holder), holder);
    },
  }),
  route({
    method: 'GET',
    path: '/cards/details/:id/',
    needs: 'session',
    answer({ customer, params }, world) {
      const { number, code, expires } = findCard(Number(params.id), holderOf(customer, world));
      return { pan: number, cvv: code, expiration_date: expires };
    },
  }),
  route({
    method: 'PUT',
    path: '/cards/pause/',
    needs: 'session',
    body: { should_pause: flag, card_id: integer },
    answer({ customer, body }, world) {
      const holder = holderOf(customer, world);
      const card = findCard(body.card_id, holder);
      if (card.isBlocked || card.isPinLocked) refuse('blocked_card_error');
      card.isPaused = body.should_pause;
      return describe(card, holder);
    },
  }),
  route({
    method: 'PUT',
    path: '/cards/change-currency/',
    needs: 'session',
    body: { card_id: integer, currency: nonEmptyText },
    answer({ customer, body }, world) {
      const holder = holderOf(customer, world);
      const card = findCard(body.card_id, holder);
      checkChoice(body.currency, true, customer);
      if (card.currency === body.currency) refuse('already_selected_currency_error');
      card.currency = body.currency;
      return describe(card, holder);
    },
  }),
  route({
    method: 'POST',
    path: '/cards/virtual/',
    needs: 'session',
    body: { accepted_tyc: flag, currency_code: nonEmptyText },
    answer({ customer, body }, world) {
      checkChoice(body.currency_code, body.accepted_tyc, customer);
      const isFirst = holderOf(customer, world).cards.length === 0;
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
      checkChoice(body.currency_code, body.accepted_tyc, customer);
      const { country } = customer.account;
      const fields = { ...shipmentAddress, ...ownFields[country === 'AR' ? 'AR' : 'BR'] };
      const { country: _country, user_id: _user, ...address } = readFields(fields, body.shipment_address);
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
      const order =
        holderOf(customer, world).orders.find(({ code }) => code === params.code) ??
        refuse('card_request_not_found_by_user_id', 404);
      return {
        shipment_events: shipmentEvents(order, now),
        tracking_url: `${origin}/pages/courier`,
        external_tracking_id: trackingCode(order, now),
      };
    },
  }),
  route({
    method: 'POST',
    path: '/cards/activate/',
    needs: 'session',
    body: { card_id: integer, last_four_digits: text, new_card_pin: text },
    answer({ customer, body }, world) {
      const { id, status } = activateCard(
        body.card_id,
        body.last_four_digits,
        body.new_card_pin,
        holderOf(customer, world),
      );
      return { id, status };
    },
  }),
  route({
    method: 'PUT',
    path: '/cards/change-pin/',
    needs: 'session',
    body: { card_id: integer, pin: text, is_recovery: optional(flag) },
    answer({ customer, body }, world) {
      const holder = holderOf(customer, world);
      const { id, status } = changePin(body.card_id, body.pin, body.is_recovery ?? false, holder);
      return { id, status };
    },
  }),
];
