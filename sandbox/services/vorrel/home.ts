import { route } from '../../http/router.ts';
import type { CountryCode } from '../../world/countries.ts';
import { menuSections, navigationBar, shortcuts } from '../../world/menus.ts';

/** A row of one widget. */
function widget(code: string, size: string, config: object = {}) {
  return { numberOfColumns: 1, modules: [{ code, size, config, name: code }] };
}

function homeLayout(country: CountryCode) {
  return {
    name: `home-${country.toLowerCase()}`,
    rows: [
      widget('total_balance', 'adapted'),
      widget('operations', 'adapted', { menus: shortcuts }),
      widget('banner', 'banner'),
      widget('activity', 'adapted'),
      widget('rates', 'large', {
        currencies: ['BTC', 'ETH', 'ZQD', 'SOL'].map((currency) => ({ currency })),
      }),
      widget('referrals', 'xsmall'),
    ],
  };
}

export const home = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/bff/mobile/views/home/',
      needs: 'session',
      answer: ({ customer }) => ({ data: [homeLayout(customer.account.country)] }),
    }),
    route({
      method: 'GET',
      path: '/api/bff/mobile/navigation/home/',
      needs: 'session',
      answer: () => ({
        data: { home: { menu: [], navbar: navigationBar('with-menu') }, features: navigationFeatures },
      }),
    }),
    route({
      method: 'GET',
      path: '/api/bff/mobile/navigation/homeAB/',
      needs: 'session',
      answer: () => ({
        data: { home: { menu: menuSections, navbar: navigationBar('plain') }, features: navigationFeatures },
      }),
    }),
    route({
      method: 'GET',
      path: '/api/bff/mobile/version-check/',
      needs: 'device',
      answer: () => ({ data: { need_update: false, force: false } }),
    }),
  ],
};

const navigationFeatures = [{ name: 'referrals', enabled: true }];
