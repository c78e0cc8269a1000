import { flag, nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { countries, countryCodes } from '../../world/countries.ts';
import { offeredTickers } from '../../world/currencies.ts';
import { listLimits } from '../../world/limits.ts';

export const account = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/accounts/me/',
      needs: 'session',
      answer: ({ customer }) => customer.account,
    }),
    // The country can't be changed once the identity has been validated.
    route({
      method: 'PUT',
      path: '/api/v3/accounts/country/',
      needs: 'session',
      body: { country: oneOf(...countryCodes) },
      answer({ customer, body }) {
        const current = customer.account;
        if (current.country !== body.country && current.schemas.some(({ status }) => status === 'OK'))
          throw new Refusal(400, 'The country of a validated account cannot be changed.');
        const { code, fiat } = countries[body.country];
        Object.assign(current, {
          country: code,
          currency: fiat,
          reference_currency: fiat,
          deposit_currency: fiat,
        });
        return current;
      },
    }),
    route({
      method: 'PUT',
      path: '/api/v3/accounts/account-verified/',
      needs: 'session',
      body: { registeredTaxPayer: flag, cuit: optional(text) },
      answer({ customer, body }) {
        if (body.cuit !== undefined && !/^\d{11}$/.test(body.cuit))
          throw new Refusal(400, { cuit: ['A CUIT has 11 digits.'] });
        customer.account.registered_tax_payer = body.registeredTaxPayer;
        customer.account.cuit = body.cuit ?? customer.account.cuit;
        return { registeredTaxPayer: body.registeredTaxPayer, cuit: customer.account.cuit };
      },
    }),
    ...(['reference_currency', 'deposit_currency'] as const).map((choice) =>
      route({
        method: 'PUT',
        path: `/api/v3/accounts/${choice.replace('_', '-')}/`,
        needs: 'session',
        body: { [choice]: nonEmptyText },
        answer({ customer: { account }, body }) {
          const ticker = body[choice] ?? '';
          if (ticker !== 'USD' && !offeredTickers(account).includes(ticker))
            throw new Refusal(400, { [choice]: [`"${ticker}" is not offered.`] });
          return Object.assign(account, { [choice]: ticker });
        },
      }),
    ),
    route({
      method: 'GET',
      path: '/api/v3/transactions/limits/',
      needs: 'token',
      answer: ({ customer }, world) => listLimits(customer, world),
    }),
  ],
};
