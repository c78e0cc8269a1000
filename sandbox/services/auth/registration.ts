import { flag, nonEmptyText, nullable, oneOf, optional, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { type CountryCode, countries, countryCodes } from '../../world/countries.ts';
import type { Customer } from '../../world/customers.ts';
import type { World } from '../../world/world.ts';
import { mailConfirmation } from './emailConfirmation.ts';

/** New accounts are copies of this customer's account, which isn't validated and has no money. */
const TEMPLATE_EMAIL = 'new@zelto.test';

interface SignUp {
  username: string;
  password: string;
  country: CountryCode;
}

function registerCustomer({ username, password, country }: SignUp, world: World): Customer {
  const email = username.trim().toLowerCase();
  const template = world.customers.find(TEMPLATE_EMAIL);
  if (!template) throw new Error(`${TEMPLATE_EMAIL} is missing`);
  const id = world.customers.all.length + 1;
  const { fiat, document, language } = countries[country];
  const customer: Customer = {
    ...template,
    uuid: world.random.uuid(),
    email,
    password,
    language,
    dateJoined: world.clock.iso(),
    isEmailConfirmed: false,
    trustedDevices: new Set(),
    factors: [],
    account: {
      ...template.account,
      id,
      user_id: id,
      username: email,
      client_code: `ZT${1000 + id}`,
      first_name: '',
      last_name: '',
      id_number: '',
      phone: '',
      qz_tag: null,
      country,
      nationality: country,
      id_number_type: document,
      currency: fiat,
      reference_currency: fiat,
      deposit_currency: fiat,
    },
  };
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
        country: oneOf(...countryCodes),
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
