import { Decimal } from 'decimal.js';
import { filledText } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { say } from '../../http/say.ts';
import { receive } from '../../world/operations/receive.ts';
import { perCustomer } from '../../world/state.ts';

/** Codes that anybody can redeem once, and their reward in the reward coin. */
const rewards: Record<string, string> = { ZELTO100: '100', BIENVENIDA: '250' };

const redeemed = perCustomer(() => new Set<string>());

function refuse(language: string): never {
  throw new Refusal(
    400,
    say(language, {
      es: 'El código no existe o ya lo usaste.',
      pt: 'O código não existe ou você já o usou.',
      en: 'The code does not exist or you have used it already.',
    }),
  );
}

export const promotions = {
  prefix: '/main',
  routes: [
    route({
      method: 'POST',
      path: '/api/v3/promotions/validate/',
      needs: 'device',
      body: { promotion_code: filledText },
      answer({ body, language }) {
        if (!rewards[body.promotion_code]) refuse(language);
        return { promotion_code: body.promotion_code };
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/promotions/',
      needs: 'session',
      body: { promotion_code: filledText },
      answer({ customer, body, language }, world) {
        const code = body.promotion_code;
        const amount = rewards[code];
        if (!amount || redeemed(customer, world).has(code)) return refuse(language);
        redeemed(customer, world).add(code);
        receive({ gateway: 'reward', currency: 'ZLT', amount: new Decimal(amount) }, customer, world);
        return { promotion_code: code, promotion_type: 'REWARD', amount, currency: 'ZLT' };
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
