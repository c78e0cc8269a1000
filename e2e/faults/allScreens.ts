import { readdirSync } from 'node:fs';
import type { Screen } from './screen.ts';

const folder = `${import.meta.dirname}/screens`;

/** The screens of each feature. */
export const features: Record<string, readonly Screen[]> = {};
for (const file of readdirSync(folder)) {
  features[file.replace('.ts', '')] = (await import(`${folder}/${file}`)).screens;
}
