import { oneOf, optional } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { runsOnWeb, startValidation } from '../../world/validations.ts';

export const validationStart = {
  prefix: '/main',
  routes: [
    route({
      method: 'POST',
      path: '/api/v3/accounts/startvalidation/',
      needs: 'session',
      // `source` is required, except for the premium programme (`QUESSA`), which must not send it.
      body: { source: optional(oneOf('mobile')), schema: oneOf('FULL', 'SHORT', 'QUESSA') },
      answer({ customer, body: { schema, source } }, world) {
        const isPremium = schema === 'QUESSA';
        const hasSource = source !== undefined;
        if (hasSource === isPremium) throw new Refusal(400, 'Invalid request.');
        const { id, token } = startValidation(schema, customer, world);
        return { token, kyc_id: id, brivo: isPremium || runsOnWeb(customer, world) };
      },
    }),
  ],
};
