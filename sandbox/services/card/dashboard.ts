import { integer } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { formatInCurrency } from '../../world/books.ts';
import { getCashbackPercentage, getCashbackPolicy, getCashbackTotals } from '../../world/card/cashback.ts';
import { getCardHolder, getMainCard, getOrderedCard, type PaymentCard } from '../../world/card/holders.ts';
import { getCardCurrencies } from '../../world/card/payments.ts';
import { getActivePromotions } from '../../world/card/promotions.ts';
import { getTrackingCode } from '../../world/card/shipment.ts';
import { getValueIn } from '../../world/pricing.ts';

const describeMainCard = ({ id, type, currency, number, isPinLocked }: PaymentCard) => ({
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
      const holder = getCardHolder(customer, world);
      return { has_zelto_card: Boolean(getMainCard(holder)), has_zelto_card_user: Boolean(holder.person) };
    },
  }),
  route({
    method: 'GET',
    path: '/dashboard/',
    needs: 'session',
    answer({ customer }, world) {
      const holder = getCardHolder(customer, world);
      const main = getMainCard(holder);
      return {
        main_card: main ? describeMainCard(main) : null,
        cards: holder.cards.map(({ id, type, status }) => ({ id, type, status })),
        card_requests: holder.orders.map((order) => ({
          card: { id: order.card.id },
          internal_code: order.code,
          tracking_code: getTrackingCode(order, world.clock.now()),
          created_at: world.clock.deviceIso(order.at),
        })),
        user: { secondary_payment: holder.usesBackup, ...getCashbackTotals(customer, world) },
        is_physical_card_allowed: main?.type === 'virtual' && !getOrderedCard(holder),
      };
    },
  }),
  route({
    method: 'GET',
    path: '/balances/',
    needs: 'session',
    answer: ({ customer }, world) =>
      getCardCurrencies(customer).map((currency) => {
        const amount = world.books.balance(customer.uuid, currency);
        const localCurrency = customer.account.currency;
        const localAmount = getValueIn(localCurrency, currency, amount, world.clock.age());
        return {
          currency,
          amount: amount.toFixed(),
          amount_in_local_currency: Number(formatInCurrency(localAmount, localCurrency)),
          is_active: true,
          cashback_percentage: getCashbackPercentage(currency, customer),
        };
      }),
  }),
  route({
    method: 'GET',
    path: '/cashback-policy/',
    needs: 'session',
    answer({ customer }) {
      const { currencies, earning, ...policy } = getCashbackPolicy(customer.account.country);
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
      getCardHolder(customer, world).movements.slice(offset, offset + limit),
  }),
  route({
    method: 'GET',
    path: '/promotions/active-promotions/',
    needs: 'session',
    answer: ({ customer, origin }, world) => getActivePromotions(customer, origin, world),
  }),
];
