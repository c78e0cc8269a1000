import { flag, optional, text } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getCashbackPolicy } from '../../world/card/cashback.ts';
import { getCardHolder } from '../../world/card/holders.ts';
import { type CardAddress, checkPerson, getPersonalData } from '../../world/card/personalData.ts';
import { refuse } from '../../world/card/refuse.ts';
import { getCurrencyName } from '../../world/currencies.ts';

/** Routes for the data and settings of card holders. */
export const users = [
  // Registers a card holder. Missing fields are taken from the exchange account.
  route({
    method: 'POST',
    path: '/users/',
    needs: 'session',
    body: {
      phone: optional(text),
      birthday: optional(text),
      state: optional(text),
      postal_code: optional(text),
      city: optional(text),
      address: optional(text),
      address_number: optional(text),
      neighborhood: optional(text),
      floor: optional(text),
      apartment: optional(text),
      complement: optional(text),
      mother_name: optional(text),
    },
    answer({ customer, body }, world) {
      const holder = getCardHolder(customer, world);
      const { account } = customer;
      const isValidated = account.schemas.some(({ schema, status }) => schema === 'FULL' && status === 'OK');
      if (holder.person || !isValidated) refuse('user_validation_error');
      const definedFields = Object.entries(body).filter(([, value]) => value !== undefined);
      const person = Object.assign(getPersonalData(account), Object.fromEntries(definedFields));
      checkPerson(person, account.country);
      holder.person = person;
      return new Reply(201, { id: account.user_id });
    },
  }),
  route({
    method: 'PUT',
    path: '/users/update-secondary-payment/',
    needs: 'session',
    body: { secondary_payment: flag },
    answer({ customer, body }, world) {
      getCardHolder(customer, world).usesBackup = body.secondary_payment;
      return body;
    },
  }),
  route({
    method: 'GET',
    path: '/users/cashback-currencies/',
    needs: 'session',
    answer: ({ customer, language }) => ({
      cashback_currencies: getCashbackPolicy(customer.account.country).currencies.map((currency_code) => ({
        currency_code,
        name: getCurrencyName(currency_code, language),
      })),
    }),
  }),
  route({
    method: 'PUT',
    path: '/users/update-cashback-currency/',
    needs: 'session',
    body: { cashback_currency: text },
    answer({ customer, body }, world) {
      if (!getCashbackPolicy(customer.account.country).currencies.includes(body.cashback_currency))
        refuse('unsupported_currency_error');
      getCardHolder(customer, world).cashbackCurrency = body.cashback_currency;
      return body;
    },
  }),
  // Returns the address of the last card order, or the holder's home address if there is no order.
  route({
    method: 'GET',
    path: '/addresses/latest/',
    needs: 'session',
    answer({ customer }, world): CardAddress {
      const { orders, person } = getCardHolder(customer, world);
      if (!person) return refuse('address_not_found_by_user_id', 404);
      const lastOrder = orders.at(-1);
      if (lastOrder) return lastOrder.address;
      return {
        province: person.state,
        postal_code: person.postal_code,
        city: person.city,
        neighborhood: person.neighborhood ?? '',
        street: person.address,
        number: person.address_number,
        floor: person.floor ?? '',
        apartment: person.apartment ?? '',
        street_2: person.complement ?? '',
      };
    },
  }),
];
