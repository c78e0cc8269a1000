import type { Ticket } from '@/api/actions/zendeskActions';
import type { PickedPhoto } from '@/platform/photoPicker';
import type { SupportCategory } from '@/store/slices/zendesk';

/** What the customer has written so far. `path` holds a choice for each level of the categories. */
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
  for (const chosen of path) {
    const below = levels.at(-1)?.find(({ label }) => label === chosen)?.choices;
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

/** If a text is too short, returns how many characters it must have. An empty text isn't reported. */
export function missingLength(field: keyof typeof SHORTEST, text: string): number | undefined {
  const { length } = text.trim();
  return length > 0 && length < SHORTEST[field] ? SHORTEST[field] : undefined;
}

export function isComplete({ subject, description, path }: TicketForm, tree: readonly SupportCategory[]) {
  const isLongEnough = (field: keyof typeof SHORTEST, text: string) => text.trim().length >= SHORTEST[field];
  // While the categories aren't loaded, a category that the caller has preselected is enough.
  const isChosen = path.length > 0 && (tree.length === 0 || path.length >= categoryLevels(tree, path).length);
  return isLongEnough('subject', subject) && isLongEnough('description', description) && isChosen;
}

export const ticketOf = ({ subject, description, path, image }: TicketForm): Ticket => ({
  subject,
  description,
  category: path.at(-1) ?? '',
  attach: [image ? `data:${image.mime};base64,${image.data}` : null],
});
