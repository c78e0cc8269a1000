import { envelope } from '../../http/envelope.ts';
import { amount, nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import {
  type CurrencyNetwork,
  checkDestination,
  createAddress,
  createInvoice,
  findNetwork,
  getDepositAddress,
  getLightningAddress,
  getNetworks,
} from '../../world/addresses.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { isOn } from '../../world/switches.ts';
import type { World } from '../../world/world.ts';

const INVOICE_LIFETIME_MS = milliseconds({ hours: 1 });

/** Networks, deposit addresses and invoices of the coins. */
export const addresses = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/network/currency-networks/:currency/',
      needs: 'token',
      answer: ({ params, origin }, world) => envelope(describeNetworks(params.currency, origin, world)),
    }),
    route({
      method: 'GET',
      path: '/api/v4/network/networks/',
      needs: 'session',
      query: { currency: nonEmptyText },
      answer: ({ query, origin }, world) => envelope(describeNetworks(query.currency, origin, world)),
    }),
    route({
      method: 'GET',
      path: '/api/v4/address/currency-addresses/:currency/',
      needs: 'token',
      query: { create_default: optional(text) },
      answer({ customer, params, query }, world) {
        const { currency } = params;
        return envelope(
          getNetworks(currency, world).map(({ code, name, native }) => {
            const shouldCreate = native && query.create_default === '1';
            const getAddress = shouldCreate ? createAddress : getDepositAddress;
            const { address, memo } = getAddress(customer, currency, code, world);
            return { currency, network: { code, name }, native_network: native, address, memo_id: memo };
          }),
        );
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/address/addresses/',
      needs: 'session',
      body: { currency: nonEmptyText, network: nonEmptyText },
      answer({ customer, body }, world) {
        const { address, memo } = createAddress(customer, body.currency, body.network, world);
        return new Reply(201, envelope({ data: { address, memo_id: memo } }));
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/address/invoices/',
      needs: 'session',
      body: { currency: nonEmptyText, amount, network: oneOf('lightning'), description: text },
      answer({ customer, body }, world) {
        findNetwork(body.currency, body.network, world);
        const expiresAt = world.clock.now() + INVOICE_LIFETIME_MS;
        const invoice = createInvoice({ ...body, expiresAt }, customer, world);
        return new Reply(201, envelope({ invoice, expired_at: new Date(expiresAt).toISOString() }));
      },
    }),
    route({
      method: 'GET',
      path: '/api/v4/network/lnurl/pay/',
      needs: 'session',
      answer: ({ customer }, world) =>
        envelope({
          lnurl: createAddress(customer, 'BTC', 'lightning', world).address,
          SII: getLightningAddress(customer),
        }),
    }),
    route({
      method: 'GET',
      path: '/api/v4/network/lnurl/handle/:address/',
      needs: 'session',
      answer: ({ customer, params }, world) => verifyAddress(params.address, 'lightning', customer, world),
    }),
    route({
      method: 'POST',
      path: '/api/v4/address/verify/',
      needs: 'session',
      body: { address: nonEmptyText, network: text },
      answer: ({ customer, body }, world) => verifyAddress(body.address, body.network, customer, world),
    }),
  ],
};

function verifyAddress(address: string, network: string, customer: Customer, world: World) {
  const invoice = checkDestination(address, network, customer, world);
  if (!invoice) return envelope({ is_valid: true });
  const { amount: invoiceAmount, description } = invoice;
  return envelope({
    is_valid: true,
    invoice_data: { amount: invoiceAmount?.toFixed() ?? null, description },
  });
}

function describeNetworks(currency: string, origin: string, world: World) {
  return getNetworks(currency, world).map((network, order) =>
    describeNetwork(network, currency, order, origin, world),
  );
}

function describeNetwork(
  network: CurrencyNetwork,
  currency: string,
  order: number,
  origin: string,
  world: World,
) {
  const {
    code,
    name,
    standard,
    useMemo = false,
    deliverTime,
    fee,
    native,
    minAmount,
    maxAmount,
    logo,
  } = network;
  const image = `${origin}/images/networks/${logo}`;
  return {
    currency,
    enabled: true,
    fee: fee.toFixed(),
    fee_tag: '',
    min_amount: minAmount ?? null,
    max_amount: maxAmount ?? null,
    moment_disabled: false,
    native_network: native,
    network: {
      code,
      name,
      use_memo: useMemo,
      deliver_time: deliverTime,
      enabled: true,
      status_tag: '',
      // The image host has no PNG files of networks.
      url_images: { image_svg: `${image}.svg`, image_png: `${image}.svg` },
    },
    network_standard: standard,
    order,
    receive: true,
    send: true,
    standard,
    is_partial_disabled_receive: !isOn(`network ${code} RECEIVE`, world),
    is_partial_disabled_send: !isOn(`network ${code} SEND`, world),
    messages: [],
  };
}
