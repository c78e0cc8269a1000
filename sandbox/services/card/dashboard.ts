import { integer } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { formatInCurrency } from '../../world/books.ts';
import { cashbackPercentage, cashbackTotals, policyOf } from '../../world/card/cashback.ts';
import { holderOf, mainCard, orderedCard, type PaymentCard } from '../../world/card/holders.ts';
import { payingCurrencies } from '../../world/card/payments.ts';
import { activePromotions } from '../../world/card/promotions.ts';
import { trackingCode } from '../../world/card/shipment.ts';
import { valueIn } from '../../world/pricing.ts';

const describeMain = ({ id, type, currency, number, isPinLocked }: PaymentCard) => ({
  id,
  type,
  currency_code: currency,
  last_four_digits: number.slice(-4),
  provider_status: isPinLocked ? 'dock_29_locked_incorrect_password' : 'dock_0_normal',
});

/** Routes for the main screen of the payment card: the card, the balances to pay with, its transactions. */
export const dashboard = [
  route({
    method: 'GET',
    path: '/dashboard/zelto-card-user-info/',
    needs: 'session',
    answer({ customer }, world) {
      const holder = holderOf(customer, world);
      return { has_zelto_card: Boolean(mainCard(holder)), has_zelto_card_user: Boolean(holder.person) };
    },
  }),
  route({
    method: 'GET',
    path: '/dashboard/',
    needs: 'session',
    answer({ customer }, world) {
      const holder = holderOf(customer, world);
      const main = mainCard(holder);
      return {
        main_card: main ? describeMain(main) : null,
        cards: holder.cards.map(({ id, type, status }) => ({ id, type, status })),
        card_requests: holder.orders.map((order) => ({
          card: { id: order.card.id },
          internal_code: order.code,
          tracking_code: trackingCode(order, world.clock.now()),
          created_at: world.clock.deviceIso(order.at),
        })),
        user: { secondary_payment: holder.usesBackup, ...cashbackTotals(customer, world) },
        is_physical_card_allowed: main?.type === 'virtual' && !orderedCard(holder),
      };
    },
  }),
  route({
    method: 'GET',
    path: '/balances/',
    needs: 'session',
    answer: ({ customer }, world) =>
      payingCurrencies(customer).map((currency) => {
        const amount = world.books.balance(customer.uuid, currency);
        const local = customer.account.currency;
        const value = valueIn(local, currency, amount, world.clock.age());
        return {
          currency,
          amount: amount.toFixed(),
          amount_in_local_currency: Number(formatInCurrency(value, local)),
          is_active: true,
          cashback_percentage: cashbackPercentage(currency, customer),
        };
      }),
  }),
  route({
    method: 'GET',
    path: '/cashback-policy/',
    needs: 'session',
    answer({ customer }) {
      const { currencies, earning, ...policy } = policyOf(customer.account.country);
      return currencies.map((currency_code) => ({
        currency_code,
        ...policy,
        onchain: false,
        allowed_currencies_cashback: earning,
      }));
    },
  }),
  // Newest first, without a total count.
  route({
    method: 'GET',
    path: '/transactions/',
    needs: 'session',
    query: { limit: integer, offset: integer },
    answer: ({ customer, query: { limit, offset } }, world) =>
      holderOf(customer, world).movements.slice(offset, offset + limit),
  }),
  route({
    method: 'GET',
    path: '/promotions/active-promotions/',
    needs: 'session',
    answer: ({ customer, origin }, world) => activePromotions(customer.account.country, origin, world),
  }),
];
