import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';

/** What the exchange gives for a friend who trades, in its stable coin. */
const reward = { amount: '10', currency: 'ZQD' };

const campaign = milliseconds({ days: 90 });

/** A text of the application by its key, with what goes into it. */
function translated(key: string, values: object = {}, props: object = {}) {
  return { text: { translate_key: key, values, props } };
}

const colors = { text_color: 'neutralLight', text_color_bold: 'neutralDarker' };

export const referralViews = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/view/v1/mobile/wallet/referrals/info/',
      needs: 'session',
      answer: ({ customer, origin }, world) => ({
        data: {
          rows: referralModules(customer.account.client_code, origin, world.clock.iso(campaign)).map(
            (module) => ({
              modules: [module],
            }),
          ),
        },
      }),
    }),
  ],
};

function referralModules(code: string, origin: string, end: string) {
  const date = end.slice(0, 10).split('-').reverse().join('/');
  const terms = `${origin}/pages/referral-terms`;
  const invitation = {
    ...reward,
    link: `${origin}/pages/ref-${code}`,
    tycLink: terms,
    exceptCurrency: 'ZLT',
  };
  return [
    {
      code: 'home_title',
      config: {},
      data: {
        title: translated('referrals_main_title'),
        info: {
          title: translated('referrals_info_title'),
          data: [
            {
              title: translated('referrals_info_two_title'),
              subtitle: translated('referrals_info_two_subtitle', reward),
            },
          ],
        },
      },
    },
    {
      code: 'summary',
      config: {},
      data: {
        accredited: {
          title: translated('referrals_accredited_title'),
          amount: { text: { values: { ...reward, amount: '0' }, text_color: 'neutralDarker' } },
        },
        pending: translated('referrals_pending_title', { ...reward, amount: '0' }, colors),
      },
    },
    {
      code: 'referrals_description',
      config: {},
      data: {
        header: { title: translated('referrals_description_title', {}, colors).text },
        steps: {
          title: translated('referrals_description_step_title'),
          items: [
            { title: translated('referrals_description_step_one_title', {}, colors) },
            { title: translated('referrals_description_step_two_title', invitation, colors) },
          ],
          subtitle: translated('referrals_description_step_subtitle'),
        },
        description: translated(
          'referrals_description',
          { percentage: 10, currency: reward.currency, date },
          colors,
        ),
        share_button: {
          title: translated('referrals_share_button_title'),
          share_data: translated('referrals_share_data', invitation),
        },
      },
    },
    {
      code: 'footer',
      config: {},
      data: {
        tyc: { ...translated('referrals_tyc_title'), props: { link: terms } },
        empty: translated('referrals_empty_title'),
      },
    },
  ];
}
