import { flag, nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { countries, countryCodes } from '../../world/countries.ts';
import { getOfferedTickers } from '../../world/currencies.ts';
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
        const { account } = customer;
        const isValidated = account.schemas.some(({ status }) => status === 'OK');
        if (account.country !== body.country && isValidated)
          throw new Refusal(400, 'The country of a validated account cannot be changed.');
        const { code, fiat } = countries[body.country];
        return Object.assign(account, {
          country: code,
          currency: fiat,
          reference_currency: fiat,
          deposit_currency: fiat,
        });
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
    ...(['reference_currency', 'deposit_currency'] as const).map((setting) =>
      route({
        method: 'PUT',
        path: `/api/v3/accounts/${setting.replace('_', '-')}/`,
        needs: 'session',
        body: { [setting]: nonEmptyText },
        answer({ customer: { account }, body }) {
          const ticker = body[setting] ?? '';
          if (ticker !== 'USD' && !getOfferedTickers(account).includes(ticker))
            throw new Refusal(400, { [setting]: [`"${ticker}" is not offered.`] });
          return Object.assign(account, { [setting]: ticker });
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
