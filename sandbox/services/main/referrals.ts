import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getFriends, getInvitationLink } from '../../world/friends.ts';

export const referrals = {
  prefix: '/main',
  routes: [
    route({ method: 'GET', path: '/api/v3/referrals/', needs: 'session', answer: () => ({ data: [] }) }),
    route({
      method: 'GET',
      path: '/api/v3/referrals/info/',
      needs: 'session',
      answer: ({ customer }) => ({ referral_link: getInvitationLink(customer) }),
    }),
    route({
      method: 'POST',
      path: '/api/v4/internal/referral/notify-referred/',
      needs: 'session',
      body: { referred_id: nonEmptyText, notification_type: oneOf('validation', 'first_swap') },
      answer({ customer, body }, world) {
        const friend = getFriends(customer, world).find(({ id }) => id === body.referred_id);
        if (!friend) throw new Refusal(404, 'Not found.');
        if (friend.isReminded) throw new Refusal(409, 'Reminded already.');
        friend.isReminded = true;
        return { status: 'success' };
      },
    }),
  ],
};
