import { Decimal } from 'decimal.js';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { type Friend, type FriendState, getFriends, getInvitationLink } from '../../world/friends.ts';
import type { World } from '../../world/world.ts';

/** What an invited friend has to swap at least, in the exchange's own stablecoin. */
const minimumSwap = { amount: '100', currency: 'ZQD' };

/** The reward for each such friend, which is a tenth of the minimum. */
const reward = { amount: '10', currency: 'ZQD' };

const CAMPAIGN_DAYS = 90;

/** Refers to one of the application's texts by its key, with the values for its placeholders. */
function createText(key: string, values: object = {}, props: object = {}) {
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
        const modules = createReferralModules(customer, origin, world);
        return { data: { rows: modules.map((module) => ({ modules: [module] })) } };
      },
    }),
    route({
      method: 'GET',
      path: '/api/view/v1/mobile/wallet/referrals/',
      needs: 'session',
      answer: ({ customer, origin }, world) => ({
        data: { rows: [{ modules: [createHistoryModule(getFriends(customer, world), origin, world)] }] },
      }),
    }),
  ],
};

/** Returns the date in a number of days: "31/12/2026". */
const formatDateIn = (days: number, world: World) =>
  world.clock.iso(milliseconds({ days })).slice(0, 10).split('-').reverse().join('/');

/** Returns the reward for all friends in these states together. */
function getTotalReward(friends: Friend[], ...states: FriendState[]) {
  const count = friends.filter(({ state }) => states.includes(state)).length;
  return { ...reward, amount: new Decimal(reward.amount).mul(count).toFixed() };
}

const info = {
  title: createText('referrals_info_title_main'),
  data: [
    { title: createText('referrals_info_title'), subtitle: createText('referrals_info_description') },
    {
      title: createText('referrals_info_two_title'),
      subtitle: createText('referrals_info_two_subtitle', reward),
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
function createHistoryRow({ id, name, state, days, isReminded }: Friend, origin: string, world: World) {
  const isPending = state === 'toVerify' || state === 'toSwap';
  return {
    title: createText(name),
    subtitle: createText(subtitles[state], { date: formatDateIn(days, world) }),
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
          title: createText('referrals_history_modal_title'),
          description: createText('referrals_history_modal_description'),
          button: {
            primary: createText('referrals_history_modal_button_primary'),
            secondary: createText('referrals_history_modal_button_secondary'),
          },
        },
      },
    }),
  };
}

function createHistoryModule(friends: Friend[], origin: string, world: World) {
  const createSection = (titleKey: string, states: FriendState[], { isOpen }: { isOpen: boolean }) => ({
    title: createText(titleKey),
    // The application opens a section if `collapsed` is true.
    props: { collapsed: isOpen },
    rows: friends
      .filter(({ state }) => states.includes(state))
      .map((friend) => createHistoryRow(friend, origin, world)),
  });
  return {
    code: 'referrals_history',
    config: {},
    data: {
      title: createText('referrals_history_main_title'),
      sections: [
        createSection('referrals_history_pending_title', ['toVerify', 'toSwap'], { isOpen: true }),
        createSection('referrals_history_rewards_title', ['rewarded'], { isOpen: false }),
        createSection('referrals_history_expiration_title', ['late'], { isOpen: false }),
      ].filter(({ rows }) => rows.length > 0),
      info,
    },
  };
}

function createReferralModules(customer: Customer, origin: string, world: World) {
  const friends = getFriends(customer, world);
  const date = formatDateIn(CAMPAIGN_DAYS, world);
  const terms = `${origin}/pages/referral-terms`;
  const invitation = {
    ...minimumSwap,
    link: getInvitationLink(customer),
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
        title: createText('referrals_main_title'),
        info,
      },
    },
    {
      code: 'summary',
      config: {},
      data: {
        accredited: {
          title: createText('referrals_accredited_title'),
          amount: { text: { values: getTotalReward(friends, 'rewarded'), text_color: 'neutralDarker' } },
        },
        pending: createText('referrals_pending_title', getTotalReward(friends, 'toVerify', 'toSwap'), colors),
      },
    },
    {
      code: 'referrals_description',
      config: {},
      data: {
        header: { title: createText('referrals_description_title', {}, colors).text },
        steps: {
          title: createText('referrals_description_step_title'),
          items: [
            { title: createText('referrals_description_step_one_title', {}, colors) },
            { title: createText('referrals_description_step_two_title', invitation, colors) },
          ],
          subtitle: createText('referrals_description_step_subtitle'),
        },
        description: createText(
          'referrals_description',
          { percentage: 10, currency: reward.currency, date },
          colors,
        ),
        share_button: {
          title: createText('referrals_share_button_title'),
          share_data: createText('referrals_share_data', invitation),
        },
      },
    },
    {
      code: 'footer',
      config: {},
      data: {
        tyc: { ...createText('referrals_tyc_title'), props: { link: terms } },
        empty: createText('referrals_empty_title'),
      },
    },
    ...(friends.length > 0
      ? [{ code: 'history_button', config: {}, data: createText('referrals_history_main_title') }]
      : []),
  ];
}
