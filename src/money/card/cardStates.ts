import type { RootState } from '@/store/rootReducer';
import type { CardBasicInfo, CardDashboard } from '@/store/slices/card';

/** The states of the main card on the card's own screens. */
const MAIN_CARD_STATES = {
  PAUSED: 'PAUSED',
  BLOCKED: 'BLOCKED',
  /** The processor has locked the card after wrong PINs. */
  PROVIDER_BLOCKED: 'PROVIDER_BLOCKED',
  ACTIVE: 'ACTIVE',
  /** The customer had a card, but has none now. */
  DELETED: 'DELETED',
  NOT_CREATED: 'NOT_CREATED',
} as const;
export type MainCardState = keyof typeof MAIN_CARD_STATES;

export const CARD_TYPES = { physical: 'physical', virtual: 'virtual' } as const;
export type CardType = keyof typeof CARD_TYPES;

const CARD_PROVIDER_STATUS = {
  DOCK_29_LOCKED_INCORRECT_PASSWORD: 'dock_29_locked_incorrect_password',
} as const;

/** The state of an ordered card until its holder activates it. */
export const CARD_DISABLED = 'disabled';

/** The states that an image of the card can show. */
export enum ECardDetailStatus {
  ACTIVE = 0,
  PAUSED = 1,
  BLOCKED = 2,
  NOT_CREATED = 3,
}

/** The names of the states in analytics. */
export const EventStatus: Readonly<Record<ECardDetailStatus, string>> = {
  [ECardDetailStatus.ACTIVE]: 'active',
  [ECardDetailStatus.PAUSED]: 'paused',
  [ECardDetailStatus.BLOCKED]: 'inactive',
  [ECardDetailStatus.NOT_CREATED]: 'not_created',
};

export function getMainCardState(
  { main_card, cards }: Pick<CardDashboard, 'main_card' | 'cards'>,
  { is_blocked, is_paused }: CardBasicInfo,
): MainCardState {
  if (!main_card) return cards?.length ? 'DELETED' : 'NOT_CREATED';
  if (main_card.provider_status === CARD_PROVIDER_STATUS.DOCK_29_LOCKED_INCORRECT_PASSWORD)
    return 'PROVIDER_BLOCKED';
  if (is_blocked) return 'BLOCKED';
  return is_paused ? 'PAUSED' : 'ACTIVE';
}

export function getDetailStatus(
  main_card: CardDashboard['main_card'] | undefined,
  { is_blocked, is_paused }: CardBasicInfo,
): ECardDetailStatus {
  if (!main_card) return ECardDetailStatus.NOT_CREATED;
  if (is_paused) return ECardDetailStatus.PAUSED;
  return is_blocked ? ECardDetailStatus.BLOCKED : ECardDetailStatus.ACTIVE;
}

export const parseCardType = (type: string | undefined): CardType | undefined =>
  type === 'physical' || type === 'virtual' ? type : undefined;

/** Selects the plastic card that its holder has yet to activate. */
export const orderedCardSelector = (state: RootState) =>
  state.card.userDashboard.data.cards.find(
    ({ type, status }) => type === CARD_TYPES.physical && status === CARD_DISABLED,
  );

/** Whether the customer has a plastic card, or has ordered one. */
export const hasPhysicalCardSelector = (state: RootState): boolean =>
  state.card.userDashboard.data.main_card?.type === CARD_TYPES.physical ||
  orderedCardSelector(state) !== undefined;
