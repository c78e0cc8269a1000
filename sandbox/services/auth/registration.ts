import { flag, nonEmptyText, nullable, oneOf, optional, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { type CountryCode, countryCodes } from '../../world/countries.ts';
import { type Customer, createCustomer } from '../../world/customers.ts';
import type { World } from '../../world/world.ts';
import { mailConfirmation } from './emailConfirmation.ts';

interface SignUp {
  username: string;
  password: string;
  country: CountryCode | '';
}

function registerCustomer({ username, password, country }: SignUp, world: World): Customer {
  const email = username.trim().toLowerCase();
  const seed = {
    email,
    name: '',
    country: country || undefined,
    isValidated: false,
    isEmailConfirmed: false,
  };
  const customer = createCustomer(seed, world.customers.all.length, world.random);
  customer.password = password;
  customer.dateJoined = world.clock.iso();
  const qz_tag = customer.account.client_code.toLowerCase();
  Object.assign(customer.account, { id_number: '', phone: '', qz_tag });
  world.customers.all.push(customer);
  return customer;
}

export const registration = {
  prefix: '/auth',
  routes: [
    route({
      method: 'POST',
      path: '/authentication/register/',
      needs: 'device',
      query: { promotion_code: optional(nonEmptyText) },
      body: {
        username: nonEmptyText,
        password: text,
        country: oneOf('', ...countryCodes),
        terms: flag,
        privacy: flag,
        advertising_id: optional(nullable(text)),
      },
      answer({ body, language }, world) {
        const refuse = (errors: Record<string, string[]>): never => {
          throw new Refusal(400, { detail: 'Invalid request.', errors });
        };
        if (!body.terms || !body.privacy) refuse({ terms: ['Must be accepted.'] });
        if (!/^(?=.*\d)(?=.*[A-Z]).{8,}$/.test(body.password)) refuse({ password: ['Too weak.'] });
        if (!/^\S+@\S+\.\S+$/.test(body.username)) refuse({ username: ['Not an address.'] });
        if (world.customers.find(body.username))
          throw new Refusal(400, {
            detail: localize(language, {
              es: 'Ya existe una cuenta con este email.',
              pt: 'Já existe uma conta com este e-mail.',
              en: 'There is an account with this email already.',
            }),
          });
        const customer = registerCustomer(body, world);
        mailConfirmation(customer, world);
        return { username: customer.email };
      },
    }),
  ],
};
