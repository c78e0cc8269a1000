import { envelope } from '../../http/envelope.ts';
import { amount, filledText, optional, text } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import {
  addressOf,
  type CurrencyNetwork,
  createAddress,
  findNetwork,
  isAddress,
  networksOf,
} from '../../world/addresses.ts';
import { milliseconds } from '../../world/clock.ts';

const invoiceLifetime = milliseconds({ hours: 1 });

/** Networks, deposit addresses and invoices of the coins. */
export const addresses = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/network/currency-networks/:currency/',
      needs: 'session',
      answer: ({ params, origin }) => envelope(describeNetworks(params.currency, origin)),
    }),
    route({
      method: 'GET',
      path: '/api/v4/network/networks/',
      needs: 'session',
      query: { currency: filledText },
      answer: ({ query, origin }) => envelope(describeNetworks(query.currency, origin)),
    }),
    route({
      method: 'GET',
      path: '/api/v4/address/currency-addresses/:currency/',
      needs: 'session',
      query: { create_default: optional(text) },
      answer({ customer, params, query }, world) {
        const { currency } = params;
        return envelope(
          networksOf(currency).map(({ code, native }) => ({
            currency,
            network: { code },
            native_network: native,
            address:
              native && query.create_default === '1'
                ? createAddress(customer, currency, code, world)
                : addressOf(customer, currency, code, world),
            memo_id: null,
          })),
        );
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/address/addresses/',
      needs: 'session',
      body: { currency: filledText, network: filledText },
      answer: ({ customer, body }, world) =>
        new Reply(
          201,
          envelope({ address: createAddress(customer, body.currency, body.network, world), memo_id: null }),
        ),
    }),
    route({
      method: 'POST',
      path: '/api/v4/address/invoices/',
      needs: 'session',
      body: { currency: filledText, amount, network: filledText, description: text },
      answer({ body }, world) {
        const invoice = findNetwork(body.currency, body.network).create(world.random.hex(64));
        return new Reply(201, envelope({ invoice, expired_at: world.clock.iso(invoiceLifetime) }));
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/address/verify/',
      needs: 'session',
      body: { address: filledText, network: filledText },
      answer({ body }) {
        if (!isAddress(body.address, body.network))
          throw new Refusal(400, {
            ...envelope({ address: [{ code: 'ADR_0405' }] }),
            status: 'error',
            code: '0003',
            detail: 'Invalid address.',
          });
        return envelope({ is_valid: true });
      },
    }),
  ],
};

function describeNetworks(currency: string, origin: string) {
  return networksOf(currency).map((network, order) => describe(network, currency, order, origin));
}

function describe(network: CurrencyNetwork, currency: string, order: number, origin: string) {
  const { code, name, standard, useMemo, deliverTime, fee, native } = network;
  const image = `${origin}/images/coins/${currency.toLowerCase()}`;
  return {
    currency,
    enabled: true,
    fee: fee.toFixed(),
    fee_tag: '',
    min_amount: null,
    max_amount: null,
    moment_disabled: false,
    native_network: native,
    network: {
      code,
      name,
      use_memo: useMemo,
      deliver_time: deliverTime,
      enabled: true,
      status_tag: '',
      url_images: { image_svg: `${image}.svg`, image_png: `${image}.png` },
    },
    network_standard: standard,
    order,
    receive: true,
    send: true,
    standard,
    is_partial_disabled_receive: false,
    is_partial_disabled_send: false,
    messages: [],
  };
}
