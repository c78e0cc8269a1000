import { Decimal } from 'decimal.js';
import { nonEmptyText } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { receiveMoney } from '../../world/operations/receive.ts';
import { createCustomerState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

/**
 * Promotion codes. Upper and lower case don't matter, and each customer can redeem a code once. `REWARD`
 * gives coins once the customer is validated. The benefits of `CUSTOM` are only described, not applied.
 */
const promotionsByCode: Record<string, { promotion_type: 'REWARD' | 'CUSTOM' } & Record<string, unknown>> = {
  ZELTO100: { promotion_type: 'REWARD', reward_amount_crypto: '100', reward_currency: 'ZLT' },
  BIENVENIDA: { promotion_type: 'REWARD', reward_amount_crypto: '250', reward_currency: 'ZLT' },
  SATOSHI: { promotion_type: 'REWARD', reward_amount_crypto: '0.0005', reward_currency: 'BTC' },
  REGALO: {
    promotion_type: 'CUSTOM',
    custom_type: 'REWARD AMOUNT',
    reward_amount_crypto: 5,
    reward_currency: 'USDT',
    qty_limit_txn: 1,
  },
  SINCOMISION: { promotion_type: 'CUSTOM', custom_type: 'REWARD FEE ZERO', qty_limit_txn: 3 },
  MITAD: { promotion_type: 'CUSTOM', custom_type: 'REWARD PERCENTAGE', discount_per: 50, qty_limit_txn: 5 },
};

const getRedeemedCodes = createCustomerState(() => new Set<string>());

function refuse(language: string): never {
  throw new Refusal(
    400,
    localize(language, {
      es: 'El código no existe o ya lo usaste.',
      pt: 'O código não existe ou você já o usou.',
      en: 'The code does not exist or you have used it already.',
    }),
  );
}

/** Pays the coins at once, or within a minute after the customer's validation. */
function payReward(reward: { currency: string; amount: Decimal }, customer: Customer, world: World): void {
  const isValidated = customer.account.validation_level === 4;
  if (isValidated) receiveMoney({ gateway: 'reward', ...reward }, customer, world);
  else world.scheduler.after(milliseconds({ minutes: 1 }), () => payReward(reward, customer, world));
}

export const promotions = {
  prefix: '/main',
  routes: [
    route({
      method: 'POST',
      path: '/api/v3/promotions/validate/',
      needs: 'device',
      body: { promotion_code: nonEmptyText },
      answer({ body, language }) {
        if (!promotionsByCode[body.promotion_code.toUpperCase()]) refuse(language);
        return { promotion_code: body.promotion_code };
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/promotions/',
      needs: 'session',
      body: { promotion_code: nonEmptyText },
      answer({ customer, body, language }, world) {
        const code = body.promotion_code.toUpperCase();
        const promotion = promotionsByCode[code];
        const redeemedCodes = getRedeemedCodes(customer, world);
        if (!promotion || redeemedCodes.has(code)) return refuse(language);
        redeemedCodes.add(code);
        const { promotion_type, reward_amount_crypto, reward_currency } = promotion;
        if (promotion_type === 'REWARD') {
          const currency = String(reward_currency);
          const amount = new Decimal(String(reward_amount_crypto));
          payReward({ currency, amount }, customer, world);
        }
        return { code, ...promotion };
      },
    }),
    route({
      method: 'GET',
      path: '/api/v3/promotions/custom/active/',
      needs: 'session',
      answer: () => ({ has_active_promotion: false }),
    }),
  ],
};
