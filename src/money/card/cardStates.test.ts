import { ECardDetailStatus, getDetailStatus, getMainCardState } from './cardStates';

const { ACTIVE, PAUSED, BLOCKED, NOT_CREATED } = ECardDetailStatus;
const locked = { provider_status: 'dock_29_locked_incorrect_password' };

test.each([
  ['deleted', null, [{}], {}, 'DELETED', NOT_CREATED],
  ['none yet', null, [], {}, 'NOT_CREATED', NOT_CREATED],
  ['locked after wrong PINs', locked, [{}], { is_blocked: true }, 'PROVIDER_BLOCKED', BLOCKED],
  ['frozen and blocked', {}, [{}], { is_blocked: true, is_paused: true }, 'BLOCKED', PAUSED],
  ['frozen', {}, [{}], { is_paused: true }, 'PAUSED', PAUSED],
  ['usable', {}, [{}], {}, 'ACTIVE', ACTIVE],
])('returns the states of a card: %s', (_what, main_card, cards, info, state, status) => {
  expect([getMainCardState({ main_card, cards }, info), getDetailStatus(main_card, info)]).toEqual([
    state,
    status,
  ]);
});
