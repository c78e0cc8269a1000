import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Pictures } from './picture';

const folder = new URL('./art/', import.meta.url);

export const subjects = readdirSync(fileURLToPath(folder)).map((file) => file.replace(/\.tsx$/, ''));

/** All pictures of one file in `art/`. */
export async function picturesOf(subject: string): Promise<Pictures> {
  const module: Record<string, Pictures> = await import(new URL(`${subject}.tsx`, folder).href);
  return Object.assign({}, ...Object.values(module));
}
