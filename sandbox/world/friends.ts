import { perCustomer } from './state.ts';

/** How far somebody has come whom a customer has invited. */
export type FriendState = 'toVerify' | 'toSwap' | 'rewarded' | 'late';

export interface Friend {
  id: string;
  name: string;
  state: FriendState;
  /** Days from now until the next step is too late, or since the last thing happened. */
  days: number;
  /** Friends are reminded once. */
  isReminded: boolean;
}

const friend = (id: string, name: string, state: FriendState, days: number): Friend => ({
  id,
  name,
  state,
  days,
  isReminded: false,
});

/** New customers have invited nobody yet. */
export const friendsOf = perCustomer(({ account }): Friend[] =>
  account.validation_level === 4
    ? [
        friend('f-1', 'Julia M.', 'toVerify', 12),
        friend('f-2', 'Pedro A.', 'toSwap', 20),
        friend('f-3', 'Inés R.', 'rewarded', -9),
        friend('f-4', 'Leo S.', 'late', -30),
      ]
    : [],
);
