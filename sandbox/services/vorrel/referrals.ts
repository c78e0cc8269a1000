import { Decimal } from 'decimal.js';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { type Friend, type FriendState, friendsOf } from '../../world/friends.ts';
import type { World } from '../../world/world.ts';

/** The reward for an invited friend who trades, in the exchange's own stablecoin. */
const reward = { amount: '10', currency: 'ZQD' };

const CAMPAIGN_DAYS = 90;

/** Refers to one of the application's texts by its key, with the values for its placeholders. */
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
      answer({ customer, origin }, world) {
        const friends = friendsOf(customer, world);
        const modules = referralModules(customer.account.client_code, origin, friends, world);
        return { data: { rows: modules.map((module) => ({ modules: [module] })) } };
      },
    }),
    route({
      method: 'GET',
      path: '/api/view/v1/mobile/wallet/referrals/',
      needs: 'session',
      answer: ({ customer, origin }, world) => ({
        data: { rows: [{ modules: [historyModule(friendsOf(customer, world), origin, world)] }] },
      }),
    }),
  ],
};

const dateIn = (days: number, world: World) =>
  world.clock.iso(milliseconds({ days })).slice(0, 10).split('-').reverse().join('/');

const totalReward = (friends: Friend[], ...states: FriendState[]) => ({
  ...reward,
  amount: new Decimal(reward.amount)
    .mul(friends.filter(({ state }) => states.includes(state)).length)
    .toFixed(),
});

const info = {
  title: translated('referrals_info_title_main'),
  data: [
    { title: translated('referrals_info_title'), subtitle: translated('referrals_info_description') },
    {
      title: translated('referrals_info_two_title'),
      subtitle: translated('referrals_info_two_subtitle', reward),
    },
  ],
};

const subtitles: Record<FriendState, string> = {
  toVerify: 'referrals_history_pending_validation_subtitle',
  toSwap: 'referrals_history_pending_conversion_subtitle',
  rewarded: 'referrals_history_rewards_subtitle',
  late: 'referrals_history_no_activate_account_subtitle',
};

/** The friend's name is passed as a text key. No such text exists, so the application shows the name. */
function historyRow({ id, name, state, days, isReminded }: Friend, origin: string, world: World) {
  const isPending = state === 'toVerify' || state === 'toSwap';
  return {
    title: translated(name),
    subtitle: translated(subtitles[state], { date: dateIn(days, world) }),
    props: { icon: state === 'rewarded' ? 'PersonGreen' : 'PersonGray' },
    ...(state === 'rewarded' && { action: { enabled: false, top: true, icon: 'Top' } }),
    ...(isPending && {
      action: {
        enabled: !isReminded,
        top: false,
        icon: isReminded ? 'SendDisabled' : 'Send',
        // Only one of the two reminders has a URL. For the other one, the application uses its default URL.
        ...(state === 'toSwap' && { cta: `${origin}/main/api/v4/internal/referral/notify-referred/` }),
        body: { referred_id: id, notification_type: state === 'toSwap' ? 'first_swap' : 'validation' },
        modal: {
          title: translated('referrals_history_modal_title'),
          description: translated('referrals_history_modal_description'),
          button: {
            primary: translated('referrals_history_modal_button_primary'),
            secondary: translated('referrals_history_modal_button_secondary'),
          },
        },
      },
    }),
  };
}

function historyModule(friends: Friend[], origin: string, world: World) {
  const section = (key: string, isOpen: boolean, ...states: FriendState[]) => ({
    title: translated(key),
    // The application opens a section if `collapsed` is true.
    props: { collapsed: isOpen },
    rows: friends
      .filter(({ state }) => states.includes(state))
      .map((friend) => historyRow(friend, origin, world)),
  });
  return {
    code: 'referrals_history',
    config: {},
    data: {
      title: translated('referrals_history_main_title'),
      sections: [
        section('referrals_history_pending_title', true, 'toVerify', 'toSwap'),
        section('referrals_history_rewards_title', false, 'rewarded'),
        section('referrals_history_expiration_title', false, 'late'),
      ].filter(({ rows }) => rows.length > 0),
      info,
    },
  };
}

function referralModules(code: string, origin: string, friends: Friend[], world: World) {
  const date = dateIn(CAMPAIGN_DAYS, world);
  const terms = `${origin}/pages/referral-terms`;
  const invitation = {
    ...reward,
    link: `${origin}/pages/ref-${code}`,
    tycLink: terms,
    exceptCurrency: 'ZLT',
    activateDate: date,
    convertDate: date,
    cashback: `${reward.amount} ${reward.currency}`,
  };
  return [
    {
      code: 'home_title',
      config: {},
      data: {
        title: translated('referrals_main_title'),
        info,
      },
    },
    {
      code: 'summary',
      config: {},
      data: {
        accredited: {
          title: translated('referrals_accredited_title'),
          amount: { text: { values: totalReward(friends, 'rewarded'), text_color: 'neutralDarker' } },
        },
        pending: translated('referrals_pending_title', totalReward(friends, 'toVerify', 'toSwap'), colors),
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
    ...(friends.length > 0
      ? [{ code: 'history_button', config: {}, data: translated('referrals_history_main_title') }]
      : []),
  ];
}
