import { settings } from '../settings.ts';
import type { Customer } from './customers.ts';
import { createCustomerState } from './state.ts';

/** The next step of a friend whom the customer has invited, or how the invitation has ended. */
export type FriendState = 'toVerify' | 'toSwap' | 'rewarded' | 'late';

export interface Friend {
  id: string;
  name: string;
  state: FriendState;
  /** Days until the deadline of the next step. If negative, days since the reward or the expiry. */
  days: number;
  /** Whether the customer has reminded this friend, which is possible only once. */
  isReminded: boolean;
}

const createFriend = (id: string, name: string, state: FriendState, days: number): Friend => ({
  id,
  name,
  state,
  days,
  isReminded: false,
});

/** Returns the link that opens the sign-up for a friend of the customer. */
export const getInvitationLink = ({ account }: Customer): string =>
  `${settings.appUrl}/ref/${account.client_code}`;

/** Only customers who are validated from the start have invited friends. */
export const getFriends = createCustomerState(({ isValidatedFromStart }): Friend[] => {
  if (!isValidatedFromStart) return [];
  return [
    createFriend('f-1', 'Julia M.', 'toVerify', 12),
    createFriend('f-2', 'Pedro A.', 'toSwap', 20),
    createFriend('f-3', 'Inés R.', 'rewarded', -9),
    createFriend('f-4', 'Leo S.', 'late', -30),
  ];
});
