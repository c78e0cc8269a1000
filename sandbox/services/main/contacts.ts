import { optional, text } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import type { Customer } from '../../world/customers.ts';
import { getTransactions } from '../../world/transactions.ts';

const describeContact = ({ account: { first_name, last_name, qz_tag } }: Customer) => ({
  first_name,
  last_name,
  qz_tag,
});

/** Routes that find other customers by payment handle, and list those to whom the customer has sent money. */
export const contacts = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/contacts/search/',
      needs: 'session',
      query: { qz_tag: text, page: optional(text) },
      answer: ({ customer, query }, world) =>
        world.customers.all
          .filter((candidate) => candidate !== customer)
          .filter(({ account }) => account.qz_tag.startsWith(query.qz_tag.toLowerCase()))
          .map(describeContact),
    }),
    route({
      method: 'GET',
      path: '/api/v3/contacts/frequents/',
      needs: 'session',
      answer({ customer }, world) {
        const receiverNames = new Set(
          getTransactions(customer, world)
            .filter(({ txn_type, gateway }) => txn_type === 'SEND' && gateway === 'balance')
            .map(({ destiny }) => destiny),
        );
        return world.customers.all
          .filter(({ account }) => receiverNames.has(`${account.first_name} ${account.last_name}`))
          .map(describeContact);
      },
    }),
  ],
};
