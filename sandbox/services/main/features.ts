import { route } from '../../http/router.ts';
import { type CountryCode, countryCodes as everywhere } from '../../world/countries.ts';
import { isOn } from '../../world/switches.ts';
import type { World } from '../../world/world.ts';

/** Where each product is offered. */
const products: Record<string, CountryCode[]> = {
  'zelto-card': ['AR', 'BR'],
  'zelto-trade': everywhere,
  'zelto-earn': ['BR'],
  defi: everywhere,
  'orvane-wallet': everywhere,
};

/** Where each part of the application is available. */
const sections: Record<string, CountryCode[]> = {
  deposit_conversion: ['AR', 'BR'],
  'qx-new-market': everywhere,
  bank_account_bridge: ['AR', 'MX'],
  beta_request_bridge: ['BR'],
  uma: ['AR', 'BR', 'MX'],
  'progressive-fees-zelto-trade': everywhere,
  dark_mode_mobile: everywhere,
  'qx-stop-limit-order': everywhere,
  'qx-trailing-stop-order': everywhere,
  'qx-fill-or-kill-order': everywhere,
  'chart-zelto-trade': everywhere,
  referrals: everywhere,
  referrals_v2: everywhere,
};

function describeFeatures(
  countriesByFeature: Record<string, CountryCode[]>,
  country: CountryCode,
  world: World,
) {
  return Object.entries(countriesByFeature).map(([name, countries]) => ({
    name,
    enabled: countries.includes(country) && isOn(`feature ${name}`, world),
  }));
}

export const features = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/features/mobile/',
      needs: 'session',
      answer: ({ customer: { account } }, world) => ({
        data: {
          products: describeFeatures(products, account.country, world),
          sections: describeFeatures(sections, account.country, world),
        },
      }),
    }),
  ],
};
