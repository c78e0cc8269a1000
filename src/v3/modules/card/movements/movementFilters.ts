import dayjs from 'dayjs';
import { containsText } from '@/lib/core/strings';
import { type CardMovement, CARD_MOVEMENTS_TRANSACTION_STATES_ENUM as states } from './movement';

interface Context {
  now: Date;
  /** Last digits of the plastic card, if there is one. */
  physicalDigits?: string;
}

interface FilterTag {
  tagId: string;
  titleKey: string;
  /**
   * Marks the "all" tag, which removes the category's filter. It is selected while no other tag of the
   * category is selected.
   */
  isAll?: boolean;
  accepts?: (movement: CardMovement, context: Context) => boolean;
}

interface FilterCategory {
  id: string;
  titleKey: string;
  type: 'days' | 'status' | 'cards';
  tags: readonly FilterTag[];
}

/** Returns when the purchase was made or, if that is missing, when the transaction was created. */
const getMovementDate = ({ date, created_at }: CardMovement) => dayjs(date ?? created_at);

const isDaysAgo =
  (daysAgo: number): FilterTag['accepts'] =>
  (movement, { now }) =>
    getMovementDate(movement).isSame(dayjs(now).subtract(daysAgo, 'day'), 'day');

const isWithinLast =
  (amount: number, unit: 'day' | 'week' | 'month'): FilterTag['accepts'] =>
  (movement, { now }) =>
    getMovementDate(movement).isAfter(dayjs(now).subtract(amount, unit));

const hasState =
  (...acceptedStates: string[]): FilterTag['accepts'] =>
  ({ state }) =>
    acceptedStates.includes(state);

const { SUCCESS, REJECTED_BY_PROVIDER, REJECTED_BY_ZELTO, CANCELLED, REVERTED } = states;

export const CARD_MOVEMENTS_DATA_FILTERS: readonly FilterCategory[] = [
  {
    id: '1',
    titleKey: 'zelto_card_movements_filters_category_one',
    type: 'days',
    tags: [
      { tagId: '1', titleKey: 'zelto_card_movements_filters_category_one_tag_one', accepts: isDaysAgo(0) },
      { tagId: '2', titleKey: 'zelto_card_movements_filters_category_one_tag_two', accepts: isDaysAgo(1) },
      {
        tagId: '3',
        titleKey: 'zelto_card_movements_filters_category_one_tag_three',
        accepts: isWithinLast(1, 'week'),
      },
      {
        tagId: '4',
        titleKey: 'zelto_card_movements_filters_category_one_tag_four',
        accepts: isWithinLast(15, 'day'),
      },
      {
        tagId: '5',
        titleKey: 'zelto_card_movements_filters_category_one_tag_five',
        accepts: isWithinLast(1, 'month'),
      },
      { tagId: '6', titleKey: 'zelto_card_movements_filters_category_one_tag_six', isAll: true },
    ],
  },
  {
    id: '2',
    titleKey: 'zelto_card_movements_filters_category_two',
    type: 'status',
    tags: [
      { tagId: '7', titleKey: 'zelto_card_movements_filters_category_two_tag_one', isAll: true },
      {
        tagId: '8',
        titleKey: 'zelto_card_movements_filters_category_two_tag_two',
        accepts: hasState(SUCCESS),
      },
      {
        tagId: '9',
        titleKey: 'zelto_card_movements_filters_category_two_tag_three',
        accepts: hasState(REJECTED_BY_PROVIDER, REJECTED_BY_ZELTO),
      },
      {
        tagId: '10',
        titleKey: 'zelto_card_movements_filters_category_two_tag_four',
        accepts: hasState(CANCELLED),
      },
      {
        tagId: '11',
        titleKey: 'zelto_card_movements_filters_category_two_tag_five',
        accepts: hasState(REVERTED),
      },
    ],
  },
  {
    id: '3',
    titleKey: 'zelto_card_movements_filters_category_three',
    type: 'cards',
    tags: [
      { tagId: '12', titleKey: 'zelto_card_movements_filters_category_three_tag_one', isAll: true },
      {
        tagId: '13',
        titleKey: 'zelto_card_movements_filters_category_three_tag_two',
        accepts: ({ card_num }, { physicalDigits }) => !physicalDigits || card_num !== physicalDigits,
      },
      {
        tagId: '14',
        titleKey: 'zelto_card_movements_filters_category_three_tag_three',
        accepts: ({ card_num }, { physicalDigits }) =>
          physicalDigits !== undefined && card_num === physicalDigits,
      },
    ],
  },
];

/** The ids of the selected tags. */
export type FilterSelection = readonly string[];

export const CARD_MOVEMENTS_DATA_DEFAULT_FILTERS: FilterSelection = CARD_MOVEMENTS_DATA_FILTERS.flatMap(
  ({ tags }) => tags.filter(({ isAll }) => isAll).map(({ tagId }) => tagId),
);

export const isDefaultSelection = (selection: FilterSelection): boolean =>
  CARD_MOVEMENTS_DATA_DEFAULT_FILTERS.every((tagId) => selection.includes(tagId));

/**
 * Returns the selection after a press on a tag. Only one period can be selected, but several states and
 * cards. If none or all of a category are selected, its "all" tag replaces them.
 */
export function toggleTag(
  selection: FilterSelection,
  { type, tags }: FilterCategory,
  pressed: FilterTag,
): FilterSelection {
  const categoryTagIds = tags.map(({ tagId }) => tagId);
  const otherCategoryTagIds = selection.filter((tagId) => !categoryTagIds.includes(tagId));
  if (type === 'days' || pressed.isAll) return [...otherCategoryTagIds, pressed.tagId];

  const singleTagIds = tags.filter(({ isAll }) => !isAll).map(({ tagId }) => tagId);
  const selected = singleTagIds.filter((tagId) => {
    const isSelected = selection.includes(tagId);
    return tagId === pressed.tagId ? !isSelected : isSelected;
  });
  const isPartialSelection = selected.length > 0 && selected.length < singleTagIds.length;
  if (isPartialSelection) return [...otherCategoryTagIds, ...selected];

  const defaultTagIds = categoryTagIds.filter((tagId) => !singleTagIds.includes(tagId));
  return [...otherCategoryTagIds, ...defaultTagIds];
}

/**
 * Returns the selected tags in the filter dialog's order. "All" tags are left out, since they don't filter
 * the list.
 */
export function getActiveTags(selection: FilterSelection): FilterTag[] {
  return CARD_MOVEMENTS_DATA_FILTERS.flatMap(({ tags }) =>
    tags.filter(({ tagId, accepts }) => accepts && selection.includes(tagId)),
  );
}

interface FilterOptions extends Context {
  search: string;
  filters: FilterSelection;
}

/** Returns the transactions that match the search and, in each category, one of the selected tags. */
export function filterMovements(
  movements: readonly CardMovement[],
  { search, filters, ...context }: FilterOptions,
): CardMovement[] {
  // The conditions of the selected tags, by category. Categories that don't filter the list are left out.
  const groups = CARD_MOVEMENTS_DATA_FILTERS.map(({ tags }) =>
    tags.flatMap(({ tagId, accepts }) => (accepts && filters.includes(tagId) ? [accepts] : [])),
  ).filter((group) => group.length > 0);
  const matchesFilters = (movement: CardMovement) =>
    groups.every((group) => group.some((accepts) => accepts(movement, context)));
  return movements.filter(
    (movement) => containsText(movement.origin ?? '', search) && matchesFilters(movement),
  );
}
