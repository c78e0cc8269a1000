import { envelope } from '../../http/envelope.ts';
import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { bankAccounts, findReceiver } from '../../world/bankAccounts.ts';
import type { Customer } from '../../world/customers.ts';
import { gatewaysWith } from '../../world/gateways.ts';
import type { World } from '../../world/world.ts';

/** Gateways for withdrawals that need no saved destination. */
const fixed = ['rapipagoonline'];
/** Gateways for which the customer can add a destination. */
const addable = ['bank-transfer', 'bank-transfer-cvu', 'mercadopago', 'pix'];

const key = (...parts: string[]) => ['superinput', 'fiat', 'send', ...parts].join(':');

function savedDestinations(customer: Customer, world: World) {
  const { country } = customer.account;
  const gateway = country === 'AR' ? 'bank-transfer-cvu' : 'bank-transfer';
  return bankAccounts(customer, world).map(({ id, status, bank_name, bank_account_number }) => ({
    active: status === 'VAD',
    entity_name: key('gateway', gateway),
    entity_value: `${bank_name} ${bank_account_number}`.trim(),
    field_name: 'bank_account',
    field_value: gateway === 'bank-transfer' ? String(id) : bank_account_number,
    gateway,
  }));
}

/** Returns what a search text can mean: a bank account, a Mercado Pago account or another customer. */
function findDestinations(search: string, customer: Customer, world: World) {
  const country = customer.account.country.toLowerCase();
  const describeDestination = (gateway: string, value = search) => ({
    gateway,
    gateway_name: key('gateway', gateway),
    gateway_input_name: key(country, 'input', gateway),
    gateway_input_value: value,
  });
  const isAccount = () => {
    try {
      return Boolean(findReceiver(search, customer, world));
    } catch {
      return false;
    }
  };
  return [
    ...(isAccount() ? [describeDestination('bank-transfer-cvu')] : []),
    ...(/^[^@\s]+@[^@\s]+\.\w+$/.test(search) ? [describeDestination('mercadopago')] : []),
    ...(world.customers.findByTag(search) ? [describeDestination('balance')] : []),
  ];
}

/** Routes for the destinations of a withdrawal: the saved ones, and a search for what the customer types. */
export const superInput = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/superinput/home/',
      needs: 'session',
      query: { type: oneOf('FIAT'), action: oneOf('SEND') },
      answer({ customer }, world) {
        const { country } = customer.account;
        const openGateways = gatewaysWith('WITHDRAWAL', country, world);
        return envelope({
          add_cashout_gateways: addable
            .filter((gateway) => openGateways.includes(gateway))
            .map((gateway) => ({ gateway, gateway_warning: null })),
          fixed_cashout_gateways: fixed
            .filter((gateway) => openGateways.includes(gateway))
            .map((gateway) => ({ gateway })),
          superinput_search_enabled: country === 'AR',
          superinput_search_description: country === 'BR' ? '' : key(country.toLowerCase(), 'home'),
          cashout_records: savedDestinations(customer, world),
        });
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/superinput/discover/',
      needs: 'session',
      body: { type: oneOf('FIAT'), action: oneOf('SEND'), currency: oneOf('ARS'), data: nonEmptyText },
      answer: ({ customer, body }, world) => envelope(findDestinations(body.data.trim(), customer, world)),
    }),
  ],
};
