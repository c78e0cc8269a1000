import { readdirSync } from 'node:fs';
import type { Row } from './row.ts';

const folder = `${import.meta.dirname}/rows`;

export const rows: Row[] = [];
for (const file of readdirSync(folder)) rows.push(...(await import(`${folder}/${file}`)).rows);
