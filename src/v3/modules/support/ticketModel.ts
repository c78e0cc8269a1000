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

const LEVELS = 3;
const SHORTEST = { subject: 3, description: 10 };

/** Returns the lists to choose from: the main categories, then the subcategories of each choice. */
export function categoryLevels(tree: readonly SupportCategory[], path: readonly string[]) {
  const levels = [tree];
  for (const selected of path) {
    const below = levels.at(-1)?.find(({ label }) => label === selected)?.choices;
    if (!below?.length || levels.length === LEVELS) break;
    levels.push(below);
  }
  return levels;
}

/** Replaces the choice of a level and removes those of the levels below it. */
export const withChoice = (path: readonly string[], level: number, value: string): string[] => [
  ...path.slice(0, level),
  value,
];

/** Returns the minimum number of characters if a text is too short. An empty text isn't reported. */
export function requiredLength(field: keyof typeof SHORTEST, text: string): number | undefined {
  const { length } = text.trim();
  return length > 0 && length < SHORTEST[field] ? SHORTEST[field] : undefined;
}

export function isComplete({ subject, description, path }: TicketForm, tree: readonly SupportCategory[]) {
  const isLongEnough = (field: keyof typeof SHORTEST, text: string) => text.trim().length >= SHORTEST[field];
  // While the categories aren't loaded, a category that the caller has preselected is enough.
  const isSelected =
    path.length > 0 && (tree.length === 0 || path.length >= categoryLevels(tree, path).length);
  return isLongEnough('subject', subject) && isLongEnough('description', description) && isSelected;
}

export const ticketOf = ({ subject, description, path, image }: TicketForm): Ticket => ({
  subject,
  description,
  category: path.at(-1) ?? '',
  attach: [image ? `data:${image.mime};base64,${image.data}` : null],
});
