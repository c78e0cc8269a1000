import { globSync, readdirSync, readFileSync } from 'node:fs';
import { expand, families } from './families.ts';
import { usedKeys } from './usedKeys.ts';

const TEXTS = 'src/i18n/texts';
const COMPLETE = ['es', 'en', 'pt'];

type Table = Record<string, string>;

const problems: string[] = [];
const complete: Record<string, Table> = { es: {}, en: {}, pt: {} };

const read = (path: string): Table => JSON.parse(readFileSync(path, 'utf8'));

const placeholders = (text: string) =>
  [...new Set(Array.from(text.matchAll(/\{\{\s*(.+?)\s*\}\}/g), (match) => match[1]))].sort().join(', ');

/** Blanks at the ends join a text to another one, such as a link. */
const outerBlanks = (text: string) => text.replace(text.trim(), '-');

/** Compares every language file of a feature with the Spanish one. */
function checkFeature(feature: string) {
  const spanish = read(`${TEXTS}/${feature}/es.json`);
  for (const file of readdirSync(`${TEXTS}/${feature}`)) {
    const path = `${TEXTS}/${feature}/${file}`;
    const language = file.replace('.json', '');
    const table = read(path);
    const listed = readFileSync(`src/i18n/languages/${language}.ts`, 'utf8');
    if (!listed.includes(`'../texts/${feature}/${file}'`)) {
      problems.push(`${path}: not listed in src/i18n/languages/${language}.ts`);
    }
    for (const [key, text] of Object.entries(table)) {
      const original = spanish[key];
      if (!text) problems.push(`${path}: "${key}" is empty`);
      if (original === undefined) problems.push(`${path}: "${key}" is missing in es.json`);
      else if (placeholders(text) !== placeholders(original)) {
        problems.push(`${path}: "${key}" has other placeholders than in es.json`);
      } else if (outerBlanks(text) !== outerBlanks(original)) {
        problems.push(`${path}: "${key}" has other blanks at its ends than in es.json`);
      }
    }
    const all = complete[language];
    if (!all) continue;
    for (const key of Object.keys(spanish)) {
      if (!(key in table)) problems.push(`${path}: "${key}" is missing`);
      if (key in all) problems.push(`${path}: "${key}" stands in another feature too`);
    }
    Object.assign(all, table);
  }
}

const missingIn = (isThere: (table: Table) => boolean) =>
  COMPLETE.filter((language) => !isThere(complete[language] ?? {})).join(', ');

const asPattern = (key: string) => new RegExp(`^${key.replace(/[^\w*]/g, '\\$&').replaceAll('*', '.+')}$`);

const familyKeys = families.flatMap(expand);

function checkFamilies() {
  for (const key of familyKeys) {
    const pattern = asPattern(key);
    const missing = missingIn(
      (table) => key in table || Object.keys(table).some((known) => pattern.test(known)),
    );
    if (missing) problems.push(`scripts/texts/families.ts: "${key}" has no text in ${missing}`);
  }
}

function checkCode() {
  const files = globSync('{src,packages}/**/*.{ts,tsx}', { exclude: ['**/node_modules/**', '**/*.test.*'] });
  for (const file of files) {
    for (const { key, line } of usedKeys(readFileSync(file, 'utf8'))) {
      if (key.includes('*')) {
        const pattern = asPattern(key);
        if (familyKeys.some((known) => pattern.test(known))) continue;
        problems.push(`${file}:${line}: list what "${key}" can be in scripts/texts/families.ts`);
      } else {
        const missing = missingIn((table) => key in table);
        if (missing) problems.push(`${file}:${line}: "${key}" has no text in ${missing}`);
      }
    }
  }
}

for (const feature of readdirSync(TEXTS)) checkFeature(feature);
checkFamilies();
checkCode();

for (const problem of problems) console.error(problem);
if (problems.length > 0) process.exitCode = 1;
else console.log(`Texts: ${Object.keys(complete.es ?? {}).length} keys, complete in ${COMPLETE.join(', ')}.`);
