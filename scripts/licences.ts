import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Fonts and pictures that were taken from packages, and the files with their licences. */
const ASSETS = {
  'Lato (font)': 'packages/norvela/src/assets/fonts/OFL.txt',
  'Material Symbols (icons)': 'packages/norvela/src/icons/LICENSE-material-symbols.txt',
};

const INTRODUCTION = `Zelto is built with packages, fonts and pictures by other authors. These are their licences.
The licence of each package is named in brackets. If a package has no copy of it, see that of another package.`;

const LICENCE_FILE = /^(licen[cs]e|copying|notice)([-_.]\w+)*$/i;

interface LockedPackage {
  dev?: boolean;
  devOptional?: boolean;
  link?: boolean;
}

/**
 * Returns the folders of all installed packages except those that only serve development. Some of them aren't
 * part of the builds, but only the bundler could tell which.
 */
function findPackages(): string[] {
  const { packages }: { packages: Record<string, LockedPackage> } = JSON.parse(
    readFileSync('package-lock.json', 'utf8'),
  );
  return Object.entries(packages)
    .filter(([folder, { dev, devOptional, link }]) => {
      const isPackage = folder.includes('node_modules/') && !link;
      return isPackage && !dev && !devOptional && existsSync(folder);
    })
    .map(([folder]) => folder);
}

function readLicence(folder: string): string {
  const files = readdirSync(folder).filter((name) => LICENCE_FILE.test(name));
  return files.map((name) => readFileSync(join(folder, name), 'utf8').trim()).join('\n\n') || '(no copy)';
}

/**
 * Writes `licences.txt` with the licences of all packages, fonts and pictures. Most of these licences demand
 * that each copy of the application contains them.
 */
export function writeLicences(folder: string): void {
  const owners = new Map<string, string[]>();
  for (const [name, file] of Object.entries(ASSETS)) owners.set(readFileSync(file, 'utf8').trim(), [name]);
  for (const path of findPackages()) {
    const { name, version, license } = JSON.parse(readFileSync(join(path, 'package.json'), 'utf8'));
    const text = readLicence(path);
    owners.set(text, [...(owners.get(text) ?? []), `${name} ${version} (${license})`]);
  }
  const sections = Array.from(owners, ([text, names]) => `${names.join(', ')}\n\n${text}`);
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'licences.txt'), [INTRODUCTION, ...sections].join(`\n\n${'='.repeat(80)}\n`));
}
