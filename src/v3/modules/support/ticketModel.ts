import type { Ticket } from '@/api/actions/zendeskActions';
import type { PickedPhoto } from '@/platform/photoPicker';
import type { SupportCategory } from '@/store/slices/zendesk';

/**
 * The customer's message to Support. `path` holds the chosen category of each level, the main category first.
 */
export interface TicketForm {
  subject: string;
  description: string;
  path: readonly string[];
  image?: PickedPhoto;
}

const MAX_LEVELS = 3;
const MIN_LENGTHS = { subject: 3, description: 10 };

/** Returns the lists to choose from: the main categories, then the subcategories of each choice. */
export function getCategoryLevels(tree: readonly SupportCategory[], path: readonly string[]) {
  const levels = [tree];
  for (const selected of path) {
    const subcategories = levels.at(-1)?.find(({ label }) => label === selected)?.choices;
    if (!subcategories?.length || levels.length === MAX_LEVELS) break;
    levels.push(subcategories);
  }
  return levels;
}

/** Replaces the category of a level and removes the categories of the levels below it. */
export const withChoice = (path: readonly string[], level: number, value: string): string[] => [
  ...path.slice(0, level),
  value,
];

/** Returns the minimum number of characters if a text is too short. An empty text isn't reported. */
export function getRequiredLength(field: keyof typeof MIN_LENGTHS, text: string): number | undefined {
  const { length } = text.trim();
  const minLength = MIN_LENGTHS[field];
  return length > 0 && length < minLength ? minLength : undefined;
}

export function isComplete({ subject, description, path }: TicketForm, tree: readonly SupportCategory[]) {
  const isLongEnough = (field: keyof typeof MIN_LENGTHS, text: string) =>
    text.trim().length >= MIN_LENGTHS[field];
  // While the categories aren't loaded, a category that the caller has preselected is enough.
  const isCategorySelected =
    path.length > 0 && (tree.length === 0 || path.length >= getCategoryLevels(tree, path).length);
  return isLongEnough('subject', subject) && isLongEnough('description', description) && isCategorySelected;
}

export const createTicket = ({ subject, description, path, image }: TicketForm): Ticket => ({
  subject,
  description,
  category: path.at(-1) ?? '',
  attach: [image ? `data:${image.mime};base64,${image.data}` : null],
});
